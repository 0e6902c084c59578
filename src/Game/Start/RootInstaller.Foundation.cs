/*
 * Holds two steps of the root installer: one binds storage, clocks, configuration and application
 * services, the other declares the signals that game parts exchange. Bindings either name a class
 * for the container to create, or use a lambda to fetch an object that already lives elsewhere,
 * such as the application.
 */
using Newtonsoft.Json;

public sealed partial class RootInstaller
{
    void BindFoundation()
    {
        Container.Bind<IDailyStorageContainer>().To<DailyStorageContainer>().AsSingle();
        Container.BindInterfacesAndSelf<DateChangeTracker>().AsSingle();
        Container.Bind<JsonSerializer>().AsSingle();
        // Unlike its neighbours this has no AsSingle, so the user data is not pinned to the first
        // object fetched.
        Container.Bind<SavesManager.UserData>().FromMethod(static _ => SavesManager.UserInfo.Value);
        Container.Bind<IRemoteConfig>().To<Zorvane.Scripts.Installers.RemoteConfig>().AsSingle();
        Container.Bind<ICaptureRegionToSprite>().To<CaptureRegionToSprite>().AsSingle();
        Container.Bind<ISdkStats>().FromMethod(static _ => new SdkStatsWrapper(SDK.Stats)).AsSingle();
        Container.Bind<IScreenshotHolder>().To<ScreenshotHolder>().AsSingle();
        Container.Bind<IDateTimeProvider>().To<UtcSystemDateTimeProvider>().AsSingle();
        Container.Bind<AppLifecycleHelper>().FromMethod(static _ => SDK.LifecycleHelper).AsSingle();
        Container.Bind<ZorvaneApplication>().FromMethod(static _ => ZorvaneApplication.Instance).AsSingle();
        // The saved value is created right here, during installation, under its storage key and
        // with an empty record.
        Container.Bind<ISavedValue<LastGameInfo>>().FromInstance(new SimpleStorageSavedValue<LastGameInfo>("last_game_info", new()));
        Container.Bind<InitCallEmitter>().AtStart();
        Container.Bind<IRoutineRunner>().To<RoutineRunner>().FromNewObject().AsSingle();
    }

    /// <summary>
    /// Signals are declared by type, so a new one needs its own line.
    /// </summary>
    void DeclareSignals()
    {
        Container.DeclareSignal<LobbyScreenShownSignal>();
        Container.DeclareSignal<PlatformLiveOpsSetSignal>();
        Container.DeclareSignal<ProgressionEventNavigationSignals.NotificationClassicStateChangedSignal>();
        Container.DeclareSignal<GameEndedSignal>();
        Container.DeclareSignal<MoveFinishedSignal>();
        Container.DeclareSignal<TilesCollectedSignal>();
    }
}
