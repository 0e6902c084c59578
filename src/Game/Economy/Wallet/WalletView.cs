using Corvantis.TechArt;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

/// <summary>The coins of the player in a corner above all screens.</summary>
public sealed partial class WalletView : Component
{
    /// <summary>Lets it come and go.</summary>
    public Animator walletScreenAnimator = null!;
    /// <summary>Shows that coins came or went.</summary>
    public Animator walletWidgetAnimator = null!;
    public AnimatorEventEmitter animatorEventEmitter = null!;
    public ParticleSystem coinParticles = null!;
    public CanvasGroup canvasGroup = null!;
    public UIStateBool plusButton = [];
    public PlayOnPriceNotificationDisplayer playOnPriceNotificationDisplayer = null!;
    /// <summary>The picture that coins fly to.</summary>
    public SceneObject coin = null!;
    /// <summary>Seconds until it has come, or gone.</summary>
    public float openDelay = 0.3f;

    TaskCompletionSource? priceChange, priceChangeIncremental;
    bool isPlusEnabled, isOverGame, coversPurse;
    ZorvaneShopManager shop = null!;

    [Inject]
    void Construct(ZorvaneShopManager shop) => this.shop = shop;

    protected override void OnEnabled() => animatorEventEmitter.OnStateExited += EndPriceAnimation;
    protected override void OnDisabled() => animatorEventEmitter.OnStateExited -= EndPriceAnimation;

    /// <summary>True while the wallet lies over the shop, where a press on it must not open the shop again.</summary>
    public bool IsInShop
    {
        get;
        set
        {
            field = value;
            UpdatePlus();
        }
    }

    public Task ShowWalletAsync()
    {
        Object.SetActive(true);
        return Slide(Appear, Open);
    }

    public Task HideWalletAsync() => Slide(Vanish, Close);

    public Task ShowPriceAnimationAsync() => Show(Pay, ref priceChange);
    public Task ShowPriceIncrementAnimationAsync() => Show(Gain, ref priceChangeIncremental);

    /// <summary>Coins have arrived. Nobody waits any longer for a price that is being shown.</summary>
    public void CoinCollectAnimation()
    {
        priceChange?.TrySetResult();
        priceChangeIncremental?.TrySetResult();
        walletWidgetAnimator.Trigger(Done);
    }

    /// <summary>
    /// Covers what lies in the corner of the screen. Over a game it hangs below the button there, or stands between it and the score, below
    /// the record, where the board leaves no room.
    /// </summary>
    public void Place(bool overGame)
    {
        isOverGame = overGame;
        var banner = Scene.Find<GameScreen>() is { topBannerContainer.ActiveSelf: true } ? GameScreen.BannerHeight : 0;
        var height = Canvas.Of(this)!.Root.Size.Y - banner;
        if (!overGame) Object.Pin(Align.TopRight, Edge, Top);
        else if (height >= HangsFrom) Object.Pin(Align.TopRight, Edge, banner + BelowButton);
        else
            Object.Pin(
                Align.TopRight, BesideButton,
                banner + height / 2 - GameScreen.ScoreY * Math.Min(1, height / GameScreen.Height) - OverScore);
        LookForPurse();
    }

    public void EnablePlusButton(bool enable)
    {
        isPlusEnabled = enable;
        UpdatePlus();
    }

    public void OnCollectCoinSound() => Sounds.Land();
    public void TriggerWalletParticles() => coinParticles.Play();

    void OpenShop() => shop.OpenShopPopup(SDK.Analytics.LastShownScreenName, gameType: ZorvaneAnalytics.TryGetLoggingGameMode());

    /// <summary>Over a page with a purse in the same place the wallet looks as if it were that one.</summary>
    Task Slide(string atOnce, string slowly)
    {
        LookForPurse();
        // One screen may need the wallet in the very frame in which another has done with it: the last word counts.
        foreach (var earlier in ways) walletScreenAnimator.ResetTrigger(earlier);
        walletScreenAnimator.Trigger(coversPurse ? atOnce : slowly);
        return Time.Seconds(openDelay);
    }

    /// <summary>A lobby may still lie in sight below a game that opens.</summary>
    void LookForPurse()
    {
        coversPurse = !isOverGame && Scene.FindAll<CoinsCurrencyDisplayer>().Exists(static purse => purse.IsSeenOnPage);
        UpdatePlus();
    }

    void UpdatePlus()
    {
        plusButton.SetState(!IsInShop && (isPlusEnabled || coversPurse));
        canvasGroup.TakesHits = isPlusEnabled;
    }

    Task Show(string trigger, ref TaskCompletionSource? end)
    {
        end?.TrySetResult();   // the new price takes the place of that one
        end = new();
        // Nobody sees it, and nothing would ever end it.
        if (Object.ActiveInHierarchy) walletWidgetAnimator.Trigger(trigger);
        else end.SetResult();
        return end.Task;
    }

    void EndPriceAnimation(int state)
    {
        if (state == Animator.Hash(PriceChange)) priceChange?.TrySetResult();
        else if (state == Animator.Hash(PriceIncrement)) priceChangeIncremental?.TrySetResult();
    }
}
