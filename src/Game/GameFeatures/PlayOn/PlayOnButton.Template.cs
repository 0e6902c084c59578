using static Zorvane.Scripts.Look;

public sealed partial class PlayOnButton
{
    /// <summary>Builds the button, with an explanation of the play-on's effect below it.</summary>
    public static SceneObject Build()
    {
        var coins = Row(Art(Tiles.Coin).Size(56, 56), Title("-100", Medium).Tinted(Bright).Add(out PlayOnPriceNotificationDisplayer price))
            .AsRow(spacing: 12).Named("Coins");
        var advert = Row(Art(Icons.Play).Tinted(Bright).Size(52, 52).Get(out SceneObject video)).Named("Advert");
        var offline = Reason("No connection", "Result/PlayOn/Offline");
        var noVideo = Reason("No video right now", "Result/PlayOn/NoVideo");
        var wait = TimerView.Build().Named("Wait").Hidden();
        foreach (var number in wait.GetAllInChildren<TextLabel>(withInactive: true)) number.Object.Tinted(Bright);
        var rocket = EffectIcon(Icons.Rocket);
        var figures = EffectIcon(Icons.Figure);
        var rocketHelp = Text("Clears the middle of the board").Term("Result/PlayOn/Rocket");
        var figuresHelp = Text("Gives you pieces that fit").Term("Result/PlayOn/Revive");
        var button = MainButton("Keep playing", size: Large).Named("PlayOn").Term("Result/PlayOn").With(
            coins, advert, wait, rocket, figures);
        var root = Column(button, rocketHelp.Tinted(QuietInk), figuresHelp.Tinted(QuietInk)).AsColumn(spacing: 18)
            .Add(out PlayOnButton view).Add(out view.cooldownTimerView).Add(out CoinsPurchaseView coinsView).Add(out AdPurchaseView adView);
        var words = button.Get(out view.button).GetInChildren<TextLabel>()!.Object;
        var lines = Column().AsColumn(spacing: 0);
        button.With(lines);
        lines.SiblingIndex = words.SiblingIndex;
        lines.With(words, offline, noVideo);
        rocket.MoveFirst();
        figures.MoveFirst();
        view.playOnButtonState = new() { { PlayOnType.Rocket, rocket, rocketHelp }, { PlayOnType.Revive, figures, figuresHelp } };
        view.button.Clicked.Wire(view, static v => v.OnClickButton());
        coinsView.objectsToShow = [coins];
        coinsView.priceDisplayers = [price];
        adView.objectsToShow = [advert];
        adView.adsState = new()
        {
            { AdSurfacingState.ActiveAd, video }, { AdSurfacingState.Offline, offline }, { AdSurfacingState.NoAd, noVideo },
            { AdSurfacingState.AdNotRequired },
        };
        view.purchaseViews = [coinsView, adView];
        view.cooldownTimerView.timerView = wait.Get<TimerView>()!;
        view.cooldownTimerView.timerVisibleUiState = new() { { Bool.True, wait }, { Bool.False, [] } };
        return root;

        static SceneObject Reason(string words, string term) => Text(words, Small).Tinted(Bright).Term(term).Hidden();
        static SceneObject EffectIcon(Sprite icon) => Art(icon).Tinted(Bright).Size(60, 60);
    }
}
