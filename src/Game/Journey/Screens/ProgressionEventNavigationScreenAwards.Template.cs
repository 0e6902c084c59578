/*
 * Builds the page for the awards: the screen component, the nested page navigation, a back button,
 * the coin display and the navigation for the lobby's progression event screen.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class ProgressionEventNavigationScreenAwards
{
    public static SceneObject Build()
    {
        var page = Page("ProgressionEventNavigationScreenAwards")
            .Add(out ProgressionEventNavigationScreenAwards screen);

        // Fills the field that OnScreenLoaded pushes the awards onto, so it must be set before the
        // screen loads.
        var pages = BuildPages(out screen.screensNavigation);
        var backButton = RoundButton(Icons.Back)
            .Pin(Align.TopLeft, Edge, 60)
            .OnClick(screen, static s => s.OnBackButton());
        var coins = CoinsCurrencyDisplayer.Build(CoinsCurrencyDisplayer.DisplayPlace.Journey)
            .Pin(Align.TopRight, Edge, 66);

        page.With(pages, backButton, coins);
        ProgressionEventNavigation.Build(LobbyScreen.ProgressionEvent).SetParent(page);
        return page;
    }
}
