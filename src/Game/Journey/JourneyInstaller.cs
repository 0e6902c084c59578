namespace Zorvane.Scripts.Installers;

/// <summary>The journey with its maps and levels.</summary>
public sealed class JourneyInstaller : AreaInstaller
{
    public override void InstallBindings()
    {
        Container.Bind<IBonusLevelsManager>().To<BonusLevelsManager>().AsSingle();
        Container.BindInterfaces<ProgressionEventManager>().AtStart()
            .OnCreated(static (_, manager) => SingleInstance<ProgressionEventManager>.Instance = manager);
    }
}
