namespace Zorvane.Scripts.Screens;

/// <summary>
/// Presents a reward and collects it. If the player skips the animation, the reward is collected immediately.
/// </summary>
public sealed partial class SimpleRewardAnimationScreen : BackwardScreen<CollectibleRewardIntent>
{
    /// <summary>The template for a reward type. Types without a template of their own use the default one.</summary>
    public readonly record struct RewardAnimationScreenVariants(RewardType RewardType, SceneObject ScreenTemplate);

    static readonly int TriggerSmall = Animator.Hash("small");
    static readonly int TriggerMedium = Animator.Hash("medium");
    static readonly int TriggerBig = Animator.Hash("big");

    /// <summary>Plays the presentation.</summary>
    public Animator CollectAnimator = null!;
    public TextLabel itemAmount = null!;
    /// <summary>Signals that the reward has arrived at its target.</summary>
    public AnimationEventHelper eventHelper = null!;
    /// <summary>Small copies arranged around the reward. Copies in excess of the reward's amount are removed.</summary>
    public List<SceneObject> tokens = [];
    public RewardAnimationScreenVariants[] screenVariants = [];
    /// <summary>Set if the reward flies to the wallet.</summary>
    public ShopCoinReward? coinReward;

    IWalletDisplayer wallet = null!;
    bool isPresentationEnded;
    bool isCollected;

    [Inject]
    void Construct(IWalletDisplayer wallet) => this.wallet = wallet;

    public override string ScreenName() => "";

    public override SceneObject? ScreenTemplateOverride(CollectibleRewardIntent? intent) =>
        screenVariants.FirstOrDefault(variant => variant.RewardType == intent?.RewardType).ScreenTemplate;

    public override void OnScreenLoaded()
    {
        base.OnScreenLoaded();

        CollectAnimator.Trigger(GetTrigger(Intent!.GetRewardAmountType()));
        eventHelper.Init(OnCollectEvent);
        Intent.DecorateItem(itemAmount);
        for (var i = 0; i < tokens.Count; i++)
        {
            if (i >= Intent.RewardAmount()) tokens[i].Destroy();
        }

        if (!coinReward.Alive()) return;
        wallet.ChangePlusIconVisibility(false);
        wallet.ShowWallet(this);
    }

    /// <summary>Ends the presentation. Coins start their flight to the wallet.</summary>
    public void EndPresentation()
    {
        if (isPresentationEnded) return;

        isPresentationEnded = true;
        if (coinReward.Alive()) TaskExtensions.RunTask(FlyCoinsToWallet);
    }

    /// <summary>Skips the presentation. Also called when the player taps anywhere.</summary>
    public override void OnAndroidBackPressed()
    {
        if (!this.IsActive()) return;

        EndPresentation();
        Collect();
        Close();
    }

    public override void OnClose()
    {
        base.OnClose();
        if (coinReward.Alive()) TaskExtensions.RunTask(HideWallet);
    }

    static int GetTrigger(RewardAmountType amount) => amount switch
    {
        RewardAmountType.Small => TriggerSmall,
        RewardAmountType.Medium => TriggerMedium,
        RewardAmountType.Big => TriggerBig,
        _ => throw new NotImplementedException($"Add animation trigger for amount type {amount}"),
    };

    Task FlyCoinsToWallet() => coinReward!.PlayRewardAnimation(
        CollectAnimator.Rectangle.WorldCenter,
        Intent!.Reward,
        PlayOnPriceNotificationDisplayer.ViewType.Add);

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

    /// <summary>
    /// Hides the wallet once the coins have arrived, even if the presentation was skipped. If the next reward uses the
    /// wallet as well, it stays visible.
    /// </summary>
    async Task HideWallet()
    {
        await Time.DelaySeconds(CoinsSeconds);
        await wallet.HideWalletAsync(this);
    }
}
