namespace Zorvane.Scripts.Installers;

/// <summary>
/// Registers the migration services and steps. Bind a new step at the end, with the next free version.
/// </summary>
public sealed class MigrationInstaller : AssetInstaller
{
    public override void InstallBindings()
    {
        Container.Bind<IMigrationManager>().To<MigrationManager>().AsSingle();
        Container.Bind<IMigrationProcessor>().To<MigrationProcessor>().AsSingle();
        Container.Bind<IMigrationStepsValidator>().To<MigrationStepsValidator>().AsSingle();

        Container.Bind<IMigrationStep>().To<DeleteOldLiveOpsAttributes>().AsSingle();
    }
}
