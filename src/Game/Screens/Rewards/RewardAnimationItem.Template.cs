using static Zorvane.Scripts.Look;

public sealed partial class RewardAnimationItem
{
    /// <summary>
    /// Creates a slot with the reward's image, which is larger for larger amounts, and the amount below it.
    /// </summary>
    public static SceneObject Build(RewardType type)
    {
        var slot = Box($"{type}").Size(240, 300).Add(out RewardAnimationItem item).With(
            Box("Given").Fill().Add(out item.givenGroup).Get(out SceneObject given).With(
                Picture(RewardAmountType.Small, 120), Picture(RewardAmountType.Medium, 156), Picture(RewardAmountType.Big, 192),
                AmountSign("+0").Pin(Align.Bottom).Get(out item.amountText)));
        item.rewardType = type;
        item.hasReward = new() { { Bool.False }, { Bool.True, given } };
        foreach (var amount in Enum.GetValues<RewardAmountType>()) item.amountViewState.Add(amount, given.Children[(int)amount]);
        return slot;

        SceneObject Picture(RewardAmountType amount, float size) =>
            RewardPicture.Build(type, size).Named($"{amount}").Pin(Align.Bottom, 0, 78).Hidden();
    }
}
