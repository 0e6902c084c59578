using System.Globalization;

namespace Zorvane.Scripts.Screens;

/// <summary>A reward and the action that collects it.</summary>
public sealed class CollectibleRewardIntent(IReward reward, Action collectAction)
{
    public IReward Reward => reward;
    public RewardType RewardType => reward.RewardType;
    public long RewardAmount() => reward.Amount;

    public RewardAmountType GetRewardAmountType() =>
        SingleInstance<EconomyManager>.Instance!.GetRewardAmountType(reward);

    public void DecorateItem(TextLabel text) =>
        text.Text = string.Create(CultureInfo.InvariantCulture, $"+{reward.Amount}");

    public void Collect() => collectAction();
}

public static class CollectibleRewardIntentExtension
{
    /// <summary>
    /// Creates an intent that collects one item of a pending reward, unless it has been collected in the meantime.
    /// </summary>
    public static CollectibleRewardIntent CreateCollectibleIntent(uint pendingId, IReward reward)
    {
        return new(reward, CollectIfPending);

        void CollectIfPending()
        {
            var economy = SingleInstance<EconomyManager>.Instance!;
            var isPending = economy.HasReward(pendingId) && economy.GetRewardInfo(pendingId).Contains(reward);
            if (isPending) economy.CollectReward(pendingId, reward);
        }
    }
}
