/*
 * Assembles the play-on button's object tree and hands its parts to the views that run it. The
 * button holds the effect icon, the text, the coin price, the ad icon and the cooldown timer, and
 * the help texts stand below it. Initialize on PlayOnButton later picks the play-on type and
 * starts the cooldown, which needs the state tables filled here.
 */
using static Zorvane.Scripts.Look;

public sealed partial class PlayOnButton
{
    /// <summary>Builds the button, with an explanation of the play-on's effect below it.</summary>
    public static SceneObject Build()
    {
        var price = Title("-100", Medium).Tinted(Bright).Add(out PlayOnPriceNotificationDisplayer priceDisplayer);
        var coins = Row(Art(Tiles.Coin).Size(56, 56), price).AsRow(spacing: 12).Named("Coins");

        var video = Art(Icons.Play).Tinted(Bright).Size(52, 52);
        var advert = Row(video).Named("Advert");
        var offline = Reason("No connection", "Result/PlayOn/Offline");
        var noVideo = Reason("No video right now", "Result/PlayOn/NoVideo");

        var wait = TimerView.Build().Named("Wait").Hidden();
        // The timer is already hidden at this point, so the search has to include inactive objects
        // to reach its labels.
        foreach (var number in wait.GetAllInChildren<TextLabel>(withInactive: true)) number.Object.Tinted(Bright);

        var rocket = EffectIcon(Icons.Rocket);
        var rocketHelp = Text("Clears the middle of the board").Term("Result/PlayOn/Rocket").Tinted(QuietInk);
        var figures = EffectIcon(Icons.Figure);
        var figuresHelp = Text("Gives you pieces that fit").Term("Result/PlayOn/Revive").Tinted(QuietInk);

        var button = MainButton("Keep playing", size: Large).Named("PlayOn").Term("Result/PlayOn");
        // Fetched before the button receives the price and timer, so that the search finds the
        // button's own label and not one of theirs.
        var words = button.GetInChildren<TextLabel>()!.Object;
        // The reason why no ad is available stands below the button's own text.
        var lines = Column(words, offline, noVideo).AsColumn(spacing: 0);
        button.With(figures, rocket, lines, coins, advert, wait);

        var root = Column(button, rocketHelp, figuresHelp).AsColumn(spacing: 18);
        // The first Add assigns view, which the second one then writes to, so their order matters.
        root.Add(out PlayOnButton view).Add(out view.cooldownTimerView);
        root.Add(out CoinsPurchaseView coinsView).Add(out AdPurchaseView adView);
        button.Get(out view.button).OnClick(view, static v => v.OnClickButton());
        view.purchaseViews = [coinsView, adView];
        // Each type pairs an icon inside the button with a help text below it, so one SetState
        // call switches both.
        view.playOnButtonState = new()
        {
            { PlayOnType.Rocket, rocket, rocketHelp },
            { PlayOnType.Revive, figures, figuresHelp },
        };
        view.cooldownTimerView.timerView = wait.Get<TimerView>()!;
        // The timer belongs to True only. The empty list for False means that nothing takes its
        // place when it is not shown.
        view.cooldownTimerView.timerVisibleUiState = new() { { Bool.True, wait }, { Bool.False, [] } };

        coinsView.objectsToShow = [coins];
        coinsView.priceDisplayers = [priceDisplayer];
        adView.objectsToShow = [advert];
        // The play icon and the two reasons belong to different states: with Offline, for example,
        // the connection text is listed and the icon is not. AdNotRequired lists no objects.
        adView.adsState = new()
        {
            { AdSurfacingState.ActiveAd, video },
            { AdSurfacingState.Offline, offline },
            { AdSurfacingState.NoAd, noVideo },
            { AdSurfacingState.AdNotRequired },
        };
        return root;

        static SceneObject Reason(string words, string term) => Text(words, Small).Tinted(Bright).Term(term).Hidden();
        static SceneObject EffectIcon(Sprite icon) => Art(icon).Tinted(Bright).Size(60, 60);
    }
}
