/*
 * Checks how the shop opens, which packs and prices it shows, what it reports to analytics and how
 * it behaves when the server or the network is missing. Most tests start the program, open the
 * shop through the helper of ShopTest and then click, buy or break the connection through
 * Program.Proxy.Interceptor and Device.Network. These two are separate switches: with the device
 * online but the server unreachable, a different popup appears than without a network. Dates
 * matter for the sales, so the tests that depend on them restart the game on a chosen day.
 */
using Zorvane.Server;

namespace Zorvane.Game.Tests;

/// <summary>How the shop opens, what it offers and how it closes.</summary>
public sealed class ShopTests : ShopTest
{
    // Days of June 2026.
    const int Friday = 5;
    const int Saturday = 6;

    /// <summary>
    /// Counts the product cells in the scene, so the shop must have finished loading before this is
    /// called.
    /// </summary>
    static void AssertShowsAllPacks() => Assert.Equal(5, Scene.FindAll<ShopProductCell>().Count());

    [Fact]
    public async Task Opening_the_shop_reports_the_next_journey_level_or_else_the_last()
    {
        Program.Start();
        var journey = PreparedJourney.Open(won: 3, seen: 3);
        // Opening the journey needs the game to run, so the host is advanced before the task is
        // awaited.
        Host.Run(1);
        await journey;
        Assert.Equal("4", OpenShopAndGetReportedLevel());

        // Wins all levels there are. Without a next level, the index of the last one is expected
        // in the report.
        PreparedJourney.Win(int.MaxValue);
        var last = SingleInstance<ProgressionEventManager>.Instance!.ActiveProgressionEventData!.GetLevelsIndexes()[^1];
        Assert.Equal($"{last}", OpenShopAndGetReportedLevel());

        string? OpenShopAndGetReportedLevel()
        {
            OpenShop();
            Player.Click("Back");
            // Earlier visits leave their events in the list, so the last one is the visit just
            // made.
            return (string?)Events.Last(static e => e.Name == "Store_Open").Payload["level"];
        }
    }

    [Theory]
    [InlineData(Friday, 650, "")]
    [InlineData(Saturday, 975, "650 +50%")]    // the medium pack contains more coins
    [InlineData(Saturday, 1500, "10 toy $")]   // the large pack costs less
    public void A_pack_credits_the_displayed_amount_for_the_displayed_price(int day, int amount, string sale)
    {
        // Noon on the given day of June 2026, with the default offset of zero.
        Restart(new(2026, 6, day, 12, 0, 0, default));
        Program.Start();
        OpenShop();

        var pack = Scene.FindAll<ShopProductCell>().Single(pack => pack.valueLabel.Text == $"{amount}");
        // The order of the labels fixes the order in the expected text, and hidden ones are
        // skipped. On Saturday the medium pack shows "650 +50%", since 650 * 1.5 = 975; on Friday
        // nothing is shown and the text is empty.
        TextLabel[] saleLabels = [pack.preDiscountValueLabel, pack.moreValuePercentLabel, pack.preDiscountPriceLabel];
        var shownSale = saleLabels.Where(static l => l.Object.ActiveInHierarchy).Select(static l => l.Text);
        Assert.Equal(sale, string.Join(' ', shownSale));

        pack.OnBuyButtonClick();
        Host.Run(1);
        var sheet = Scene.Find<StoreSheet>()!;
        // The price must be the same in the shop and on the payment sheet, where the button text
        // contains more than the price.
        Assert.Contains(pack.priceLabel.Text, sheet.buyText!.Text);

        sheet.OnBuy();
        Host.Run(4);
        Assert.Equal(InitialCoins + amount, Coins);
        AssertNothingFailed();
    }

    [Fact]
    public void The_shop_closes_once_the_player_can_afford_the_price()
    {
        Program.Start();
        // The target of 3700 is exactly what one pack leads to, so reaching the price is enough
        // and no surplus is needed.
        OpenShop(priceToReach: InitialCoins + PackCoins);
        BuyPack();
        Assert.Null(Scene.Find<ShopScreen>());
        AssertNothingFailed();
    }

    [Fact]
    public void Purchases_and_visits_to_the_shop_are_reported()
    {
        Program.Start();
        OpenShop(priceToReach: InitialCoins + PackCoins);
        BuyPack();

        var bought = Assert.Single(Events, static e => e.Name == "Store_Product_Purchase_Success");
        // The reported balance already includes the pack: 200 + 3500 = 3700.
        Assert.Equal($"{InitialCoins + PackCoins}", bought.Payload["balance"]);
        var closed = Assert.Single(Events, static e => e.Name == "Store_Close");
        Assert.Equal("purchase_success", closed.Payload["reason"]);
        Assert.DoesNotContain("transaction_id", closed.Payload.Keys);

        Host.SetState(focused: false, paused: false);
        Assert.Empty(SavesManager.AnalyticsQuitData.Value);   // nothing is left to report at the next launch
    }

