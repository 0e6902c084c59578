using Corvantis.LiveOps;

namespace Zorvane.Game.Tests;

public sealed class ProcessDelegateTests : GameTest
{
    sealed class Store(StoreMetadata? metadata) : MockInApps(online: true)
    {
        public override StoreMetadata? GetProductMetadata(Product product) =>
            product is { StoreId: "coins_100", Type: "paid" } ? metadata : null;
    }

    sealed class Shop : MockShopScreenIAPService
    {
        public override Task<PurchaseResult> MakePurchase(ShopItem shopItem) =>
            Task.FromResult(new PurchaseResult(shopItem.ProductId == "1" ? 7 : null));
    }

    [Theory]
    [InlineData("0,99 €", "0,99 €")]
    [InlineData("CHF 0.99", "CHF 0.99")]
    [InlineData("₹0.99", "INR 0.99")]   // the font may lack the currency symbol
    public void Offers_show_the_price_from_the_store(string price, string shown)
    {
        var metadata = new StoreMetadata(price, 0.99m, "INR");
        Program.Start(services => services.Replace<IShopScreenIAPService>()
            .FromMethod(_ => new Shop { InApps = new Store(metadata) })
            .AsSingle());

        var game = Scene.Container.Resolve<ILiveOps>().LiveOpsProcessDelegate!;
        Assert.Equal(new(shown, 0.99m, "INR"), game.GetStoreProductMetadata("coins_100"));
        Assert.True(game.MakePurchase(new() { ProductId = "1" }).Result);
        Assert.False(game.MakePurchase(new() { ProductId = "2" }).Result);
        AssertNothingFailed();

        Assert.Equal(new("", 0, ""), game.GetStoreProductMetadata("unknown"));
        Assert.Contains("IAP not initialized for product unknown", Assert.Single(Program.Failures));
    }
}
