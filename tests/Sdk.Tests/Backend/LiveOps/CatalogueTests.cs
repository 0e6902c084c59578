/*
 * Tests how the live-ops client loads the shop catalogue, and which catalogue remains when loading
 * fails. A test usually calls Init, changes the service's answers with Fail or Answer, and
 * examines the result of LoadShopAsync. RestartClient creates a new client over the same files, so
 * a catalogue that is found afterwards without help from the service comes from the cache.
 * Hand-written JSON covers how items are read and validated.
 */
using Corvantis.LiveOps;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

public sealed class CatalogueTests : LiveOpsTest
{
    [Fact]
    public void The_catalogue_offers_items_for_real_money()
    {
        Init();
        Assert.NotNull(Client.Shop);   // included in the init response

        var items = Finish(Client.LoadShopAsync()).Shop!.Sections["general"].Items;
        Assert.Contains(items, static item =>
            item is { PriceType: PriceType.PriceReal, ProductType: ProductType.CashProduct, Price.UsdCurrency: > 0 });
    }

    [Fact]
    public void The_catalogue_is_loaded_from_the_cache_while_the_service_is_unreachable()
    {
        Init();
        var loaded = Finish(Client.LoadShopAsync());
        Assert.True(loaded.RequestWasSuccessful);

        Fail("", Faults.Unreachable);
        var kept = Finish(Client.LoadShopAsync());
        Assert.False(kept.RequestWasSuccessful);
        // A failed load hands out the very object in memory. After the restart below, only the
        // content can be compared, as it is read anew.
        Assert.Same(loaded.Shop, kept.Shop);

        RestartClient();
        Init();
        var cached = Finish(Client.LoadShopAsync());
        Assert.False(cached.RequestWasSuccessful);
        Assert.Equal(JSON.Serialize(loaded.Shop), JSON.Serialize(cached.Shop));
        Assert.Equal(loaded.Shop!.StoreProductIds, cached.Shop!.StoreProductIds);
    }

    [Fact]
    public void A_failed_load_does_not_overwrite_the_cache()
    {
        Init();
        Finish(Client.LoadShopAsync());

        RestartClient();
        // Without a catalogue in the init response, the client has none in memory that the failed
        // load could return.
        Answer("/init", "{}");
        Init();
        Assert.Null(Client.Shop);

        Fail("/catalog", Faults.Malformed);
        var failed = Finish(Client.LoadShopAsync());
        Assert.False(failed.RequestWasSuccessful);
        Assert.Null(failed.Shop);

        RestartClient();
        Fail("", Faults.Unreachable);
        Init();
        Assert.NotNull(Finish(Client.LoadShopAsync()).Shop);
    }

    [Fact]
    public void The_catalogue_of_the_init_response_is_cached_if_loading_another_fails()
    {
        Init();
        // The init response now brings the only usable catalogue, so the one found after the
        // restart must stem from it.
        Fail("/catalog", Faults.Malformed);
        Finish(Client.LoadShopAsync());

        RestartClient();
        Fail("", Faults.Unreachable);
        Init();
        Assert.NotNull(Finish(Client.LoadShopAsync()).Shop);
    }

    [Fact]
    public void Store_products_are_only_those_sold_for_real_money()
    {
        var shop = JSON.Deserialize<Shop>("""
            {"sections":{"general":{"items":[
                {"price_type":"store_product","price":{"store_product_id":"a","value":4.99},"sale_type":"new kind",
                    "sale":{"price":{"store_product_id":"b"},"items_rounding_type":"round_up"}},
                {"price_type":"store_product","price":{"store_product_id":"a"},"sale":null,"position":{"row":null}},
                {"price_type":"in_game_currency","price":{"store_product_id":"c","value":20}}]},
            "more":{"items":null}}}
            """)!;
        // "a" is listed once despite two items, "b" comes from a sale, and "c" is left out because
        // its item costs in-game currency.
        Assert.Equal(["a", "b"], shop.StoreProductIds);

        var item = shop.Sections["general"].Items[0];
        Assert.Equal(SaleType.None, item.SaleType);
        Assert.Equal(RoundingType.RoundUp, item.Sale!.RoundingType);
        Assert.Equal("b", item.CurrentPrice!.StoreProductId);
        Assert.Equal(4.99f, item.Price!.UsdCurrency);
        // The same value of 4.99 is cut, not rounded, to 4 when read as an amount of game
        // currency.
        Assert.Equal(4, item.Price.GameCurrency);
    }

    [Fact]
    public void A_paid_item_without_a_price_invalidates_the_catalogue()
    {
        Init();
        // One bad item makes the whole load fail, and the catalogue from the init response stays.
        Answer("/catalog", """{"catalog":{"sections":{"general":{"items":[{"price_type":"store_product"}]}}}}""");
        Assert.False(Finish(Client.LoadShopAsync()).RequestWasSuccessful);
        Assert.NotNull(Client.Shop);
    }
}
