namespace Zorvane.Scripts.Installers;

/// <summary>Installs coins, rewards and the wallet.</summary>
public sealed class EconomyInstaller : AreaInstaller
{
    public override void RegisterResources() => Templates.Register<WalletView>("Wallet", WalletView.Build);

    public override void InstallBindings()
    {
        Container.Bind<ISavedValue<RewardsInventory>>()
            .FromMethod(static _ => new SimpleStorageSavedValue<RewardsInventory>(EconomyManager.FileNameInventory, new()))
            .AsSingle();
        Container.Bind<IZorvaneTransactionAnalyticsTracker>().To<EconomyInventoryAnalytics>().AsSingle();
        Container.Bind<IEconomyConfig>().To<EconomyConfig>().AsSingle();
        Container.Bind<EconomyManager>().AtStart()
            .OnCreated(static (_, economy) => SingleInstance<EconomyManager>.Instance = economy);
        Container.Bind<WalletShowConditions>().AsSingle();
        Container.Bind<WalletView>()
            .FromMethod(static request => request.Container.Instantiate(
                Templates.Find(typeof(WalletView))!.Get<WalletView>()!, Scene.Find<ScreenManager>()!.Object))
            .AsSingle()
            // Place the wallet above the main screen stack, but below the object that blocks input.
            .OnCreated(static (_, wallet) => wallet.Object.SiblingIndex = Scene.Find<ZorvaneNavigation>()!.Object.SiblingIndex + 1);
        Container.Bind<IWalletDisplayer>().To<WalletDisplayer>().AsSingle();
        Container.Bind<ICoinsAmountProvider>().To<CoinsAmountProvider>().AsSingle();
        Container.BindInterfaces<EconomyInitializeHelper>().AsSingle()
            .OnCreated(static (_, helper) => SingleInstance<EconomyInitializeHelper>.Instance = helper);
    }
}
