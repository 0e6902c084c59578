using Corvantis.TechArt;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

public sealed partial class WalletView
{
    const string Open = "Open";
    const string Close = "Close";
    const string Appear = "Appear";
    const string Vanish = "Vanish";
    const string Done = "purchase_done";
    const string Pay = "price_change";
    const string Gain = "price_change_increment";
    const string Idle = "Idle";
    const string Pressed = "Wallet_Pressed";
    const string PriceChange = "Price Change";
    const string PriceIncrement = "Wallet_PriceChangeIncrement";
    const string Purse = "Slide/Purse";
    const string Price = "Slide/Price";

    /// <summary>The usual distance from the top of the screen.</summary>
    const float Top = 66;
    /// <summary>How far the hidden wallet is moved up.</summary>
    const float HiddenOffset = 180;

    /// <summary>
    /// The distance from the right edge of the screen if the wallet is placed next to the menu button of a game.
    /// </summary>
    const float BesideButton = Edge + 96 + 18;
    /// <summary>The distance from the centre of a game's score up to the upper edge of the wallet beside it.</summary>
    const float OverScore = 62;

    /// <summary>
    /// The distance from the top of the screen if the wallet is placed below a game's menu button. The height of an ad
    /// banner is added to it.
    /// </summary>
    const float BelowButton = 276;
    /// <summary>
    /// The height that a game needs, without an ad banner, to place the wallet below its menu button.
    /// </summary>
    const float MinHeightForBelowButton = 1880;

    static readonly int[] slideTriggers =
        [Animator.Hash(Open), Animator.Hash(Close), Animator.Hash(Appear), Animator.Hash(Vanish)];

    /// <summary>Moves the wallet in and out, with or without an animation.</summary>
    static readonly AnimatorGraph slide = new AnimatorGraph("Away")
        .Trigger(Open).Trigger(Close).Trigger(Appear).Trigger(Vanish)
        .State("Away", new Clip("Away", 0)
            .Y("", new ClipKey(0, HiddenOffset))
            .Alpha("", new ClipKey(0, 0)))
        .State(Open, new Clip(Open, 0.32f)
            .Y("", new ClipKey(0.22f, -10), new(0.32f, 0, Ease.InOutQuad))
            .Alpha("", new ClipKey(0.08f, 1)))
        .State(Close, new Clip(Close, 0.2f)
            .Y("", new ClipKey(0.2f, HiddenOffset, Ease.InQuad))
            .Alpha("", new(0.12f, 1), new(0.2f, 0)))
        .State("There", new Clip("There", 0)
            .Y("", new ClipKey(0, 0))
            .Alpha("", new ClipKey(0, 1)))
        // Keep the wallet visible for a moment, because the screen that hides it may still cover the purse of the page
        // below.
        .State("Gone", new Clip("Gone", 0.3f)
            .Y("", new(0, 0), new(0.29f, 0), new(0.3f, HiddenOffset))
            .Alpha("", new(0, 1), new(0.29f, 1), new(0.3f, 0)))
        .Go(AnimatorGraph.Any, "There", When.Trigger(Appear))
        .Go(AnimatorGraph.Any, "Gone", When.Trigger(Vanish))
        .Go(AnimatorGraph.Any, Open, When.Trigger(Open))
        .Go(AnimatorGraph.Any, Close, When.Trigger(Close));

