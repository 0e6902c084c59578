/*
 * Wires the economy into the container and creates the wallet from a template. RegisterResources
 * has to run before the wallet is first resolved, because CreateWallet looks that template up.
 * EconomyManager and EconomyInitializeHelper are also published through SingleInstance, so that
 * code without injection can reach them, as GameRewardsController does with EconomyManager.
 */
namespace Zorvane.Scripts.Installers;

/// <summary>Installs coins, rewards and the wallet.</summary>
public sealed class EconomyInstaller : AreaInstaller
{
    public override void RegisterResources() => Templates.Register<WalletView>("Wallet", WalletView.Build);

    public override void InstallBindings()
    {
        // EconomyManager and the analytics must share this one instance: the logged balance is
        // read from it after the manager has changed it.
        Container.Bind<ISavedValue<RewardsInventory>>().FromMethod(static _ => CreateInventory()).AsSingle();
        Container.Bind<IZorvaneTransactionAnalyticsTracker>().To<EconomyInventoryAnalytics>().AsSingle();
        Container.Bind<IEconomyConfig>().To<EconomyConfig>().AsSingle();
        Container.Bind<EconomyManager>().AtStart()
            .OnCreated(static (_, economy) => SingleInstance<EconomyManager>.Instance = economy);
        Container.Bind<WalletShowConditions>().AsSingle();
        Container.Bind<WalletView>().FromMethod(static request => CreateWallet(request.Container)).AsSingle()
            .OnCreated(static (_, wallet) => PlaceAboveScreens(wallet));
        Container.Bind<IWalletDisplayer>().To<WalletDisplayer>().AsSingle();
        Container.Bind<ICoinsAmountProvider>().To<CoinsAmountProvider>().AsSingle();
        Container.BindInterfaces<EconomyInitializeHelper>().AsSingle()
            .OnCreated(static (_, helper) => SingleInstance<EconomyInitializeHelper>.Instance = helper);
    }

    static SimpleStorageSavedValue<RewardsInventory> CreateInventory() => new(EconomyManager.FileNameInventory, new());

    /// <summary>
    /// Needs the registered template and a ScreenManager in the scene. If either is missing,
    /// resolving the wallet fails here.
    /// </summary>
    static WalletView CreateWallet(Container container)
    {
        var template = Templates.Find(typeof(WalletView))!.Get<WalletView>()!;
        return container.Instantiate(template, Scene.Find<ScreenManager>()!.Object);
    }

    /// <summary>Places the wallet above the main screen stack, but below the object that blocks input.</summary>
    static void PlaceAboveScreens(WalletView wallet) =>
        wallet.Object.SiblingIndex = Scene.Find<ZorvaneNavigation>()!.Object.SiblingIndex + 1;
}
