using static Zorvane.Scripts.Look;

public sealed partial class RewardedItemsView
{
    static readonly AnimatorGraph shown = new AnimatorGraph("Shown").Bool("Open").Bool("Close").State("Shown");

    /// <summary>The slots of rewards side by side.</summary>
    /// <param name="target">Where what is given flies to, except for coins: these have a purse.</param>
    public static SceneObject Build(SceneObject target, params SceneObject[] slots)
    {
        var view = Row(slots).Named("Rewards").Add(out RewardedItemsView rewards).Add(out RewardedFlyAnimation flight).Add(out flight.animator);
        (rewards.rewardedFlyAnimation, flight.animator.Graph) = (flight, shown);
        rewards.rewardedItemStates = [.. slots.Select(static slot => slot.Get<RewardAnimationItem>()!)];
        flight.flyItems =
        [
            .. from item in rewards.rewardedItemStates
               where item.rewardType != RewardType.Coins
               select new RewardedAnimationFlyItem
               {
                   flyItemRect = item.givenGroup.Rectangle, canvasGroup = item.givenGroup, targetRect = target.Rectangle,
                   flyDuration = 0.35f, fadeDuration = 0.12f,
               },
        ];
        foreach (var number in Enum.GetValues<NumVisibleRewards>())
            rewards.numRewardedItems.Add(number, slots[..Math.Min((int)number + 1, slots.Length)]);
        return view;
    }
}
