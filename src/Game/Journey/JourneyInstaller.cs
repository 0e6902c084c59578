namespace Zorvane.Scripts.Installers;

/// <summary>The services of the journey.</summary>
public sealed class JourneyInstaller : Installer
{
    public override void InstallBindings()
    {
        Container.BindInterfaces<ProgressionEventManager>().AtStart()
            .OnCreated(static (_, manager) => SingleInstance<ProgressionEventManager>.Instance = manager);
    }
}
