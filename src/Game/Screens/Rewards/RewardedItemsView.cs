/// <summary>Slots for rewards that are given together.</summary>
public sealed partial class RewardedItemsView : Component
{
    /// <summary>
    /// The values must stay consecutive from 0, because the code converts between them and slot
    /// counts by adding or subtracting 1.
    /// </summary>
    public enum NumVisibleRewards { OneReward, TwoRewards, ThreeRewards, FourRewards }

    public RewardedFlyAnimation? rewardedFlyAnimation;
    public RewardAnimationItem[] rewardedItemStates = [];
    public UIState<NumVisibleRewards> numRewardedItems = new();

    public void Init() => rewardedFlyAnimation!.Init();

    public void SetNumVisibleRewardedItemSlots(int numVisible)
    {
        var maximum = Enum.GetValues<NumVisibleRewards>().Length;
        // Keeps the cast valid: 0 gives OneReward, and 7 gives FourRewards.
        var number = Math.Clamp(numVisible, 1, maximum);
        numRewardedItems.SetState((NumVisibleRewards)(number - 1));
    }
}
