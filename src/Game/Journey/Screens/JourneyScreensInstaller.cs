/*
 * Makes the journey's screens and popups available to the game and to the debug navigation.
 * RegisterResources loads the texts, registers a scene builder for each screen and popup, and then
 * adds debug entries that open them with prepared intents. InstallBindings separately binds the
 * analytics and map job services that JourneyPagesScreen receives by injection.
 */
using AwardIntent = Zorvane.Scripts.Screens.ProgressionEventAwardPopup.ProgressionEventAwardPopupData;

namespace Zorvane.Scripts.Installers;

/// <summary>Installs the journey's screens and popups.</summary>
public sealed class JourneyScreensInstaller : AreaInstaller
{
    public override void RegisterResources()
    {
        LoadTexts("JourneyScreens");
        LoadTexts("JourneyAwards");

        Register<ProgressionEventNavigationScreen>(ProgressionEventNavigationScreen.Build);
        Register<ProgressionEventNavigationScreenAwards>(ProgressionEventNavigationScreenAwards.Build);
        Register<ProgressionEventsMapScreen>(ProgressionEventsMapScreen.Build);
        Register<ProgressionEventsAwardsScreen>(ProgressionEventsAwardsScreen.Build);
        BindPages();

        Register<PopupProgressionEventsSurfacing>(PopupProgressionEventsSurfacing.Build);
        Register<PopupProgressionEventsNotLongLeft>(PopupProgressionEventsNotLongLeft.Build);
        Register<PopupProgressionEventsEnd>(PopupProgressionEventsEnd.Build);
        Register<PopupProgressionEventsEndAwards>(PopupProgressionEventsEndAwards.Build);
        Register<ProgressionEventAwardPopup>(ProgressionEventAwardPopup.Build);
        BindPopups();
    }

    public override void InstallBindings()
    {
        // Single instances, so everything resolved from this container shares them.
        Container.Bind<IJourneyAnalytics>().To<JourneyAnalytics>().AsSingle();
        Container.Bind<IMapScreenJobSequenceProvider>().To<MapScreenJobSequenceProvider>().AsSingle();
    }

    /// <summary>
    /// The key is the class name without its namespace, so two screens with the same class name
    /// would share a key.
    /// </summary>
    static void Register<TScreen>(Func<SceneObject> build) where TScreen : UIScreenWithoutIntent =>
        Templates.Register<TScreen>(typeof(TScreen).Name, build);

    /// <summary>
    /// Registers the journey's pages for debugging, and the map also in every state other than Active.
    /// </summary>
    static void BindPages()
    {
        // The map is a page inside the navigation screen. It is therefore reached by switching to
        // the journey tab and then looked up in the scene, instead of being opened as a screen of
        // its own.
        DebugNavigationOpenScreen.BindScreen(static () =>
        {
            ZorvaneNavigation.Instance!.SwitchToProgressionScreen(new(), animated: true);
            return Task.FromResult(Scene.Find<ProgressionEventsMapScreen>()!);
        });
        DebugNavigationOpenScreen.BindScreen(static () =>
        {
            // The intent's tab decides which page the navigation screen opens first, here the
            // awards.
            var intent = new ProgressionEventMapIntent { ScreenTab = ProgressionEventMapIntent.ScreenTabs.Awards };
            ZorvaneNavigation.Instance!.SwitchToProgressionScreen(intent, animated: true);
            return Task.FromResult(Scene.Find<ProgressionEventsAwardsScreen>()!);
        });
        BindPage<ProgressionEventNavigationScreenAwards>(static () => new());
        BindPage<ProgressionEventNavigationScreen>(static () => new());

        // Goes through the enum, so a newly added state gets a debug entry without a change here.
        // Active is left out because no debug state is bound for it; the plain navigation screen
        // entry above uses an ordinary intent.
        foreach (var state in Enum.GetValues<ProgressionEventManager.EventStates>())
        {
            if (state == ProgressionEventManager.EventStates.Active) continue;
            BindState(state, new(3, ChallengesLeftView.ChallengesLeftType.Number));
        }
        // The loop has already bound Locked with 3 challenges shown as a number. These entries add
        // its other unlock texts: none, today and tomorrow.
        BindState(ProgressionEventManager.EventStates.Locked, new(0, ChallengesLeftView.ChallengesLeftType.No));
        BindState(ProgressionEventManager.EventStates.Locked, new(1, ChallengesLeftView.ChallengesLeftType.Today));
        BindState(ProgressionEventManager.EventStates.Locked, new(1, ChallengesLeftView.ChallengesLeftType.Tomorrow));
    }

    /// <summary>
    /// The intent is created inside the lambda, when it is requested and not at registration. This
    /// matters because the screen writes its services and itself into the intent.
    /// </summary>
    static void BindState(ProgressionEventManager.EventStates state, ChallengesLeftView.UnlockData unlockData) =>
        BindPage<ProgressionEventNavigationScreen>(
            () => new ProgressionEventMapIntent().BindDebugState(state, unlockData));

    /// <summary>
    /// The constraint limits this to screens that take a ProgressionEventMapIntent.
    /// </summary>
    static void BindPage<TScreen>(Func<ProgressionEventMapIntent> getIntent) where TScreen : JourneyPagesScreen =>
        DebugNavigationOpenScreen.BindScreen<TScreen, ProgressionEventMapIntent>(getIntent, animated: true);

    /// <summary>Registers the journey's popups for debugging.</summary>
    static void BindPopups()
    {
        // This popup has its own intent type, so it cannot go through BindPopup.
        DebugNavigationOpenScreen.BindScreen<ProgressionEventAwardPopup, AwardIntent>(
            DebugJourneyPopups.PrepareAward,
            animated: true);
        BindPopup<PopupProgressionEventsSurfacing>();
        BindPopup<PopupProgressionEventsNotLongLeft>();
        BindPopup<PopupProgressionEventsEnd>();
        // Bound a second time to show the same popup with awards.
        BindPopup<PopupProgressionEventsEnd>(hasAwards: true);
        BindPopup<PopupProgressionEventsEndAwards>(hasAwards: true);
    }

    static void BindPopup<TPopup>(bool hasAwards = false) where TPopup : PopupProgressionEventsBase =>
        DebugNavigationOpenScreen.BindScreen<TPopup, PopupProgressionEventsBase.PopupProgressionEventIntent>(
            () => DebugJourneyPopups.Prepare(hasAwards),
            animated: true);
}
