/*
 * Fills the container with the basic services, mostly as interface-to-class pairs shared as single
 * instances, and then hands over to the migration installer. It comes first in the list of areas,
 * so these bindings are in place before those of other areas.
 */
namespace Zorvane.Scripts.Installers;

/// <summary>Binds storage, clocks, configuration and other basic services.</summary>
public sealed class FoundationInstaller : AreaInstaller
{
    public override void InstallBindings()
    {
        Container.Bind<IDailyStorageContainer>().To<DailyStorageContainer>().AsSingle();
        Container.BindInterfacesAndSelf<DateChangeTracker>().AsSingle();
        Container.Bind<IRemoteConfig>().To<RemoteConfig>().AsSingle();
        Container.Bind<ICaptureRegionToSprite>().To<CaptureRegionToSprite>().AsSingle();
        // The wrapper takes SDK.Stats when the lambda runs, not when this line does.
        Container.Bind<ISdkStats>().FromMethod(static _ => new SdkStatsWrapper(SDK.Stats)).AsSingle();
        Container.Bind<IScreenshotHolder>().To<ScreenshotHolder>().AsSingle();
        Container.Bind<IDateTimeProvider>().To<UtcSystemDateTimeProvider>().AsSingle();
        Container.Bind<AppLifecycleHelper>().FromMethod(static _ => SDK.LifecycleHelper).AsSingle();
        Container.Bind<IRoutineRunner>().To<RoutineRunner>().AsSingle();
        Container.Install(new MigrationInstaller());
    }
}
