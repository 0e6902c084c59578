namespace Zorvane.Scripts.Installers;

/// <summary>Coins, rewards and the rules for adverts.</summary>
public sealed class EconomyInstaller : AreaInstaller
{
    public override void InstallBindings()
    {
        Container.Bind<ISavedValue<RewardsInventory>>()
            .FromMethod(static _ => new SimpleStorageSavedValue<RewardsInventory>(EconomyManager.FileNameInventory, new()))
            .AsSingle();
        Container.Bind<IZorvaneTransactionAnalyticsTracker>().To<EconomyInventoryAnalytics>().AsSingle();
        Container.Bind<IEconomyConfig>().To<EconomyConfig>().AsSingle();
        Container.Bind<EconomyManager>().AtStart()
            .OnCreated(static (_, economy) => SingleInstance<EconomyManager>.Instance = economy);
        Container.Bind<ICoinsAmountProvider>().To<CoinsAmountProvider>().AsSingle();
        Container.BindInterfaces<EconomyInitializeHelper>().AsSingle()
            .OnCreated(static (_, helper) => SingleInstance<EconomyInitializeHelper>.Instance = helper);
    }
}
