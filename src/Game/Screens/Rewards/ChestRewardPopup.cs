using System.Numerics;

namespace Zorvane.Scripts.Screens;

/// <summary>A chest that grows out of the journey's map, opens, and gives the player its rewards.</summary>
public sealed partial class ChestRewardPopup : PopupWithCollectibles<ChestRewardPopup.ChestRewardPopupIntent>
{
    /// <param name="FlyTarget">The place on the map where the chest starts, if any.</param>
    public sealed record ChestRewardPopupIntent(uint? PendingRewardId, IFlyTarget? FlyTarget);

    /// <summary>Contains a slot for each type of reward.</summary>
    public RewardedItemsView rewards = null!;
    /// <summary>The delay before the rewards are collected, in seconds.</summary>
    public float collectRewardAnimationDelay = 1.7f;
    /// <summary>The chest's initial scale.</summary>
    public float chestStartScale = 0.15f;
    /// <summary>How long the chest grows, in seconds.</summary>
    public float chestTweenDuration = 0.5f;
    public Rectangle chestRootContainer = null!;
    public Curve chestScaleEaseCurve = Curve.EaseInOut;
    public Curve chestPositionEaseCurve = Curve.EaseInOut;
    public ShopCoinReward coinReward = null!;
    public readonly WiredEvent onPadlockOpened = new();
    public readonly WiredEvent onChestOpened = new();
    public readonly WiredEvent onCoinSparkleMove = new();

    IWalletDisplayer wallet = null!;

    [Inject]
    void Construct(IWalletDisplayer wallet) => this.wallet = wallet;

    public override string ScreenName() => ScreenNames.AwardCollection;
    protected override uint? GetPendingId() => Intent!.PendingRewardId;

    public override void OnScreenLoaded()
    {
        base.OnScreenLoaded();

        rewards.Init();
        foreach (var slot in rewards.rewardedItemStates)
        {
            var reward = Rewards.FirstOrDefault(reward => reward.RewardType == slot.RewardType);
            slot.Init(reward);
            slot.Object.SetActive(reward is not null);
        }

        GrowChest();
    }

    void GrowChest()
    {
        var place = chestRootContainer.WorldPosition;
        var size = chestRootContainer.LocalScale;
        chestRootContainer.LocalScale = new(chestStartScale, chestStartScale, 1);
        if (Intent!.FlyTarget is { } node && node.Alive()) chestRootContainer.WorldPosition = node.Position();

        Tweens.MoveWorld(chestRootContainer, place, chestTweenDuration).Ease(chestPositionEaseCurve);
        Tweens.Scale(chestRootContainer, size, chestTweenDuration).Ease(chestScaleEaseCurve);
    }

    /// <summary>
    /// Power-ups fly out first. Then the popup closes while the coins fly to the wallet. If there are coins, all
    /// rewards are collected when the first coin arrives.
    /// </summary>
    protected override async Task PlayCollectRewardsAnimation()
    {
        var coins = Array.Find(
            rewards.rewardedItemStates,
            static slot => slot is { RewardType: RewardType.Coins, Object.ActiveSelf: true });
        var start = coins?.Rectangle.WorldCenter ?? default;

        // Stop the opening animation if the player skipped it.
        chestRootContainer.Object.GetInChildren<Animator>()!.Enabled = false;
        if (Rewards.Any(static reward => reward.RewardType != RewardType.Coins))
        {
            rewards.Object.MoveLast();   // draws them above the chest
            rewards.rewardedFlyAnimation!.PlayAnimation();
            await Time.DelaySeconds(RewardedItemsView.FlightSeconds);
        }

        Close();
        if (coins is null) await Time.DelaySeconds(collectRewardAnimationDelay);
        else await FlyCoinsToWallet(start);
    }

    async Task FlyCoinsToWallet(Vector3 start)
    {
        wallet.ChangePlusIconVisibility(false);
        wallet.ShowWallet(this);
        try
        {
            PlayCoinSparkleMoveSound();
            var reward = Rewards.First(static reward => reward.RewardType == RewardType.Coins);
            var flight = coinReward.PlayRewardAnimation(start, reward, PlayOnPriceNotificationDisplayer.ViewType.Add);

            await Time.DelaySeconds(collectRewardAnimationDelay);
            CollectRemaining();
            wallet.CollectCoinsAnimation();

            await flight;
            await Time.DelaySeconds(WalletHideDelaySeconds);
        }
        finally { wallet.HideWallet(this); }
    }

    /// <summary>
    /// Closes the popup if that has not happened yet, for example because there was nothing to collect.
    /// </summary>
    protected override void OnCollected()
    {
        if (this.IsOpen()) Close();
    }

    public void PlayPadlockOpenedSound() => onPadlockOpened.Invoke();
    public void PlayChestOpenedSound() => onChestOpened.Invoke();
    public void PlayCoinSparkleMoveSound() => onCoinSparkleMove.Invoke();
}
