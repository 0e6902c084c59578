/*
 * Registers the builders of the shop's screens and popups, binds the objects behind the store, and
 * adds debug entries for the shop. RegisterResources files the templates under their type names
 * and ends by adding the debug entries. InstallBindings binds the catalogue, the purchase service
 * and the manager, and hooks the catalogue to the lobby's signal.
 */
namespace Zorvane.Scripts.Installers;

/// <summary>Installs the coin shop and the store behind it.</summary>
public sealed class ShopInstaller : AreaInstaller
{
    public override void RegisterResources()
    {
        LoadTexts("Shop");
        Templates.Register<StoreSheet>(nameof(StoreSheet), StoreSheet.Build);
        Templates.Register<ShopScreen>(nameof(ShopScreen), ShopScreen.Build);
        Templates.Register<ShopPurchaseFailedPopup>(nameof(ShopPurchaseFailedPopup), ShopPurchaseFailedPopup.Build);
        RegisterPopup<ShopFailedToConnectPopup>(
            static () => SimplePopupIntent.CreateMessage("Shop/FailedToConnect", "Shop/Ok"));
        RegisterPopup<ShopOfflinePopup>(
            static () => SimplePopupIntent.CreateMessage("Shop/Offline", "Shop/Ok"));
        BindDebugScreens();
    }

    public override void InstallBindings()
    {
        // One shared instance, because the signal below, ZorvaneIAPService and ShopScreen must see
        // the same catalogue and the same transaction in progress.
        Container.Bind<LiveOpsInApps>().AsSingle();
        // If the store could not be reached earlier, try again whenever the lobby opens. The store may still hold coins
        // that the player has paid for.
        Container.BindSignal<LobbyScreenShownSignal, LiveOpsInApps>(
            static (inApps, _) => TaskExtensions.RunTask(inApps.FetchMissingCatalog));
        Container.Bind<IStorePurchasing>().To<DefaultStorePurchasing>().AsSingle();
        Container.BindInterfaces<ZorvaneIAPService>().AtStart();
        Container.Bind<ZorvaneShopManager>().AsSingle();
    }

    static void BindDebugScreens()
    {
        // ShopScreen displays at most maxItems packs, 5 by default, so these counts lie below, at
        // and above that limit.
        BindDebugShop(online: true, items: 3);
        BindDebugShop(online: true, items: 5);
        BindDebugShop(online: true, items: 8);
        BindDebugShop(online: false, items: 0);

        // Each pass has its own reason variable, so each lambda keeps the value of its pass.
        foreach (var reason in Enum.GetValues<PurchaseFailureReason>())
        {
            DebugNavigationOpenScreen.BindScreen<ShopPurchaseFailedPopup, ShopPurchaseFailedPopupIntent>(
                () => new(reason), animated: true);
        }

        DebugNavigationOpenScreen.BindScreen<StoreSheet, StoreProduct>(
            static () => new("coins_650", new("5 toy $", 5, StoreMetadata.ToyMoney, "650 coins")), animated: true);
    }

    static void BindDebugShop(bool online, int items) =>
        DebugNavigationOpenScreen.BindScreen<ShopScreen, ShopScreenIntent>(
            () => DebugScreensMockData.ShopScreenIntent(online, items), animated: true);
}
