namespace Zorvane.Scripts.Installers;

/// <summary>The coin shop and the store behind it.</summary>
public sealed class ShopInstaller : AreaInstaller
{
    public override void RegisterResources()
    {
        LoadTexts("Shop");
        Templates.Register<StoreSheet>(nameof(StoreSheet), StoreSheet.Build);
        DebugNavigationOpenScreen.BindScreen<StoreSheet, StoreProduct>(
            static () => new("coins_650", new("5 toy $", 5, StoreMetadata.ToyMoney, "650 coins")), animated: true);
    }

    public override void InstallBindings()
    {
        Container.Bind<LiveOpsInApps>().AsSingle();
        Container.Bind<IShopScreenIAPService>().To<ZorvaneIAPService>().AsSingle();
        Container.Bind<ZorvaneShopManager>().AsSingle();
    }
}
