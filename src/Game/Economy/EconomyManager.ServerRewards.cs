namespace Zorvane.Scripts.Managers.Economy;

// Turns rewards from the game server into pending rewards.
public sealed partial class EconomyManager
{
    const string ManualSource = "manual_reward";
    const string AnnouncedGiftsPrefsKey = "Announced_Gifts";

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

        // An atomic save also delays the preferences, so that the announcement of a gift and the confirmation of its
        // receipt are written together. If only the announcement were written, the gift could be announced twice.
        AtomicSave.Begin();
        var isRepeated = PendingRewards.HasServerReward(userReward.Id);
        if (!isRepeated) Grant(userReward, reward);
        else if (reward.Quantity > 0) AnnounceIfGift(userReward, reward);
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

        AnnounceIfGift(userReward, reward);
        RewardFromRewardManagerCreated?.Invoke(userReward, pendingId.Value);
    }

    /// <summary>
    /// Adds a gift from the support team to the lobby popup that announces such gifts, unless that has happened before:
    /// a server that was restored from a backup offers old gifts again.
    /// </summary>
    static void AnnounceIfGift(UserReward userReward, Reward reward)
    {
        if (!IsGift(userReward)) return;

        var announcedIds = PrefsEx.GetObject<List<long>>(AnnouncedGiftsPrefsKey, null) ?? [];
        if (announcedIds.Contains(userReward.Id)) return;

        announcedIds.Add(userReward.Id);
        PrefsEx.SetObject(AnnouncedGiftsPrefsKey, announcedIds);

        var type = RewardsStringTypeMapper.GetRewardTypeValue(reward.RewardType);
        ManualRewardsPopupManager.Add(type, reward.Quantity);
    }

    static bool IsGift(UserReward userReward) => userReward.Source == ManualSource;
}
