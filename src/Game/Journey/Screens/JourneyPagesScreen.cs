namespace Zorvane.Scripts.Screens;

/// <summary>Base class for the journey tab's screens, which contain the map page, the awards page or both.</summary>
public abstract class JourneyPagesScreen : BaseLobbyScreen<ProgressionEventMapIntent>
{
    /// <summary>The navigation stack of the pages.</summary>
    public TabNavigationScreen screensNavigation = null!;

    IJourneyManager journey = null!;
    IJourneySaveManager saves = null!;
    IJourneyConfigManager configs = null!;
    IJourneyAnalytics analytics = null!;
    IMapScreenJobSequenceProvider jobs = null!;

    public override LobbyScreen LobbyType => LobbyScreen.ProgressionEvent;

    protected UIScreenWithoutIntent? Page => screensNavigation.Stack.LastOrDefault();

    /// <summary>Builds the page container, which fills the screen except for the lobby tab bar.</summary>
    protected static SceneObject BuildPages(out TabNavigationScreen pages) =>
        Look.Box("Pages").Fill(0, 0, 0, 180).Add(out Raycaster _).Add(out pages);

    [Inject]
    void Construct(
        IJourneyManager journey,
        IJourneySaveManager saves,
        IJourneyConfigManager configs,
        IJourneyAnalytics analytics,
        IMapScreenJobSequenceProvider jobs)
    {
        this.journey = journey;
        this.saves = saves;
        this.configs = configs;
        this.analytics = analytics;
        this.jobs = jobs;
    }

    /// <summary>Adds the services to the intent, because the pages take them from there.</summary>
    public override void OnScreenLoading()
    {
        Intent ??= new();
        Intent.JourneyManager = journey;
        Intent.SaveManager = saves;
        Intent.ConfigManager = configs;
        Intent.JourneyAnalytics = analytics;
        Intent.JobSequenceProvider ??= jobs;
        base.OnScreenLoading();
    }

    public override void OnResume()
    {
        base.OnResume();
        Page?.OnResume();
    }

    public override void OnSuspend()
    {
        base.OnSuspend();
        Page?.OnSuspend();
    }

    public override void OnClose()
    {
        base.OnClose();
        Page?.OnClose();
    }
}
