namespace Zorvane.Scripts.Managers.Economy.Rewards;

public enum RewardType { Coins, Rotate, Tile, Cannon, Arrow, Unknown }

/// <summary>How much a reward is for its kind.</summary>
public enum RewardAmountType { Small, Medium, Big }

/// <summary>So much of something that the player can own.</summary>
public interface IReward
{
    RewardType RewardType { get; }
    long Amount { get; set; }
}