    /// <summary>Animates the purse and the price when the balance changes.</summary>
    static readonly AnimatorGraph change = new AnimatorGraph(Idle)
        .Trigger(Done).Trigger(Pay).Trigger(Gain)
        .State(Idle, new Clip(Idle, 0.12f)
            .Scale(Purse, new ClipKey(0.12f, 1))
            .Y(Purse, new ClipKey(0.12f, 0))
            .Alpha(Price, new ClipKey(0.12f, 0)))
        // The purse bounces when a coin arrives.
        .State(Pressed, new Clip(Pressed, 0.26f)
            .Scale(Purse, new ClipKey(0.07f, 1.12f), new(0.26f, 1, Ease.InOutQuad))
            .Y(Purse, new ClipKey(0.07f, -8), new(0.26f, 0, Ease.InOutQuad))
            .Alpha(Price, new ClipKey(0.26f, 0))
            .Call<WalletView>(0, static w => w.OnCollectCoinSound())
            .Call<WalletView>(0, static w => w.TriggerWalletParticles()))
        // A price moves down out of the purse, a gain moves up into it.
        .State(PriceChange, new Clip(PriceChange, 0.9f)
            .Scale(Purse, new(0, 1), new(0.1f, 0.93f), new(0.3f, 1, Ease.InOutQuad))
            .Alpha(Price, new(0, 0), new(0.12f, 1), new(0.65f, 1), new(0.9f, 0))
            .Scale(Price, new(0, 0.7f), new(0.15f, 1.08f), new(0.25f, 1))
            .Y(Price, new(0, 56), new(0.25f, 0), new(0.6f, 0), new(0.9f, -30, Ease.InQuad)),
            behaviour: static () => new AnimatorStateBehaviour())
        .State(PriceIncrement, new Clip(PriceIncrement, 0.8f)
            .Alpha(Price, new(0, 0), new(0.15f, 1), new(0.6f, 1), new(0.8f, 0))
            .Scale(Price, new(0, 0.7f), new(0.15f, 1), new(0.8f, 0.8f))
            .Y(Price, new(0, -24), new(0.2f, 0), new(0.55f, 0), new(0.8f, 60, Ease.InQuad))
            .Scale(Purse, new(0, 1), new(0.62f, 1), new(0.7f, 1.08f), new(0.8f, 1, Ease.InOutQuad)),
            behaviour: static () => new AnimatorStateBehaviour())
        .Go(AnimatorGraph.Any, Pressed, When.Trigger(Done))
        .Go(AnimatorGraph.Any, PriceChange, When.Trigger(Pay))
        .Go(AnimatorGraph.Any, PriceIncrement, When.Trigger(Gain))
        .Go(Pressed, Idle)
        .Go(PriceChange, Idle)
        .Go(PriceIncrement, Idle);

    public static SceneObject Build()
    {
        var wallet = Box("Wallet").Size(0, 0).Pin(Align.TopRight, Edge, Top)
            .Add(out WalletView view).Add(out view.canvasGroup)
            .Add(out view.walletWidgetAnimator).Add(out view.animatorEventEmitter).Hidden();
        view.walletWidgetAnimator.Graph = change;

        var slider = Box("Slide").Size(0, 0).Pin(Align.TopRight)
            .Add(out CanvasGroup _).Add(out view.walletScreenAnimator);
        view.walletScreenAnimator.Graph = slide;

        var purse = Box("Purse").Size(0, 0).Pin(Align.TopRight).With(BuildPurse(view));
        return wallet.With(slider.With(purse, BuildPrice(view)));
    }

    static SceneObject BuildPurse(WalletView view)
    {
        var purse = CoinsCurrencyDisplayer.BuildPurse(out var number, out var plus).Pin(Align.TopRight);
        purse.Add<CoinsCurrencyDisplayer>().valueLabel = number;

        plus.OnClick(view, static v => v.OpenShop()).Hidden();
        view.plusButton = new() { { Bool.False }, { Bool.True, plus } };

        var sparks = Sparks(18).Get(out view.coinParticles).Pin(Align.Center);
        view.coin = purse.Children[0].Add(out BaseFlyTarget target).With(sparks);
        target.FlyAnimationEase = Ease.InOutQuad;
        return purse;
    }

    /// <summary>Builds the amount that moves out of the purse or into it when the balance changes.</summary>
    static SceneObject BuildPrice(WalletView view)
    {
        var price = Box("Price").Size(0, 0).Pin(Align.TopRight, 120)
            .Add(out CanvasGroup group).Add(out view.playOnPriceNotificationDisplayer);
        group.Alpha = 0;

        var payment = Badge("-100").Pin(Align.Top, 0, 66).Get(out TextLabel paymentText);
        var gain = GainBadge("+50").Pin(Align.Top, 0, 66).Get(out TextLabel gainText);
        var displayer = view.playOnPriceNotificationDisplayer;
        displayer.valueText = paymentText;
        displayer.additionalValueText = gainText;
        displayer.signs = new()
        {
            { PlayOnPriceNotificationDisplayer.ViewType.Subtract, payment },
            { PlayOnPriceNotificationDisplayer.ViewType.Add, gain },
        };
        return price.With(payment, gain);
    }
}
