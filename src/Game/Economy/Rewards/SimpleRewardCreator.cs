namespace Zorvane.Scripts.Managers.Economy.Factory;

/// <summary>Creates rewards from a table of amounts.</summary>
public class SimpleRewardCreator
{
    /// <summary>Creates rewards of one type.</summary>
    public interface IRewardFactory
    {
        Type RewardClass { get; }
        IReward CreateReward(long amount);
    }

    /// <summary>A singleton for each reward class, so that factories can be compared by reference.</summary>
    public sealed class RewardsFactory<TReward> : IRewardFactory where TReward : IReward, new()
    {
        public static readonly RewardsFactory<TReward> Factory = new();

        RewardsFactory() { }

        public Type RewardClass => typeof(TReward);

        public IReward CreateReward(long amount) => new TReward { Amount = amount };
    }

    /// <summary>The factory of each type. Also determines the class as which saved rewards are deserialized.</summary>
    public static IReadOnlyDictionary<RewardType, IRewardFactory> Factories { get; } =
        new Dictionary<RewardType, IRewardFactory>
        {
            [RewardType.Coins] = RewardsFactory<CoinsData>.Factory,
            [RewardType.Rotate] = RewardsFactory<RotatePowerUpData>.Factory,
            [RewardType.Tile] = RewardsFactory<PowerupDataSingleTile>.Factory,
            [RewardType.Cannon] = RewardsFactory<PowerupDataCannon>.Factory,
            [RewardType.Arrow] = RewardsFactory<PowerupDataArrow>.Factory,
        };

    public SimpleRewardCreator() { }

    public SimpleRewardCreator(IEnumerable<KeyValuePair<RewardType, long>> amounts)
    {
        foreach (var (type, amount) in amounts) RewardFactory[GetFactoryForType(type)] = amount;
    }

    public OrderedDictionary<IRewardFactory, long> RewardFactory { get; } = [];

    public static IRewardFactory GetFactoryForType(RewardType type) =>
        Factories.GetValueOrDefault(type) ?? throw new NotImplementedException($"No factory is added for type {type}");

    /// <summary>Returns the rewards with an amount above 0. The list is empty if there is nothing to give.</summary>
    public List<IReward> CreateRewards() =>
        [.. from entry in RewardFactory where entry.Value > 0 select entry.Key.CreateReward(entry.Value)];
}

/// <summary>Creates the given rewards, for debugging.</summary>
public sealed class DebugRewardsCreator : SimpleRewardCreator
{
    public DebugRewardsCreator(params IReward[] rewards)
    {
        foreach (var reward in rewards) RewardFactory.Add(GetFactoryForType(reward.RewardType), reward.Amount);
    }
}
