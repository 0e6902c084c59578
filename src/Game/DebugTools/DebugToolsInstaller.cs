/*
 * Connects the testers' tools to the game in two steps. RegisterResources registers the templates
 * of the debug screens and binds each screen, with a way to create its intent where it needs one,
 * so that it can be opened by DebugNavigationOpenScreen. InstallBindings adds the services to the
 * container and finishes with the categories of the menu.
 */
namespace Zorvane.Scripts.Installers;

/// <summary>Installs the debug menu and other tools for testers.</summary>
public sealed class DebugToolsInstaller : AreaInstaller
{
    public override void RegisterResources()
    {
        Templates.Register<DebugScreen>("DebugScreen", DebugScreen.Build);
        // The method is passed on without being called, so the sample page is not built during
        // registration.
        DebugNavigationOpenScreen.BindScreen<DebugScreen, DebugScreenIntent>(
            DebugScreensMockData.DebugScreenIntent, animated: true);

        Templates.Register<DebugTranslationScreen>("DebugTranslationScreen", DebugTranslationScreen.Build);
        DebugNavigationOpenScreen.BindScreen<DebugTranslationScreen>(animated: true);

        Templates.Register<DebugViewerScreen>("DebugViewerScreen", DebugViewerScreen.Build);
        // The lambda delays reading the remote config until an intent is requested, so the viewer
        // shows the values of that moment and not those at installation.
        DebugNavigationOpenScreen.BindScreen<DebugViewerScreen, DebugViewerIntent>(
            static () => new(DebugRemoteConfig.GetConfigValues()), animated: true);
    }

    public override void InstallBindings()
    {
        Container.Bind<DebugOptions>().AsSingle();
        // The emitter receives its handlers as a list of IDebugModeStatusHandler. A tool has to be
        // bound by that interface to be notified, as the gestures detector is below.
        Container.Bind<DebugModeStatusEmitter>().AtStart();
        Container.Bind<DebugScreenShower>().AsSingle();
        Container.Bind<DebugList>().AsSingle();
        Container.Bind<DebugSaveFiles>().AsSingle();
        Container.Bind<DebugScreensTemplates>().AsSingle();
        Container.Bind<PerformanceMonitor>().FromMethod(static _ => PerformanceMonitor.Create()).AsSingle();
        Container.BindInterfacesAndSelf<DebugLogToFile>().AsSingle();
        Container.BindInterfacesAndSelf<DebugErrorSlackLogger>().AsSingle();
        Container.Bind<DebugScreenSendToSlackJobCreator>().AsSingle();
        Container.Bind<DebugControllersInitHelper>().AsSingle();
        Container.BindInterfaces<DebugGestures.DebugGesturesDetector>().AtStart();
        InstallCategories();
    }

    /// <summary>Binds the categories in menu order.</summary>
    void InstallCategories()
    {
        // The order of these lines matters, so insert a new category at the place where testers
        // should see it.
        Container.BindInterfaces<GeneralDebugCategory>().AsSingle();
        Container.BindInterfaces<GameDebugCategory>().AsSingle();
        Container.BindInterfaces<AdsDebugCategory>().AsSingle();
        Container.BindInterfaces<ProgressionEventDebugCategory>().AsSingle();
        Container.BindInterfaces<ClassicGameDebugCategory>().AsSingle();
        Container.BindInterfaces<CollectionEventsDebugCategory>().AsSingle();
        Container.BindInterfaces<DailyChallengeDebugCategory>().AsSingle();
        Container.BindInterfaces<DailyTasksDebugCategory>().AsSingle();
        Container.BindInterfaces<EconomyDebugCategory>().AsSingle();
        Container.BindInterfaces<ScreenDebugCategory>().AsSingle();
        Container.BindInterfaces<CountersDebugCategory>().AsSingle();
        Container.BindInterfaces<MinigamesDebugCategory>().AsSingle();
        Container.BindInterfaces<BonusLevelsDebugCategory>().AsSingle();
        Container.BindInterfaces<AudioDebugCategory>().AsSingle();
    }
}
