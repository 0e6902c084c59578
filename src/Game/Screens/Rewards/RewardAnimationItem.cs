/*
 * Fills a reward slot with the picture and amount of a given reward, or empties it when there is
 * none. The one-argument Init asks the EconomyManager for the amount type and passes it to the
 * other overload, which updates the states and the text.
 */
using System.Globalization;

/// <summary>The slot for one type of reward in an animation.</summary>
public sealed partial class RewardAnimationItem : Component
{
    public sealed class RewardAmountViewState : UIState<RewardAmountType>;

    public UIStateBool hasReward = new();
    public RewardType rewardType;
    public TextLabel? amountText;
    public RewardAmountViewState amountViewState = new();
    /// <summary>The visible reward, which can fly out of the slot.</summary>
    public CanvasGroup givenGroup = null!;

    public RewardType RewardType => rewardType;

    public void Init(IReward? reward)
    {
        // The default is only a filler, since the other overload returns before using it when
        // there is no reward.
        var amountType = reward is null
            ? default
            : SingleInstance<EconomyManager>.Instance!.GetRewardAmountType(reward);
        Init(reward, amountType);
    }

    public void Init(IReward? reward, RewardAmountType rewardAmountType)
    {
        hasReward.SetState(reward is not null);
        // The old picture and amount stay set, but they belong to the state for having a reward,
        // which is now off.
        if (reward is null) return;

        amountViewState.SetState(rewardAmountType);
        amountText!.Text = string.Create(CultureInfo.InvariantCulture, $"+{reward.Amount}");
    }
}
