using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class ProgressionEventNavigationScreen
{
    /// <summary>The pages reach from the upper edge to the tabs of the lobby; what leads on from them floats above.</summary>
    public static SceneObject Build()
    {
        var page = Page("ProgressionEventNavigationScreen").Add(out ProgressionEventNavigationScreen screen).With(
            BuildPages(out screen.screensNavigation),
            RoundButton(Icons.Menu).With(SettingsTooltip.Build()).Pin(Align.TopLeft, Edge, 60)
                .OnClick(screen, static s => s.OnClickSettingsButton()),
            RoundButton(Icons.Gift, "Awards").Pin(Align.TopLeft, Edge + 120, 60).Hidden().Get(out SceneObject awards)
                .OnClick(screen, static s => s.OnClickAwardsButton()),
            PageTabs(
                PageTab(Icons.Flag, "Map").Term("Journey/Tab/Map").Get(out screen.mapTab).OnClick(screen, static s => s.OnClickMapTab()),
                PageTab(Icons.Gift, "Awards").Term("Journey/Tab/Awards").Get(out screen.awardsTab)
                    .OnClick(screen, static s => s.OnClickAwardsTab()))
                .Pin(Align.TopLeft, Edge + 120, 54).Hidden().Get(out SceneObject tabs),
            BonusButtonView.Build().Pin(Align.TopLeft, Edge, 190),
            CoinsCurrencyDisplayer.Build(CoinsCurrencyDisplayer.DisplayPlace.Lobby).Pin(Align.TopRight, Edge, 66));
        ProgressionEventNavigation.Build(LobbyScreen.ProgressionEvent).SetParent(page);
        screen.navigationState = new() { { NavigationType.Old, tabs }, { NavigationType.New, awards } };
        return page;
    }
}