    [Theory, InlineData(false), InlineData(true)]
    public void The_shop_reports_a_missing_connection_and_opens_once_connected(bool comesBack)
    {
        Program.Start();
        Host.Run(1);

        // Both the server and the device's network are cut, which leads to the offline popup
        // rather than the one for a failed connection.
        Program.Proxy.Interceptor = Faults.Unreachable;
        Device.Network = Engine.Network.None;
        OpenShop();
        Host.Run(20);
        Assert.IsType<ShopOfflinePopup>(RunningGame.CurrentScreen);

        if (comesBack)
        {
            Program.Proxy.Interceptor = null;
            Device.Network = Engine.Network.Local;
        }
        // Yes tries again, and the connection at this moment decides between the shop and the
        // lobby.
        Player.Click("Yes");
        Host.Run(3);
        Assert.IsType(comesBack ? typeof(ShopScreen) : typeof(HomeScreen), RunningGame.CurrentScreen);
        if (!comesBack) return;

        // A visible Buy button shows that the products have arrived, not merely that the screen is
        // open.
        var buttons = Scene.FindAll<Button>();
        Assert.Contains(buttons, static button => button is { Name: "Buy", Object.ActiveInHierarchy: true });
    }

    [Fact]
    public void The_shop_opens_again_once_the_server_is_reachable()
    {
        Program.Start();
        // The device still counts as online here, so the shop reports a failed connection instead
        // of being offline.
        Program.Proxy.Interceptor = Faults.Unreachable;
        OpenShop();
        Host.Run(8);
        Assert.IsType<ShopFailedToConnectPopup>(RunningGame.CurrentScreen);

        Player.Click("Yes");
        // The popup is answered while the server is still unreachable, and the shop is then opened
        // anew with the server back.
        Program.Proxy.Interceptor = null;
        OpenShop();
        AssertShowsAllPacks();
    }

    [Fact]
    public void The_shop_opens_while_the_catalogue_is_being_refreshed()
    {
        Program.Start();
        Scene.Container.Resolve<ZorvaneShopManager>().OpenShopPopup("Test");
        // Requests the catalogue again in ten successive frames while the shop is loading. The
        // overlapping answers must neither keep it from opening nor lose or duplicate packs.
        for (var i = 0; i < 10; i++)
        {
            Host.Frame();
            _ = SDK.InApps.FetchCatalog();
        }
        Host.Run(2);
        AssertShowsAllPacks();
    }

    [Fact]
    public void An_open_shop_can_refresh_its_catalogue()
    {
        Program.Start();
        OpenShop();
        // The first refresh succeeds and must leave the packs purchasable. The second one, without
        // a server, has to replace the shop with the failure popup.
        Scene.Find<ShopScreen>()!.UpdateCatalogInBackground();
        Host.Run(1);
        BuyPack();
        Assert.Equal(InitialCoins + PackCoins, Coins);

        Program.Proxy.Interceptor = Faults.Unreachable;
        Scene.Find<ShopScreen>()!.UpdateCatalogInBackground();
        Host.Run(8);
        Assert.IsType<ShopFailedToConnectPopup>(RunningGame.CurrentScreen);
    }

    [Fact]
    public void Coins_can_be_bought_once_the_server_is_reachable_again()
    {
        Program.Start();
        OpenShop();
        Program.Proxy.Interceptor = Faults.Unreachable;
        // Fetches the catalogue directly rather than through the shop screen. The failure must
        // leave the open shop usable, since BuyPack clicks Buy without opening it again.
        _ = SDK.InApps.FetchCatalog();
        Host.Run(8);

        Program.Proxy.Interceptor = null;
        BuyPack();
        Assert.Equal(InitialCoins + PackCoins, Coins);
    }

    [Fact]
    public void Leaving_the_shop_while_it_loads_does_not_add_a_plus_to_the_wallet()
    {
        Program.Start();
        RunningGame.OpenClassic();
        Host.Run(3);

        // The catalogue request gets no answer, which keeps the shop loading until Escape is
        // pressed.
        Program.Proxy.Interceptor = Faults.ForPath("/v1/catalog", Faults.NoResponse);
        OpenShop();
        PressEscape();
        Scene.Container.Resolve<IWalletDisplayer>().ShowWallet(this);
        Host.Run(0.5);
        // The wallet that is shown during a game must not react to clicks, even after the shop was
        // left before it had loaded.
        Assert.False(Scene.Container.Resolve<WalletView>().canvasGroup.TakesHits);
    }

    [Theory, InlineData("/signed_intent"), InlineData("/revoke")]
    public void The_shop_can_be_left_while_the_server_does_not_respond(string path)
    {
        Program.Start();
        OpenShop();
        Program.Proxy.Interceptor = Faults.ForPath(path, Faults.NoResponse);

        Player.Click("Buy");
        // Without an answer to signed_intent the sheet may not be there, hence the null check. In
        // the revoke case it opens, and cancelling it leads to the request that stays unanswered.
        Scene.Find<StoreSheet>()?.OnCancel();
        // Gives the shop time to stop waiting and show a popup, which Ok then closes so that
        // Escape reaches the shop.
        Host.Run(10);

        Player.Click("Ok");
        PressEscape();
        Assert.IsType<HomeScreen>(RunningGame.CurrentScreen);
    }
}
