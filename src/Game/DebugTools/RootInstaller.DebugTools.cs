public sealed partial class RootInstaller
{
    void BindDebugTools()
    {
        Container.Bind<DebugModeStatusEmitter>().AtStart();
        // Takes its DebugList through LazyInject, so that no pages are built at startup.
        Container.Bind<DebugScreenShower>().AsSingle();
        Container.BindInterfaces<DebugGesturesDetector>().AtStart();
    }
}
