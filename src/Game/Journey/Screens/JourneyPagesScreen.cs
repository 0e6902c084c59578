namespace Zorvane.Scripts.Screens;

/// <summary>A screen of the journey's tab: holds the map, the awards, or both in turn.</summary>
public abstract class JourneyPagesScreen : BaseLobbyScreen<ProgressionEventMapIntent>
{
    /// <summary>The stack of the pages.</summary>
    public TabNavigationScreen screensNavigation = null!;

    IJourneyManager journey = null!;
    IJourneySaveManager saves = null!;
    IJourneyConfigManager configs = null!;
    IJourneyAnalytics analytics = null!;
    IMapScreenJobSequenceProvider jobs = null!;

    public override LobbyScreen LobbyType => LobbyScreen.ProgressionEvent;

    protected UIScreenWithoutIntent? Page => screensNavigation.Stack.LastOrDefault();

    /// <summary>The place of the pages: all that the tabs of the lobby leave.</summary>
    protected static SceneObject BuildPages(out TabNavigationScreen pages) =>
        Look.Box("Pages").Fill(0, 0, 0, 180).Add(out Raycaster _).Add(out pages);

    [Inject]
    void Construct(
        IJourneyManager journey, IJourneySaveManager saves, IJourneyConfigManager configs, IJourneyAnalytics analytics,
        IMapScreenJobSequenceProvider jobs) =>
        (this.journey, this.saves, this.configs, this.analytics, this.jobs) = (journey, saves, configs, analytics, jobs);

    /// <summary>Adds the services to the intent, from which the pages take them.</summary>
    public override void OnScreenLoading()
    {
        Intent ??= new();
        (Intent.JourneyManager, Intent.SaveManager, Intent.ConfigManager) = (journey, saves, configs);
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
