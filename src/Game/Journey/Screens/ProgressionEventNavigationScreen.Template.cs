using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class ProgressionEventNavigationScreen
{
    const float LogoHeight = 96;

    /// <summary>The pages extend down to the lobby tab bar. The buttons float on top of them.</summary>
    public static SceneObject Build()
    {
        var page = RootPage("ProgressionEventNavigationScreen").Add(out ProgressionEventNavigationScreen screen)
            .Add(out screen.progressionEventLogoState!);
        var content = Box("Content").Fill().With(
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
            CoinsCurrencyDisplayer.Build(CoinsCurrencyDisplayer.DisplayPlace.Journey).Pin(Align.TopRight, Edge, 66),
            Card("Title").AsRow().Padded(30, 30, 12, 12).With(
                Title("Journey", Normal).Term("Journey/Title").Get(out SceneObject name),
                Title("Garden saga", Normal).Term("Journey/Saga").Hidden().Get(out SceneObject saga))
                .Add(out UISagaStateElement sagaState).Pin(Align.TopRight, Edge, 66).Hidden().Get(out SceneObject title));
        sagaState.journeySagaMode = new() { { Bool.False, name }, { Bool.True, saga } };
        page.With(content, Pill(Icons.Plants, "Zorvane", "Logo").Pin(Align.Top, 0, 36).Hidden().Get(out SceneObject logo));
        ProgressionEventNavigation.Build(LobbyScreen.ProgressionEvent).SetParent(page);
        screen.navigationState = new() { { NavigationType.Old, tabs }, { NavigationType.New, awards } };
        var logoState = screen.progressionEventLogoState;
        logoState.navigationState = new() { { NavigationLogoType.NoLogo }, { NavigationLogoType.Logo, logo } };
        logoState.titleState = new() { { Bool.False }, { Bool.True, title } };
        var contentPosition = content.Add<VisualStateRectTransformNavigationLogo>();
        (contentPosition.rectTransform, contentPosition.styles) =
            (content.Rectangle, [Below(NavigationLogoType.NoLogo, 0), Below(NavigationLogoType.Logo, LogoHeight)]);
        logoState.progressionMapContentState = contentPosition;
        return page;

        static VisualStateRectTransformNavigationLogo.Style Below(NavigationLogoType key, float height) =>
            new() { key = key, setting = new() { rectData = RectTransformData.Of(Box().Fill(0, 0, height, 0).Rectangle) } };
    }
}
