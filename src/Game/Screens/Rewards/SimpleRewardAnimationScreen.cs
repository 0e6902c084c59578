namespace Zorvane.Scripts.Screens;

/// <summary>Presents one reward and books it, at its moment or as soon as the player wants to go on.</summary>
public sealed partial class SimpleRewardAnimationScreen : BackwardScreen<CollectibleRewardIntent>
{
    /// <summary>The template for one kind of reward. What has none is shown by the template that names them all.</summary>
    public readonly record struct RewardAnimationScreenVariants(RewardType RewardType, SceneObject ScreenTemplate);

    static readonly int TriggerSmall = Animator.Hash("small"), TriggerMedium = Animator.Hash("medium"), TriggerBig = Animator.Hash("big");

    /// <summary>Plays the presentation.</summary>
    public Animator CollectAnimator = null!;
    public TextLabel itemAmount = null!;
    /// <summary>Tells when the reward is where it belongs.</summary>
    public AnimationEventHelper eventHelper = null!;
    /// <summary>Lie around the reward; there are never more of them than of it.</summary>
    public List<SceneObject> tokens = [];
    public RewardAnimationScreenVariants[] screenVariants = [];
    /// <summary>Set where the reward flies into the wallet.</summary>
    public ShopCoinReward? coinReward;

    IWalletDisplayer wallet = null!;
    bool hasLeft, isCollected;

    [Inject]
    void Construct(IWalletDisplayer wallet) => this.wallet = wallet;

    public override string ScreenName() => "";

    public override SceneObject? ScreenTemplateOverride(CollectibleRewardIntent? intent) =>
        screenVariants.FirstOrDefault(variant => variant.RewardType == intent?.RewardType).ScreenTemplate;

    public override void OnScreenLoaded()
    {
        base.OnScreenLoaded();
        var amount = Intent!.GetRewardAmountType();
        CollectAnimator.Trigger(amount switch
        {
            RewardAmountType.Small => TriggerSmall,
            RewardAmountType.Medium => TriggerMedium,
            RewardAmountType.Big => TriggerBig,
            _ => throw new NotImplementedException($"Add animation trigger for amount type {amount}"),
        });
        eventHelper.Init(OnCollectEvent);
        Intent.DecorateItem(itemAmount);
        for (var i = 0; i < tokens.Count; i++)
            if (i >= Intent.RewardAmount()) tokens[i].Destroy();
        if (!coinReward.Alive()) return;
        wallet.ChangePlusIconVisibility(false);
        wallet.ShowWallet(this);
    }

    /// <summary>Ends the presentation: coins set out for the wallet.</summary>
    public void Leave()
    {
        if (hasLeft) return;
        hasLeft = true;
        if (coinReward.Alive())
            TaskExtensions.RunTask(() => coinReward.PlayRewardAnimation(
                CollectAnimator.Rectangle.WorldMiddle, Intent!.Reward, PlayOnPriceNotificationDisplayer.ViewType.Add));
    }

    /// <summary>The back key, and a tap anywhere, need not wait for the presentation.</summary>
    public override void OnAndroidBackPressed()
    {
        if (!this.IsActive()) return;
        Leave();
        Collect();
        Close();
    }

    public override void OnClose()
    {
        base.OnClose();
        if (coinReward.Alive()) TaskExtensions.RunTask(HideWallet);
    }

    void OnCollectEvent() => TaskExtensions.RunTask(async () =>
    {
        Collect();
        await CollectAnimator.AwaitAnimationEnd();
        if (this.IsOpen()) Close();
    });

    void Collect()
    {
        if (isCollected) return;
        isCollected = true;
        Intent!.Collect();
    }

    /// <summary>The coins of a reward that was cut short still arrive, and the next one may need the wallet, too.</summary>
    async Task HideWallet()
    {
        await Time.Seconds(CoinsSeconds);
        await wallet.HideWalletAsync(this);
    }
}
