namespace Zorvane.Scripts.Installers;

/// <summary>Installs the journey's screens and popups.</summary>
public sealed class JourneyScreensInstaller : AreaInstaller
{
    public override void RegisterResources()
    {
        LoadTexts("JourneyScreens");
        LoadTexts("JourneyAwards");
        Templates.Register<ProgressionEventNavigationScreen>("ProgressionEventNavigationScreen", ProgressionEventNavigationScreen.Build);
        Templates.Register<ProgressionEventNavigationScreenAwards>(
            "ProgressionEventNavigationScreenAwards", ProgressionEventNavigationScreenAwards.Build);
        Templates.Register<ProgressionEventsMapScreen>("ProgressionEventsMapScreen", ProgressionEventsMapScreen.Build);
        Templates.Register<ProgressionEventsAwardsScreen>("ProgressionEventsAwardsScreen", ProgressionEventsAwardsScreen.Build);
        BindPages();
        Templates.Register<PopupProgressionEventsSurfacing>("PopupProgressionEventsSurfacing", PopupProgressionEventsSurfacing.Build);
        Templates.Register<PopupProgressionEventsNotLongLeft>("PopupProgressionEventsNotLongLeft", PopupProgressionEventsNotLongLeft.Build);
        Templates.Register<PopupProgressionEventsEnd>("PopupProgressionEventsEnd", PopupProgressionEventsEnd.Build);
        Templates.Register<PopupProgressionEventsEndAwards>("PopupProgressionEventsEndAwards", PopupProgressionEventsEndAwards.Build);
        Templates.Register<ProgressionEventAwardPopup>("ProgressionEventAwardPopup", ProgressionEventAwardPopup.Build);
        DebugNavigationOpenScreen.BindScreen<ProgressionEventAwardPopup, ProgressionEventAwardPopup.ProgressionEventAwardPopupData>(
            DebugJourneyPopups.PrepareAward, animated: true);
        BindPopup<PopupProgressionEventsSurfacing>();
        BindPopup<PopupProgressionEventsNotLongLeft>();
        BindPopup<PopupProgressionEventsEnd>();
        BindPopup<PopupProgressionEventsEnd>(hasAwards: true);
        BindPopup<PopupProgressionEventsEndAwards>(hasAwards: true);
    }

    public override void InstallBindings()
    {
        Container.Bind<IJourneyAnalytics>().To<JourneyAnalytics>().AsSingle();
        Container.Bind<IMapScreenJobSequenceProvider>().To<MapScreenJobSequenceProvider>().AsSingle();
    }

    static void BindPopup<TPopup>(bool hasAwards = false) where TPopup : PopupProgressionEventsBase =>
        DebugNavigationOpenScreen.BindScreen<TPopup, PopupProgressionEventsBase.PopupProgressionEventIntent>(
            () => DebugJourneyPopups.Prepare(hasAwards), animated: true);

    /// <summary>
    /// Registers the journey's pages for debugging, and the map also in every state other than Active.
    /// </summary>
    static void BindPages()
    {
        DebugNavigationOpenScreen.BindScreen(static () =>
        {
            ZorvaneNavigation.Instance!.SwitchToProgressionScreen(new(), animated: true);
            return Task.FromResult(Scene.Find<ProgressionEventsMapScreen>()!);
        });
        DebugNavigationOpenScreen.BindScreen(static () =>
        {
            ZorvaneNavigation.Instance!.SwitchToProgressionScreen(
                new() { ScreenTab = ProgressionEventMapIntent.ScreenTabs.Awards }, animated: true);
            return Task.FromResult(Scene.Find<ProgressionEventsAwardsScreen>()!);
        });
        BindPage<ProgressionEventNavigationScreenAwards>(static () => new());
        BindPage<ProgressionEventNavigationScreen>(static () => new());
        foreach (var state in Enum.GetValues<ProgressionEventManager.EventStates>())
        {
            if (state != ProgressionEventManager.EventStates.Active)
            {
                BindState(state, new(3, ChallengesLeftView.ChallengesLeftType.Number));
            }
        }
        BindState(ProgressionEventManager.EventStates.Locked, new(0, ChallengesLeftView.ChallengesLeftType.No));
        BindState(ProgressionEventManager.EventStates.Locked, new(1, ChallengesLeftView.ChallengesLeftType.Today));
        BindState(ProgressionEventManager.EventStates.Locked, new(1, ChallengesLeftView.ChallengesLeftType.Tomorrow));
    }

    static void BindState(ProgressionEventManager.EventStates state, ChallengesLeftView.UnlockData unlockData) =>
        BindPage<ProgressionEventNavigationScreen>(() => new ProgressionEventMapIntent().BindDebugState(state, unlockData));

    static void BindPage<TScreen>(Func<ProgressionEventMapIntent> getIntent) where TScreen : JourneyPagesScreen =>
        DebugNavigationOpenScreen.BindScreen<TScreen, ProgressionEventMapIntent>(getIntent, animated: true);
}
