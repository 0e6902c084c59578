namespace Zorvane.Scripts.Screens;

/// <summary>A chest that grows out of the map, opens, and pays what it holds.</summary>
public sealed partial class ChestRewardPopup : PopupWithCollectibles<ChestRewardPopup.ChestRewardPopupIntent>
{
    /// <param name="FlyTarget">Where the chest comes from.</param>
    public sealed record ChestRewardPopupIntent(uint? PendingRewardId, IFlyTarget? FlyTarget);

    /// <summary>One place for each kind of reward.</summary>
    public RewardedItemsView rewards = null!;
    /// <summary>In seconds; the chest itself grows within <see cref="chestTweenDuration"/>.</summary>
    public float collectRewardAnimationDelay = 1.7f, chestStartScale = 0.15f, chestTweenDuration = 0.5f;
    public Rectangle chestRootContainer = null!;
    public Curve chestScaleEaseCurve = Curve.EaseInOut, chestPositionEaseCurve = Curve.EaseInOut;
    public ShopCoinReward coinReward = null!;
    public readonly WiredEvent onPadlockOpened = new(), onChestOpened = new(), onCoinSparkleMove = new();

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
        var (place, size) = (chestRootContainer.WorldPosition, chestRootContainer.LocalScale);
        chestRootContainer.LocalScale = new(chestStartScale, chestStartScale, 1);
        if (Intent!.FlyTarget is { } node && node.Alive()) chestRootContainer.WorldPosition = node.Position();
        Tweens.MoveWorld(chestRootContainer, place, chestTweenDuration).Ease(chestPositionEaseCurve);
        Tweens.Scale(chestRootContainer, size, chestTweenDuration).Ease(chestScaleEaseCurve);
    }

    /// <summary>
    /// What helps in games leaves for the next one. Then the popup goes; its coins fly on to the wallet, and everything is booked as they
    /// arrive.
    /// </summary>
    protected override async Task PlayCollectRewardsAnimation()
    {
        var coins = Array.Find(rewards.rewardedItemStates, slot => slot is { RewardType: RewardType.Coins, Object.ActiveSelf: true });
        var start = coins?.Rectangle.WorldMiddle ?? default;
        chestRootContainer.Object.GetInChildren<Animator>()!.Enabled = false;   // a chest that is gone does not open any more
        if (Rewards.Any(static reward => reward.RewardType != RewardType.Coins))
        {
            rewards.Object.MoveLast();   // not through the chest
            rewards.rewardedFlyAnimation!.PlayAnimation();
            await Time.Seconds(RewardedItemsView.FlightSeconds);
        }
        Close();
        if (coins is null)
        {
            await Time.Seconds(collectRewardAnimationDelay);
            return;
        }
        wallet.ChangePlusIconVisibility(false);
        wallet.ShowWallet(this);
        try
        {
            PlayCoinSparkleMoveSound();
            var reward = Rewards.First(static reward => reward.RewardType == RewardType.Coins);
            var flight = coinReward.PlayRewardAnimation(start, reward, PlayOnPriceNotificationDisplayer.ViewType.Add);
            await Time.Seconds(collectRewardAnimationDelay);
            CollectRest();
            wallet.CollectCoinsAnimation();
            await flight;
            await Time.Seconds(LastLookSeconds);
        }
        finally { wallet.HideWallet(this); }
    }

    /// <summary>It has gone already, unless there was nothing to collect.</summary>
    protected override void OnCollected()
    {
        if (this.IsOpen()) Close();
    }

    public void PlayPadlockOpenedSound() => onPadlockOpened.Invoke();
    public void PlayChestOpenedSound() => onChestOpened.Invoke();
    public void PlayCoinSparkleMoveSound() => onCoinSparkleMove.Invoke();
}
