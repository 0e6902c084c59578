/*
 * Builds one reward slot and connects its objects to the fields that RewardAnimationItem.Init
 * uses. All three picture sizes are created in advance, and the amount state later selects one.
 */
using static Zorvane.Scripts.Look;

public sealed partial class RewardAnimationItem
{
    /// <summary>
    /// Creates a slot with the reward's image, which is larger for larger amounts, and the amount below it.
    /// </summary>
    public static SceneObject Build(RewardType type)
    {
        var slot = Box($"{type}").Size(240, 300).Add(out RewardAnimationItem item);
        item.rewardType = type;

        var small = Picture(RewardAmountType.Small, size: 120);
        var medium = Picture(RewardAmountType.Medium, size: 156);
        var big = Picture(RewardAmountType.Big, size: 192);
        // Init passes the reward's amount type to this state, so each type it can receive needs a
        // picture here.
        item.amountViewState.Add(RewardAmountType.Small, small);
        item.amountViewState.Add(RewardAmountType.Medium, medium);
        item.amountViewState.Add(RewardAmountType.Big, big);

        var amount = AmountSign("+0").Pin(Align.Bottom).Get(out item.amountText);
        // Kept separate from the slot so that the picture and amount can fly away together while
        // the slot keeps its place in the row.
        var given = Box("Given").Fill().Add(out item.givenGroup).With(small, medium, big, amount);
        item.hasReward = new() { { Bool.False }, { Bool.True, given } };
        return slot.With(given);

        // All pictures share one position and start hidden, so they do not overlap before Init
        // selects one.
        SceneObject Picture(RewardAmountType amount, float size) =>
            RewardPicture.Build(type, size).Named($"{amount}").Pin(Align.Bottom, 0, 78).Hidden();
    }
}
