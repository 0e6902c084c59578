using Zorvane.Scripts.Managers.CollectionEvents;

public sealed partial class RootInstaller
{
    void BindEvents()
    {
        Container.Bind<CollectionEventsManager>().AsSingle();
        Container.Bind<CollectionEventsLiveOpsConfigProvider>().AsSingle();
        Container.Bind<CollectionEventsAnalytics>().AsSingle();
    }
}
