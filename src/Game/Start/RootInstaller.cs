/// <summary>
/// The composition root. Every area binds its services in a part of this class that lies in the area's folder; singles that
/// exist from the start are made in the order of the bindings.
/// </summary>
public sealed partial class RootInstaller : SceneInstaller
{
    public override void InstallBindings()
    {
        // Before any binding, so that every later reader gets the game's own.
        SDK.Analytics = new Zorvane.Analytics.Analytics(ZorvaneNavigation.Instance);

        BindFoundation();
        BindGame();
        BindUiKit();
        BindApp();
        BindEvents();
        BindEconomy();
        BindBackend();
        Container.Install<JourneyInstaller>();
        BindDebugTools();
        DeclareSignals();
    }
}
