namespace Zorvane.Scripts.Managers.Economy;

/// <summary>Stands in for what the player owns: no coins.</summary>
public sealed class EconomyManager
{
    public long Coins => 0;
}
