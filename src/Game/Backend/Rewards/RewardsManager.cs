namespace Corvantis.Rewards;

/// <summary>Stands in for the grants of the game server: there are none.</summary>
public sealed class RewardsManager
{
    public void Init() { }
}
