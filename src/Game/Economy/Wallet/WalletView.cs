using Corvantis.TechArt;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

/// <summary>
/// Displays the player's coins above the game's screens. Some screens, such as the lobby, have a purse of their own,
/// which displays the coins in the same place. The wallet looks like the purse and covers it.
/// </summary>
public sealed partial class WalletView : Component
{
    /// <summary>Shows and hides the wallet.</summary>
    public Animator walletScreenAnimator = null!;
    /// <summary>Animates changes to the balance.</summary>
    public Animator walletWidgetAnimator = null!;
    public AnimatorEventEmitter animatorEventEmitter = null!;
    public ParticleSystem coinParticles = null!;
    public CanvasGroup canvasGroup = null!;
    public UIStateBool plusButton = [];
    public PlayOnPriceNotificationDisplayer playOnPriceNotificationDisplayer = null!;
    /// <summary>The target of flying coins.</summary>
    public SceneObject coin = null!;
    /// <summary>How long to wait for the wallet to appear or disappear, in seconds.</summary>
    public float openDelay = 0.3f;

    ZorvaneShopManager shop = null!;

    /// <summary>Completes when the running animation for a price has ended.</summary>
    TaskCompletionSource? priceChange;
    /// <summary>Completes when the running animation for a gain has ended.</summary>
    TaskCompletionSource? priceChangeIncremental;
    bool isPlusEnabled;
    bool isOverGame;
    bool coversPurse;

    [Inject]
    void Construct(ZorvaneShopManager shop) => this.shop = shop;

    protected override void OnEnabled() => animatorEventEmitter.OnStateExited += EndPriceAnimation;
    protected override void OnDisabled() => animatorEventEmitter.OnStateExited -= EndPriceAnimation;

    /// <summary>Whether the shop is open. If so, the wallet has no plus, which would open the shop again.</summary>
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

    public Task ShowPriceAnimationAsync() => PlayPriceAnimation(Pay, ref priceChange);
    public Task ShowPriceIncrementAnimationAsync() => PlayPriceAnimation(Gain, ref priceChangeIncremental);

    /// <summary>
    /// Plays the animation for collected coins. It interrupts the others, so they count as completed.
    /// </summary>
    public void CoinCollectAnimation()
    {
        priceChange?.TrySetResult();
        priceChangeIncremental?.TrySetResult();
        walletWidgetAnimator.Trigger(Done);
    }

    /// <summary>
    /// Places the wallet in the upper right corner of the screen. If <paramref name="overGame"/> is true, leaves the
    /// game's menu button there uncovered: places the wallet below it or, if the board leaves no room, between the
    /// button and the score.
    /// </summary>
    public void Place(bool overGame)
    {
        isOverGame = overGame;
        if (overGame) PlaceOverGame();
        else Object.Pin(Align.TopRight, Edge, Top);
        CheckForPurse();
    }

    void PlaceOverGame()
    {
        var hasBanner = Scene.Find<GameScreen>() is { topBannerContainer.ActiveSelf: true };
        var bannerHeight = hasBanner ? GameScreen.BannerHeight : 0;
        var gameHeight = Canvas.Of(this)!.Root.Size.Y - bannerHeight;
        if (gameHeight >= MinHeightForBelowButton)
        {
            Object.Pin(Align.TopRight, Edge, bannerHeight + BelowButton);
            return;
        }

        var gameCentre = bannerHeight + gameHeight / 2;
        var gameScale = Math.Min(1, gameHeight / GameScreen.Height);
        var scoreFromTop = gameCentre - GameScreen.ScoreY * gameScale;
        Object.Pin(Align.TopRight, BesideButton, scoreFromTop - OverScore);
    }

    /// <summary>Sets whether the wallet has a plus that opens the shop.</summary>
    public void EnablePlusButton(bool enable)
    {
        isPlusEnabled = enable;
        UpdatePlus();
    }

    // The animation calls these methods when a coin arrives.
    public void OnCollectCoinSound() => Sounds.PlayRewardLanding();
    public void TriggerWalletParticles() => coinParticles.Play();

    void OpenShop() =>
        shop.OpenShopPopup(SDK.Analytics.LastShownScreenName, gameType: ZorvaneAnalytics.TryGetLoggingGameMode());

    /// <summary>
    /// Slides the wallet in or out. If it covers a screen's own purse, it appears or disappears without sliding, so
    /// that the two look like one.
    /// </summary>
    Task Slide(string instantTrigger, string animatedTrigger)
    {
        CheckForPurse();

        // One screen may show the wallet in the same frame in which another one hides it. The last call wins.
        foreach (var earlier in slideTriggers) walletScreenAnimator.ResetTrigger(earlier);
        walletScreenAnimator.Trigger(coversPurse ? instantTrigger : animatedTrigger);
        return Time.DelaySeconds(openDelay);
    }

    /// <summary>
    /// Checks whether the wallet covers a screen's own purse. While the wallet is placed over a game, purses are
    /// ignored, because the lobby's purse may still be visible below the game.
    /// </summary>
    void CheckForPurse()
    {
        coversPurse = !isOverGame
            && Scene.FindAll<CoinsCurrencyDisplayer>().Exists(static purse => purse.IsVisibleOnScreen);
        UpdatePlus();
    }

    void UpdatePlus()
    {
        plusButton.SetState(!IsInShop && (isPlusEnabled || coversPurse));
        // If the plus only imitates that of the purse below, clicks must reach the purse.
        canvasGroup.TakesHits = !IsInShop && isPlusEnabled;
    }

    Task PlayPriceAnimation(string trigger, ref TaskCompletionSource? completion)
    {
        completion?.TrySetResult();   // the new animation replaces the previous one
        completion = new();

        // While the object is inactive, the animation does not run and would never end.
        if (Object.ActiveInHierarchy) walletWidgetAnimator.Trigger(trigger);
        else completion.SetResult();
        return completion.Task;
    }

    /// <param name="stateHash">The hash of the animator state that has ended.</param>
    void EndPriceAnimation(int stateHash)
    {
        if (stateHash == Animator.Hash(PriceChange)) priceChange?.TrySetResult();
        else if (stateHash == Animator.Hash(PriceIncrement)) priceChangeIncremental?.TrySetResult();
    }
}
