using TransactionAnalyticsInfo = Zorvane.Scripts.Managers.Economy.EconomyInventoryAnalytics.TransactionAnalyticsInfo;

namespace Zorvane.Scripts.Managers.Economy;

// Turns rewards from the game server into pending rewards.
public sealed partial class EconomyManager
{
    const string ManualSource = "manual_reward";

    /// <summary>
    /// Raised when a reward from the server has been turned into a pending reward. Passes both the reward and the ID of the pending reward.
    /// </summary>
    public event Action<UserReward, uint>? RewardFromRewardManagerCreated;
    /// <summary>Raised when the server sends a reward that is empty or that this version does not support.</summary>
    public event Action<UserReward>? ReceivedInvalidReward;

    /// <summary>
    /// Turns a reward from the server into a pending reward. The server may send the same reward twice, for example if the app was killed
    /// after saving the pending reward, but before saving the preferences that confirm its receipt.
    /// </summary>
    void OnRewardReceived(UserReward userReward)
    {
        if (userReward.Reward is not { } reward || !RewardsStringTypeMapper.IsValidRewardName(reward.RewardType))
        {
            ReceivedInvalidReward?.Invoke(userReward);
            return;
        }
        // An atomic save also delays the preferences, so that the announcement of a gift and the confirmation of its receipt are written
        // together. If only the announcement were written, the gift could be announced twice.
        DocumentFile.BeginAtomicSave();
        if (!PendingRewards.HasServerReward(userReward.Id)) Grant(userReward, reward);
        else if (reward.Quantity > 0) AnnounceGift(userReward, reward);
        SDK.Rewards.ConsumeRewards(userReward);
    }

    void Grant(UserReward userReward, Reward reward)
    {
        var info = GetRewardFromRewardManagerAnalyticsInfo(IsGift(userReward) ? RewardPlace.AppStart : RewardPlace.ShopScreen);
        PendingRewards.AddServerReward(userReward.Id);
        var type = RewardsStringTypeMapper.GetRewardTypeValue(reward.RewardType);
        if (PrepareReward(new([new(type, reward.Quantity)]), info, default) is not { } id)
        {
            ZorvaneLogger.LogError($"Received invalid reward from Reward Manager: {reward.RewardType}", ZorvaneLogger.Context.Economy);
            ReceivedInvalidReward?.Invoke(userReward);
            return;
        }
        AnnounceGift(userReward, reward);
        RewardFromRewardManagerCreated?.Invoke(userReward, id);
    }

    /// <summary>Adds gifts from the support team to the lobby popup that announces them.</summary>
    static void AnnounceGift(UserReward userReward, Reward reward)
    {
        if (IsGift(userReward))
            ManualRewardsPopupManager.Add(RewardsStringTypeMapper.GetRewardTypeValue(reward.RewardType), reward.Quantity);
    }

    static bool IsGift(UserReward userReward) => userReward.Source == ManualSource;

    /// <summary>Returns the analytics info, including the reference of the current shop config.</summary>
    TransactionAnalyticsInfo GetRewardFromRewardManagerAnalyticsInfo(RewardPlace place) =>
        EconomyInventoryAnalytics.GetPlacementPlace(place, Config) with { ConfigRef = shop.Value?.LiveOpsShopConfigRef };
}
