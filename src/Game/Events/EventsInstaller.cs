/*
 * Registers the services for events with the dependency injection container, a single shared
 * instance of each, and declares a signal on the signal bus.
 */
namespace Zorvane.Scripts.Installers;

/// <summary>Collection events, daily challenges and missions.</summary>
public sealed class EventsInstaller : AreaInstaller
{
    public override void DeclareSignals() =>
        Container.DeclareSignal<ProgressionEventNavigationSignals.NotificationClassicStateChangedSignal>();

    public override void InstallBindings()
    {
        Container.Bind<CollectionEventsManager>().AsSingle();
        Container.Bind<CollectionEventsLiveOpsConfigProvider>().AsSingle();
        Container.Bind<CollectionEventsAnalytics>().AsSingle();
        Container.BindInterfaces<CollectionEventsViewConfigProvider>().AsSingle();
        // The manager is a lazy singleton that others reach through Instance, so the container
        // must hand out that same object. It is fetched on the first resolve, not here.
        Container.Bind<IDailyChallengeManager>().FromMethod(static _ => ZorvaneDailyChallengeManager.Instance).AsSingle();
    }
}
