namespace Zorvane.Scripts.Managers.Economy;

/// <summary>What the player owns.</summary>
public sealed class EconomyManager
{
    public long Coins => 0;
}
