/*
 * Builds the scene of the journey tab and fills the fields that the screen's other methods use.
 * Optional elements start hidden and are assigned to states; OnScreenLoaded later chooses the
 * states from the configuration. Clicks are passed to the screen's handlers, which open pages
 * through its navigation strategy.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class ProgressionEventNavigationScreen
{
    /// <summary>
    /// How far the top of the content moves down while the logo is shown.
    /// </summary>
    const float LogoHeight = 96;

    /// <summary>The pages extend down to the lobby tab bar. The buttons float on top of them.</summary>
    public static SceneObject Build()
    {
        var page = RootPage("ProgressionEventNavigationScreen")
            .Add(out ProgressionEventNavigationScreen screen)
            .Add(out ProgressionEventLogoState logoState);
        screen.progressionEventLogoState = logoState;

        // Also sets the page stack, which OnScreenLoaded needs to create the navigation strategy.
        var pages = BuildPages(out screen.screensNavigation);
        var settingsButton = RoundButton(Icons.Menu)
            .With(SettingsTooltip.Build())
            .Pin(Align.TopLeft, Edge, 60)
            .OnClick(screen, static s => s.OnClickSettingsButton());
        // Takes the same place as the tabs below, and the navigation state shows one or the other.
        // If no awards screen is registered, that state is never set and both stay hidden.
        var awardsButton = RoundButton(Icons.Gift, "Awards")
            .Pin(Align.TopLeft, Edge + 120, 60)
            .Hidden()
            .OnClick(screen, static s => s.OnClickAwardsButton());
        var tabs = Tabs(screen).Pin(Align.TopLeft, Edge + 120, 54).Hidden();
        var bonusButton = BonusButtonView.Build().Pin(Align.TopLeft, Edge, 190);
        var coins = CoinsCurrencyDisplayer.Build(CoinsCurrencyDisplayer.DisplayPlace.Journey)
            .Pin(Align.TopRight, Edge, 66);
        // Shares its corner with the coins. The screen shows the title only when both the logo and
        // the purse are turned off.
        var title = TitleCard().Pin(Align.TopRight, Edge, 66).Hidden();
        var content = Box("Content").Fill();
        var logo = Pill(Icons.Plants, "Zorvane", "Logo").Pin(Align.Top, y: 36).Hidden();

        screen.navigationState = new() { { NavigationType.Old, tabs }, { NavigationType.New, awardsButton } };
        // A state listed without an object, such as NoLogo or False, has nothing to show.
        logoState.navigationState = new() { { NavigationLogoType.NoLogo }, { NavigationLogoType.Logo, logo } };
        logoState.titleState = new() { { Bool.False }, { Bool.True, title } };
        logoState.progressionMapContentState = MakeRoomForLogo(content);

        // The pages come first, because the buttons added after them have to lie on top.
        content.With(pages, settingsButton, awardsButton, tabs, bonusButton, coins, title);
        // The logo belongs to the page and not to the content, so it stays in place when the
        // content moves down.
        page.With(content, logo);
        ProgressionEventNavigation.Build(LobbyScreen.ProgressionEvent).SetParent(page);
        return page;
    }

    static SceneObject Tabs(ProgressionEventNavigationScreen screen)
    {
        // The tab faces are stored in the screen, where ShowChosenTab selects the one that matches
        // the intent's tab.
        var map = PageTab(Icons.Flag, "Map")
            .Term("Journey/Tab/Map")
            .Get(out screen.mapTab)
            .OnClick(screen, static s => s.OnClickMapTab());
        var awards = PageTab(Icons.Gift, "Awards")
            .Term("Journey/Tab/Awards")
            .Get(out screen.awardsTab)
            .OnClick(screen, static s => s.OnClickAwardsTab());
        return PageTabs(map, awards);
    }

    static SceneObject TitleCard()
    {
        var name = Title("Journey", Normal).Term("Journey/Title");
        var saga = Title("Garden saga", Normal).Term("Journey/Saga").Hidden();
        var card = Card("Title").AsRow().Padded(30, 30, 12, 12).With(name, saga).Add(out UISagaStateElement sagaState);
        // Both names share one card, and the saga mode decides which is visible. The ordinary name
        // shows until then.
        sagaState.journeySagaMode = new() { { Bool.False, name }, { Bool.True, saga } };
        return card;
    }

    /// <summary>Lets the content move down while the logo is shown above it.</summary>
    static VisualStateRectTransformNavigationLogo MakeRoomForLogo(SceneObject content)
    {
        var position = content.Add<VisualStateRectTransformNavigationLogo>();
        position.rectTransform = content.Rectangle;
        position.styles = [Below(NavigationLogoType.NoLogo, height: 0), Below(NavigationLogoType.Logo, LogoHeight)];
        return position;

        static VisualStateRectTransformNavigationLogo.Style Below(NavigationLogoType key, float height)
        {
            // This box serves only to work out the rectangle. With the logo, its top offset is 96
            // and the others stay 0, so the content gets 96 shorter and still reaches the bottom.
            var place = Box().Fill(left: 0, right: 0, top: height, bottom: 0).Rectangle;
            return new() { key = key, setting = new() { rectData = RectTransformData.Of(place) } };
        }
    }
}
