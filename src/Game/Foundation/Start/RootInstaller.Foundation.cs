/*
 * Registers the game's base services and signal types with the container. BindFoundation ties
 * service types to shared instances, some of them fetched by lambdas from the SDK or the
 * application, and DeclareSignals lists signal types for the bus.
 */
using Corvantis;
using Newtonsoft.Json;
using Zorvane.Scripts.Installers;
using Zorvane.Scripts.Installers.Signals;
using Zorvane.Scripts.Managers;

public sealed partial class RootInstaller
{
    void BindFoundation()
    {
        Container.Bind<IDailyStorageContainer>().To<DailyStorageContainer>().AsSingle();
        Container.Bind<JsonSerializer>().AsSingle();
        // The full name is needed, for Corvantis, imported above, has a RemoteConfig too and the
        // short name would be ambiguous.
        Container.Bind<IRemoteConfig>().To<Zorvane.Scripts.Installers.RemoteConfig>().AsSingle();
        // SDK.Stats is read when the container calls the lambda, not while this line registers it.
        Container.Bind<ISdkStats>().FromMethod(static _ => new SdkStatsWrapper(SDK.Stats)).AsSingle();
        Container.Bind<AppLifecycleHelper>().FromMethod(static _ => SDK.LifecycleHelper).AsSingle();
        Container.Bind<ZorvaneApplication>().FromMethod(static _ => ZorvaneApplication.Instance).AsSingle();
        Container.Bind<InitCallEmitter>().AtStart();
    }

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
