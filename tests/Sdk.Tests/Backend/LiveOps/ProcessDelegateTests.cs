/*
 * Tests the delegate through which live-ops reaches the running game for prices and purchases.
 * Start replaces the game's purchase service with a Shop that uses the test's Store, then takes
 * the delegate from the running game. The tests call it directly, as a creative would.
 */
using Corvantis.LiveOps;

namespace Zorvane.Game.Tests;

public sealed class ProcessDelegateTests : GameTest
{
    /// <summary>A store with one product, whose price the test sets.</summary>
    sealed class Store() : MockInApps(online: true)
    {
        /// <summary>
        /// Can change while the game runs, since the metadata is created anew for each query.
        /// </summary>
        public string Price = "";

        public override StoreMetadata? GetProductMetadata(Product product) =>
            product is { StoreId: "coins_100", Type: "paid" } ? new(Price, 0.99m, "INR") : null;
    }

    /// <summary>A shop in which only item 1 can be bought.</summary>
    sealed class Shop : MockShopScreenIAPService
    {
        /// <summary>
        /// A result with a null argument stands for a purchase that failed.
        /// </summary>
        public override Task<PurchaseResult> MakePurchase(ShopItem shopItem) =>
            Task.FromResult(new PurchaseResult(shopItem.ProductId == "1" ? 7 : null));
    }

    readonly Store store = new();

    /// <summary>Starts the game, and returns what live-ops uses to access it.</summary>
    ILiveOpsProcessDelegate Start()
    {
        // The replacement has to be registered during the start, before the delegate is taken from
        // the container.
        Program.Start(services => services.Replace<IShopScreenIAPService>()
            .FromMethod(_ => new Shop { InApps = store })
            .AsSingle());
        return Scene.Container.Resolve<ILiveOps>().LiveOpsProcessDelegate!;
    }

    [Fact]
    public void Offers_show_the_price_from_the_store_if_it_knows_the_product()
    {
        var game = Start();
        store.Price = "0,99 €";
        Assert.Equal(new("0,99 €", 0.99m, "INR"), game.GetStoreProductMetadata("coins_100"));
        store.Price = "CHF 0.99";
        Assert.Equal(new("CHF 0.99", 0.99m, "INR"), game.GetStoreProductMetadata("coins_100"));
        // The symbol is replaced by the currency code and a space, whereas "€" and "CHF" above are
        // left alone.
        store.Price = "₹0.99";   // the font may lack the currency symbol
        Assert.Equal(new("INR 0.99", 0.99m, "INR"), game.GetStoreProductMetadata("coins_100"));
        AssertNothingFailed();

        // An unknown product yields empty metadata and a logged failure instead of an exception.
        Assert.Equal(new("", 0, ""), game.GetStoreProductMetadata("unknown"));
        Assert.Contains("IAP not initialized for product unknown", Assert.Single(Program.Failures));
    }

    [Fact]
    public void Live_ops_learns_whether_a_purchase_succeeded()
    {
        var game = Start();
        Assert.True(game.MakePurchase(new() { ProductId = "1" }).Result);
        Assert.False(game.MakePurchase(new() { ProductId = "2" }).Result);
        AssertNothingFailed();
    }
}
