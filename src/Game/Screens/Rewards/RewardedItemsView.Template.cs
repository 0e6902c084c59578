using static Zorvane.Scripts.Look;

public sealed partial class RewardedItemsView
{
    /// <summary>The slots of up to four rewards side by side.</summary>
    public static SceneObject Build(params SceneObject[] slots)
    {
        var view = Row(slots).Named("Rewards").Add(out RewardedItemsView rewards);
        rewards.rewardedItemStates = [.. slots.Select(static slot => slot.Get<RewardAnimationItem>()!)];
        foreach (var number in Enum.GetValues<NumVisibleRewards>())
            rewards.numRewardedItems.Add(number, slots[..Math.Min((int)number + 1, slots.Length)]);
        return view;
    }
}
