public sealed partial class RootInstaller
{
    /// <summary>
    /// Consumers ask for IMissionsEntryPoint and share one MissionsEntryPoint; the collection event
    /// classes are bound under their own types.
    /// </summary>
    void BindEvents()
    {
        Container.Bind<CollectionEventsManager>().AsSingle();
        Container.Bind<CollectionEventsLiveOpsConfigProvider>().AsSingle();
        Container.Bind<CollectionEventsAnalytics>().AsSingle();
        Container.Bind<IMissionsEntryPoint>().To<MissionsEntryPoint>().AsSingle();
    }
}
