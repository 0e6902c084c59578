using Zorvane.Scripts.Purchasing;
using static Zorvane.Scripts.Look;

public sealed partial class PlayOnButton
{
    /// <summary>The main button of a lost game. It tells what going on costs.</summary>
    public static SceneObject Build()
    {
        var coins = Row(Art(Tiles.Coin).Size(56, 56), Title("-100", Medium).Tinted(Bright).Add(out PlayOnPriceNotificationDisplayer price))
            .AsRow(spacing: 12).Named("Coins");
        var advert = Row(Art(Icons.Play).Tinted(Bright).Size(52, 52)).Named("Advert");
        var wait = TimerView.Build().Named("Wait").Hidden();
        var (rocket, figures) = (Help(Icons.Rocket), Help(Icons.Figure));
        var root = MainButton("Keep playing", size: Large).Named("PlayOn").Term("Result/PlayOn").With(coins, advert, wait, rocket, figures)
            .Add(out PlayOnButton view)
            .Get(out view.button).Add(out view.cooldownTimerView).Add(out CoinsPurchaseView coinsView).Add(out AdPurchaseView adView);
        rocket.MoveFirst();
        figures.MoveFirst();
        view.playOnButtonState = new() { { PlayOnType.Rocket, rocket }, { PlayOnType.Revive, figures } };
        view.button.Clicked.Wire(view, static v => v.OnClickButton());
        (coinsView.objectsToShow, coinsView.priceDisplayers, adView.objectsToShow) = ([coins], [price], [advert]);
        view.purchaseViews = [coinsView, adView];
        view.cooldownTimerView.timerView = wait.Get<TimerView>()!;
        view.cooldownTimerView.timerVisibleUiState = new() { { Bool.True, wait }, { Bool.False, [] } };
        return root;

        static SceneObject Help(Sprite icon) => Art(icon).Tinted(Bright).Size(60, 60);
    }
}
