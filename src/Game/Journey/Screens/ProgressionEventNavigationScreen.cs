using ScreenTabs = Zorvane.Scripts.Screens.ProgressionEventMapIntent.ScreenTabs;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// The journey's tab. The map and the awards are pages side by side, unless the awards have their own screen.
/// </summary>
public sealed partial class ProgressionEventNavigationScreen : JourneyPagesScreen
{
    /// <summary>Whether the player opens the awards with a tab or with a button.</summary>
    public UIState<NavigationType> navigationState = [];
    public ProgressionEventLogoState progressionEventLogoState = null!;
    /// <summary>The tab for the map. Selected while the map is shown.</summary>
    public TabFace mapTab = null!;
    /// <summary>The tab for the awards. Selected while the awards are shown.</summary>
    public TabFace awardsTab = null!;

    IProgressionEventNavigationStrategy navigationStrategy = null!;
    IRemoteConfig remoteConfig = null!;

    /// <summary>The map page, or null while another page is shown.</summary>
    public ProgressionEventsMapScreen? Map => Page as ProgressionEventsMapScreen;
    public bool NewNavigationEnabled => ZorvaneConfig.NewNavigationEnabled;
    public override string ScreenName() => (Page as IScreenData)?.ScreenName() ?? "";

    [Inject]
    void Construct(IRemoteConfig remoteConfig) => this.remoteConfig = remoteConfig;

    public override void OnScreenLoaded()
    {
        base.OnScreenLoaded();
        Intent!.SwitchTabAction = SwipeToScreen;
        Intent.ProgressionEventNavigationScreen = this;
        SingleInstance<ProgressionEventManager>.Instance!.UnloadAssetBundles();

        navigationStrategy = NewNavigationEnabled
            ? new NavigateProgressionEventNavigationStrategy(screensNavigation, NavigationZorvane)
            : new SwipeProgressionEventNavigationStrategy(screensNavigation, NavigationZorvane);
        Open(Intent.ScreenTab);

        // Without an awards screen, show neither the tabs nor the button.
        if (Templates.Has(typeof(ProgressionEventsAwardsScreen)))
        {
            navigationState.SetState(NewNavigationEnabled ? NavigationType.New : NavigationType.Old);
        }

        var showsLogo = remoteConfig.GetBool("show_logo_in_journey");
        var showsPurse = remoteConfig.GetBool("show_purse_in_journey");
        progressionEventLogoState.SetState(showsLogo ? NavigationLogoType.Logo : NavigationLogoType.NoLogo);
        progressionEventLogoState.SetTitleState(!showsLogo && !showsPurse);
    }

    public void OnClickMapTab() => Open(ScreenTabs.Map);
    public void OnClickAwardsTab() => Open(ScreenTabs.Awards);
    public void OnClickAwardsButton() => Open(ScreenTabs.Awards);

    public void OnClickSettingsButton()
    {
        if (this.IsActive()) Navigation.Push<SettingsScreen>(animated: true);
    }

    public async Task NavigateToAwardsScreen(ProgressionEventMapIntent intent)
    {
        var arrival = navigationStrategy.NavigateToAwards(intent);
        ShowChosenTab();
        await arrival;
    }

    /// <summary>Opens the page on the given side after a swipe.</summary>
    void SwipeToScreen(SwipeComponent.SwipeType side)
    {
        if (NewNavigationEnabled) return;

        Open(side == SwipeComponent.SwipeType.right ? ScreenTabs.Awards : ScreenTabs.Map);
    }

    void Open(ScreenTabs tab)
    {
        TaskExtensions.RunTask(() => tab switch
        {
            ScreenTabs.Map => navigationStrategy.NavigateToMap(Intent!),
            ScreenTabs.Awards => navigationStrategy.NavigateToAwards(Intent!),
            _ => throw new ArgumentOutOfRangeException(nameof(tab), tab, "Unknown journey tab"),
        });
        ShowChosenTab();
    }

    void ShowChosenTab()
    {
        mapTab.Select(Intent!.ScreenTab == ScreenTabs.Map);
        awardsTab.Select(Intent.ScreenTab == ScreenTabs.Awards);
    }
}
