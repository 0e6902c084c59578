namespace Zorvane.Scripts.Managers.ProgressEvents;

/// <summary>
/// Makes what a won level adds to the inventory; equal kinds are added up. Medallions are no part of it, nor are coins before there is an
/// economy.
/// </summary>
public sealed class ProgressionEventRewardFactory : SimpleRewardCreator
{
    public ProgressionEventRewardFactory(IEnumerable<LevelReward> rewards)
    {
        foreach (var reward in rewards)
        {
            var type = RewardsStringTypeMapper.GetRewardTypeValue(reward.Type);
            if (type == RewardType.Unknown || type == RewardType.Coins && !EconomyInitializeHelper.EconomyAvailable()) continue;
            var factory = GetFactoryForType(type);
            RewardFactory[factory] = RewardFactory.GetValueOrDefault(factory) + reward.Amount;
        }
    }
}
