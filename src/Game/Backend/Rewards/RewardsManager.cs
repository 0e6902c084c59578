namespace Corvantis.Rewards;

/// <summary>Fetches what the game server grants the player.</summary>
public sealed class RewardsManager
{
    public void Init() { }
}
