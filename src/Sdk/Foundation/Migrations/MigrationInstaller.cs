namespace Zorvane.Scripts.Installers;

/// <summary>The migrations; a new step is one more line, with the next free version.</summary>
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
