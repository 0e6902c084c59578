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

    /// <summary>
    /// The server offers a reward once more when the program was killed after the grant had reached the disk, and before the preferences
    /// that tell of it had.
    /// </summary>
    void OnRewardReceived(UserReward userReward)
    {
        if (userReward.Reward is not { } reward || !RewardsStringTypeMapper.IsValidRewardName(reward.RewardType))
        {
            ReceivedInvalidReward?.Invoke(userReward);
            return;
        }
        // The preferences that tell of it reach the disk as one, too: with only some of them there a gift would be told twice.
        DocumentFile.KeepTogether();
        if (!PendingRewards.IsFromServer(userReward.Id)) Grant(userReward, reward);
        else if (reward.Quantity > 0) TellGift(userReward, reward);
        SDK.Rewards.ConsumeRewards(userReward);
    }

    void Grant(UserReward userReward, Reward reward)
    {
        var info = GetRewardFromRewardManagerAnalyticsInfo(IsGift(userReward) ? RewardPlace.AppStart : RewardPlace.ShopScreen);
        PendingRewards.NoteFromServer(userReward.Id);
        var type = RewardsStringTypeMapper.GetRewardTypeValue(reward.RewardType);
        if (PrepareReward(new([new(type, reward.Quantity)]), info, default) is not { } id)
        {
            ZorvaneLogger.LogError($"Received invalid reward from Reward Manager: {reward.RewardType}", ZorvaneLogger.Context.Economy);
            ReceivedInvalidReward?.Invoke(userReward);
            return;
        }
        TellGift(userReward, reward);
        RewardFromRewardManagerCreated?.Invoke(userReward, id);
    }

    /// <summary>The lobby collects what the support team gives, and tells the player of it.</summary>
    static void TellGift(UserReward userReward, Reward reward)
    {
        if (IsGift(userReward))
            ManualRewardsPopupManager.Add(RewardsStringTypeMapper.GetRewardTypeValue(reward.RewardType), reward.Quantity);
    }

    static bool IsGift(UserReward userReward) => userReward.Source == ManualSource;

    /// <summary>Names also the edition of the shop that the player sees.</summary>
    TransactionAnalyticsInfo GetRewardFromRewardManagerAnalyticsInfo(RewardPlace place) =>
        EconomyInventoryAnalytics.GetPlacementPlace(place, Config) with { ConfigRef = shop.Value?.LiveOpsShopConfigRef };
}
