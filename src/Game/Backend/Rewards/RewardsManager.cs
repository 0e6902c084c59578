namespace Corvantis.Rewards;

/// <summary>Stands in for the grants of the game server: there are none.</summary>
public sealed class RewardsManager
{
    /// <summary>A grant that the player has not got yet. Whoever gives it tells so with <see cref="ConsumeRewards(UserReward)"/>.</summary>
    public event Action<UserReward>? RewardReceived;

    public void Init() { }

    /// <summary>Offers a grant to the game.</summary>
    public void AddReward(UserReward reward) => RewardReceived.SafeInvoke(reward);

    /// <summary>The player has got it.</summary>
    public void ConsumeRewards(UserReward reward) => ConsumeRewards([reward.Id]);

    public void ConsumeRewards(IReadOnlyList<long> ids) { }
}
