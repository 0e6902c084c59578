namespace Zorvane.Scripts.Managers.ProgressEvents;

/// <summary>
/// Creates the inventory rewards for a won level, combining those of the same kind. Skips medallions and unsupported
/// rewards, and also coins until the economy is active.
/// </summary>
public sealed class ProgressionEventRewardFactory : SimpleRewardCreator
{
    public ProgressionEventRewardFactory(IEnumerable<LevelReward> rewards)
    {
        foreach (var reward in rewards)
        {
            var type = RewardsStringTypeMapper.GetRewardTypeValue(reward.Type);
            if (type == RewardType.Unknown) continue;
            if (type == RewardType.Coins && !EconomyInitializeHelper.EconomyAvailable()) continue;

            var factory = GetFactoryForType(type);
            RewardFactory[factory] = RewardFactory.GetValueOrDefault(factory) + reward.Amount;
        }
    }
}
