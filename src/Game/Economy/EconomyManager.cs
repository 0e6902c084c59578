namespace Zorvane.Scripts.Managers.Economy;

/// <summary>Stands in for what the player owns: no coins.</summary>
public sealed class EconomyManager
{
    public long Coins => 0;

    /// <summary>
    /// Compares a reward with what the places of the game give of its kind. None gives any yet, so all are in the middle.
    /// </summary>
    public RewardAmountType GetRewardAmountType(IReward reward) => RewardAmountType.Medium;
}
