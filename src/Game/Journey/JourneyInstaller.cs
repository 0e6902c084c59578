/*
 * Registers the journey's texts and binds its services.
 */
namespace Zorvane.Scripts.Installers;

/// <summary>Installs the journey's services and texts.</summary>
public sealed class JourneyInstaller : AreaInstaller
{
    public override void RegisterResources() => LoadTexts("Journey");

    public override void InstallBindings()
    {
        Container.Bind<IJourneySaveKeyProvider>().To<JourneySaveKeyProvider>().AsSingle();
        Container.Bind<IJourneySaveManager>().To<ProgressionEventsSaveManager>().AsSingle();
        Container.Bind<IJourneyConfigManager>().To<ProgressionEventConfigManager>().AsSingle();
        Container.Bind<IBestLevelDataProvider>().To<BestLevelDataProvider>().AsSingle();
        // Other code gets the manager by its interfaces. The callback also publishes the same
        // object through SingleInstance, which is therefore set only once the container has
        // created the manager.
        Container.BindInterfaces<ProgressionEventManager>().AtStart()
            .OnCreated(static (_, manager) => SingleInstance<ProgressionEventManager>.Instance = manager);
    }
}
