using System.Globalization;

namespace Zorvane.Scripts.Screens;

/// <summary>One reward, and how it becomes the player's.</summary>
public sealed class CollectibleRewardIntent(IReward reward, Action collectAction)
{
    public IReward Reward => reward;
    public RewardType RewardType => reward.RewardType;
    public long RewardAmount() => reward.Amount;
    public RewardAmountType GetRewardAmountType() => SingleInstance<EconomyManager>.Instance!.GetRewardAmountType(reward);
    public void DecorateItem(TextLabel text) => text.Text = string.Create(CultureInfo.InvariantCulture, $"+{reward.Amount}");
    public void Collect() => collectAction();
}

public static class CollectibleRewardIntentExtension
{
    /// <summary>Collects one item of a grant, unless that has happened meanwhile.</summary>
    public static CollectibleRewardIntent CreateCollectibleIntent(uint pendingId, IReward reward) => new(reward, () =>
    {
        var economy = SingleInstance<EconomyManager>.Instance!;
        if (economy.HasReward(pendingId) && economy.GetRewardInfo(pendingId).Contains(reward)) economy.CollectReward(pendingId, reward);
    });
}
