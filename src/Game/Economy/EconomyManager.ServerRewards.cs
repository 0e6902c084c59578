using TransactionAnalyticsInfo = Zorvane.Scripts.Managers.Economy.EconomyInventoryAnalytics.TransactionAnalyticsInfo;

namespace Zorvane.Scripts.Managers.Economy;

// What the game server gives becomes a grant like any other.
public sealed partial class EconomyManager
{
    const string ManualSource = "manual_reward";

    /// <summary>A reward of the server has become a grant, whose id comes with it.</summary>
    public event Action<UserReward, uint>? RewardFromRewardManagerCreated;
    /// <summary>This version cannot give the player what the server names.</summary>
    public event Action<UserReward>? ReceivedInvalidReward;

    /// <summary>The server may offer a reward once more, when it has not heard in time that the player has it.</summary>
    void OnRewardReceived(UserReward userReward)
    {
        if (userReward.Reward is not { } reward || !RewardsStringTypeMapper.IsValidRewardName(reward.RewardType))
        {
            ReceivedInvalidReward?.Invoke(userReward);
            return;
        }
        if (!PendingRewards.IsFromServer(userReward.Id)) Grant(userReward, reward);
        SDK.Rewards.ConsumeRewards(userReward);
    }

    void Grant(UserReward userReward, Reward reward)
    {
        var isManual = userReward.Source == ManualSource;
        var info = GetRewardFromRewardManagerAnalyticsInfo(isManual ? RewardPlace.AppStart : RewardPlace.ShopScreen);
        PendingRewards.NoteFromServer(userReward.Id);
        var type = RewardsStringTypeMapper.GetRewardTypeValue(reward.RewardType);
        if (PrepareReward(new([new(type, reward.Quantity)]), info, default) is not { } id)
        {
            ZorvaneLogger.LogError($"Received invalid reward from Reward Manager: {reward.RewardType}", ZorvaneLogger.Context.Economy);
            ReceivedInvalidReward?.Invoke(userReward);
            return;
        }
        RewardFromRewardManagerCreated?.Invoke(userReward, id);
        if (!isManual) return;
        // Gifts of the support team are told in a popup and need no animation, so they are collected at once.
        CollectAllReward(id);
        ManualRewardsPopupManager.Add(type, reward.Quantity);
    }

    /// <summary>Names also the edition of the shop that the player sees.</summary>
    TransactionAnalyticsInfo GetRewardFromRewardManagerAnalyticsInfo(RewardPlace place) =>
        EconomyInventoryAnalytics.GetPlacementPlace(place, Config) with { ConfigRef = shop.Value?.LiveOpsShopConfigRef };
}
