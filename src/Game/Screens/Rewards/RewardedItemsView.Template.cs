/*
 * Assembles the row of slots with its animator and flight component, and prepares the flights of
 * its rewards. Build must run before SetFlyTarget, which reads the slots and the flight component
 * that Build stores.
 */
using static Zorvane.Scripts.Look;

public sealed partial class RewardedItemsView
{
    /// <summary>
    /// ChestRewardPopup also waits this long before it closes, so the icons reach their target
    /// first.
    /// </summary>
    public const float FlightSeconds = 0.35f;

    /// <summary>
    /// RewardedFlyAnimation sets both parameters, so they must exist although no transition depends
    /// on them.
    /// </summary>
    static readonly AnimatorGraph graph = new AnimatorGraph("Shown").Bool("Open").Bool("Close").State("Shown");

    /// <summary>Creates a row with the given slots.</summary>
    public static SceneObject Build(params SceneObject[] slots)
    {
        var view = Row(slots).Named("Rewards").Add(out RewardedItemsView rewards)
            .Add(out RewardedFlyAnimation flight).Add(out flight.animator);
        flight.animator.Graph = graph;

        rewards.rewardedFlyAnimation = flight;
        // Each object passed in needs a RewardAnimationItem.
        rewards.rewardedItemStates = [.. slots.Select(static slot => slot.Get<RewardAnimationItem>()!)];
        foreach (var number in Enum.GetValues<NumVisibleRewards>())
        {
            // OneReward has the value 0, hence the added 1. With two slots, ThreeRewards gives
            // min(3, 2) = 2, which keeps the range valid.
            var count = Math.Min((int)number + 1, slots.Length);
            rewards.numRewardedItems.Add(number, slots[..count]);
        }
        return view;
    }

    /// <summary>
    /// Sets the target that collected rewards fly to. Does not apply to coins, which fly to the wallet.
    /// </summary>
    public void SetFlyTarget(SceneObject target)
    {
        var flyItems =
            from item in rewardedItemStates
            where item.rewardType != RewardType.Coins
            select new RewardedAnimationFlyItem
            {
                // The group inside the slot flies, not the slot itself, so the row's layout is
                // unaffected.
                flyItemRect = item.givenGroup.Rectangle,
                canvasGroup = item.givenGroup,
                targetRect = target.Rectangle,
                flyDuration = FlightSeconds,
                fadeDuration = 0.12f,
            };
        // Replaces the whole list, so a second call changes the target instead of adding more
        // flights.
        rewardedFlyAnimation!.flyItems = [.. flyItems];
    }
}
