namespace Zorvane.Scripts.Managers.Economy;

// Turns rewards from the game server into pending rewards.
public sealed partial class EconomyManager
{
    const string ManualSource = "manual_reward";
    const string LastGiftPrefsKey = "Last_Announced_Gift";

    /// <summary>
    /// Raised when a reward from the server has been turned into a pending reward. Passes both the reward and the ID of
    /// the pending reward.
    /// </summary>
    public event Action<UserReward, uint>? RewardFromRewardManagerCreated;

    /// <summary>Raised when the server sends a reward that is empty or that this version does not support.</summary>
    public event Action<UserReward>? ReceivedInvalidReward;

    /// <summary>
    /// Turns a reward from the server into a pending reward. The server may send the same reward twice, for example if
    /// the app was killed after saving the pending reward, but before saving the preferences that confirm its receipt.
    /// </summary>
    void OnRewardReceived(UserReward userReward)
    {
        var reward = userReward.Reward;
        if (reward is null || !RewardsStringTypeMapper.IsValidRewardName(reward.RewardType))
        {
            ReceivedInvalidReward?.Invoke(userReward);
            return;
        }

        var isRepeated = PendingRewards.HasServerReward(userReward.Id);
        if (!isRepeated) Grant(userReward, reward);
        else if (reward.Quantity > 0) AnnounceIfGift(userReward, reward, isRepeated);
        SDK.Rewards.ConsumeRewards(userReward);
    }

    void Grant(UserReward userReward, Reward reward)
    {
        var place = IsGift(userReward) ? RewardPlace.AppStart : RewardPlace.ShopScreen;
        var placeInfo = EconomyInventoryAnalytics.GetPlacementPlace(place, Config);
        var analyticsInfo = placeInfo with { ConfigRef = shop.Value?.LiveOpsShopConfigRef };
        PendingRewards.AddServerReward(userReward.Id);

        var type = RewardsStringTypeMapper.GetRewardTypeValue(reward.RewardType);
        var creator = new SimpleRewardCreator([new(type, reward.Quantity)]);
        var pendingId = PrepareReward(creator, analyticsInfo, autoCollectTime: default);
        if (pendingId is null)
        {
            ZorvaneLogger.LogError(
                $"Received invalid reward from Reward Manager: {reward.RewardType}", ZorvaneLogger.Context.Economy);
            ReceivedInvalidReward?.Invoke(userReward);
            return;
        }

        AnnounceIfGift(userReward, reward, isRepeated: false);
        RewardFromRewardManagerCreated?.Invoke(userReward, pendingId.Value);
    }

    /// <summary>
    /// Adds a gift from the support team to the lobby popup that announces such gifts. Skips a repeated gift, unless
    /// the preferences do not know it: its first announcement was then lost, because it is saved with them.
    /// </summary>
    static void AnnounceIfGift(UserReward userReward, Reward reward, bool isRepeated)
    {
        if (!IsGift(userReward)) return;

        var lastId = PrefsEx.GetDecimal(LastGiftPrefsKey, "0");
        if (isRepeated && userReward.Id <= lastId) return;

        PrefsEx.SetDecimal(LastGiftPrefsKey, Math.Max(userReward.Id, lastId));
        var type = RewardsStringTypeMapper.GetRewardTypeValue(reward.RewardType);
        ManualRewardsPopupManager.Add(type, reward.Quantity);
    }

    static bool IsGift(UserReward userReward) => userReward.Source == ManualSource;
}
