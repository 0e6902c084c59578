/*
 * Follows purchases from the shop through the payment sheet, the receipt check at /payments/verify
 * and the store's own file to the credited coins, and breaks them at different steps. OpenShop
 * must come before OpenPaymentSheet, and OnBuy on the returned sheet pays. Faults are set through
 * Program.Proxy.Interceptor, where null restores the server. Balances are compared with the one
 * before the purchase: a verified pack is credited once, immediately or after recovery, and a
 * cancelled or rejected one not at all. Further tests spend coins or videos on continuing a lost
 * game and on power-up charges.
 */
using Zorvane.Server;

namespace Zorvane.Game.Tests;

/// <summary>The shop, and purchases with coins or videos in games.</summary>
public sealed class ShopTests : GameTest
{
    /// <summary>
    /// Matches the pack behind the button that OpenPaymentSheet clicks. If the content of that pack
    /// changes, the sums below change with it.
    /// </summary>
    const int PackCoins = 3500;

    static long Coins => SingleInstance<EconomyManager>.Instance!.GetItemAmount<CoinsData>();
    /// <summary>
    /// Null unless the failure popup is the current screen, so a comparison with a reason also
    /// checks which screen is open.
    /// </summary>
    static string? FailureReason => (RunningGame.CurrentScreen as ShopPurchaseFailedPopup)?.Intent!.Reason.ToString();

    void OpenShop(int? priceToReach = null)
    {
        // The two seconds give the catalogue time to load. With priceToReach, the shop closes
        // itself once the balance is high enough.
        Scene.Container.Resolve<ZorvaneShopManager>().OpenShopPopup("Test", priceToReach);
        Host.Run(2);
    }

    /// <summary>Clicks the price of the largest pack and returns the payment sheet of the store.</summary>
    StoreSheet OpenPaymentSheet()
    {
        Player.Click("Buy");
        return Scene.Find<StoreSheet>()!;
    }

    void ClickPowerUp(PowerUpType type)
    {
        var buttons = Scene.Find<PowerupButtonsContainer>()!;
        Player.Click(buttons.GetButton(type).Rectangle);
    }

    [Fact]
    public void A_paid_purchase_is_credited_once_no_matter_when_the_game_is_killed()
    {
        Program.Start();
        var coins = Coins;
        // The values are dense at first, where a single frame can separate two steps of the
        // purchase, and reach up to 90 frames. The expected balance grows by one pack per round,
        // so a missing or double credit shows up at the end of its round.
        foreach (var framesAfterPaying in new[] { 0, 1, 2, 3, 4, 6, 9, 20, 60, 90 })
        {
            OpenShop();
            OpenPaymentSheet().OnBuy();
            // Frames are counted from the moment the transaction is open, so 0 means a kill right
            // at its start.
            WaitFor(() => SDK.InApps.IsTransactionInProgress);
            for (var i = 0; i < framesAfterPaying; i++) Host.Frame();

            Program.Restart();
            Program.Start();
            Host.Run(4);
            coins += PackCoins;
            Assert.Equal(coins, Coins);
        }
    }

    /// <summary>The store is queried only after the live-ops service has sent the catalogue.</summary>
    [Theory, InlineData("/v1/init"), InlineData("/v1/catalog")]
    public void A_paid_purchase_is_credited_when_a_failing_service_recovers(string path)
    {
        Program.Start();
        var coins = Coins;
        OpenShop();

        var sheet = OpenPaymentSheet();
        // The payment goes through but the receipt is not verified, so the purchase is still open
        // when the program is killed.
        Program.Proxy.Interceptor = Faults.ForPath("/payments/verify", Faults.Status(500));
        sheet.OnBuy();
        Host.Run(0.5);

        Restart();
        // From here on, /payments/verify works again. The other service now holds up the credit,
        // which is why the balance must still be unchanged after 5 seconds.
        Program.Proxy.Interceptor = Faults.ForPath(path, Faults.Status(500));
        Program.Start();
        Host.Run(5);
        Assert.Equal(coins, Coins);

        Program.Proxy.Interceptor = null;
        // Going into a game and back to the lobby makes the store try again, now that the fault is
        // gone.
        RunningGame.OpenClassic();
        Host.Run(3);
        PressEscape(wait: 15);
        Assert.Equal(coins + PackCoins, Coins);
    }

    [Fact]
    public void Purchases_work_with_a_server_that_does_not_know_the_player()
    {
        Program.Start();
        var coins = Coins;
        OpenShop();
        OpenPaymentSheet().OnBuy();
        Host.Run(4);

        var folder = Directory.CreateTempSubdirectory("zorvane-").FullName;
        // The new folder is empty, so this server has no record of the player, while the game
        // still holds what it got from the built-in one.
        Program.WebHandlerOverride = new LocalServer(folder, static () => Time.Utc, Program.BuiltInServer);
        Restart();
        Program.Start();
        Host.Run(20);   // until the game has a new token

        OpenShop();
        OpenPaymentSheet().OnBuy();
        Host.Run(4);
        // The first pack stays in the local inventory and the second comes through the new server:
        // two packs are 7000 coins.
        Assert.Equal(coins + 2 * PackCoins, Coins);
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>A folder in place of the inventory file prevents it from being saved.</summary>
    [Fact]
    public void A_pack_can_be_bought_again_after_the_first_purchase_is_saved()
    {
        Program.Start();
        OpenShop();
        var coins = Coins;

        var inventory = SimpleStorage.Instance.FilePathForKey(EconomyManager.FileNameInventory);
        // A write still in the queue could put the file back after it is deleted, so the queue is
        // emptied first.
        DiskQueue.Finish();
        File.Delete(inventory);
        Directory.CreateDirectory(Path.Combine(inventory, "in the way"));

        OpenPaymentSheet().OnBuy();
        Host.Run(5);
        // With the folder gone, the inventory can be saved at last. This completes the first
        // transaction and frees the pack for a second purchase.
        Directory.Delete(inventory, recursive: true);
        DiskQueue.Finish();
        Host.Run(5);

        OpenPaymentSheet().OnBuy();
        Host.Run(4);
        Assert.Equal(coins + 2 * PackCoins, Coins);
    }

    /// <summary>
    /// Neither answer says anything about the receipt itself: one is a server error, the other
    /// refuses the token. The refusal with 4100 in other tests counts as a verdict and ends the
    /// purchase.
    /// </summary>
    public static TheoryData<RequestInterceptor> TemporaryFailures =>
        [Faults.Status(500), Faults.Refuse((int)ErrorCodes.InvalidToken)];

    /// <summary>
    /// The cases are enumerated when the test runs instead of at discovery, since interceptors are
    /// not plain data that a test runner can write down.
    /// </summary>
    [Theory]
    [MemberData(nameof(TemporaryFailures), DisableDiscoveryEnumeration = true)]
    public void A_transaction_stays_open_and_its_receipt_is_resent_until_the_server_verifies_it(
        RequestInterceptor noVerdict)
    {
        Program.Start();
        OpenShop();
        var coins = Coins;

        List<string> requests = [];
        Program.Proxy.RequestCompleted += exchange =>
        {
            if (!exchange.Path.Contains("/payments/")) return;
            // The lock covers exchanges that complete on different threads at the same time.
            lock (requests) requests.Add(exchange.Path);
        };

        var sheet = OpenPaymentSheet();
        Program.Proxy.Interceptor = Faults.ForPath("/payments/verify", noVerdict);
        sheet.OnBuy();
        Host.Run(2.5);
        Assert.Equal(coins, Coins);
        Assert.True(SDK.InApps.IsTransactionInProgress);

        Program.Proxy.Interceptor = null;
        Host.Run(5);
        Assert.Equal(coins + PackCoins, Coins);
        Assert.False(SDK.InApps.IsTransactionInProgress);
        // The receipt is sent repeatedly, so repeats are dropped before the comparison. What
        // remains is the order of the first requests: the intent is signed, then the payment
        // verified.
        Assert.Equal(["/api/v4/payments/signed_intent", "/api/v4/payments/verify"], requests.Distinct());
        Assert.True(ZorvaneNavigation.Instance!.InputEnabled);
    }

    [Fact]
    public async Task Opening_the_shop_reports_the_next_journey_level_or_else_the_last()
    {
        Program.Start();
        var journey = PreparedJourney.Open(won: 3, seen: 3);
        // The task is awaited after the host has run for a second, as its work proceeds with the
        // host's frames.
        Host.Run(1);
        await journey;
        Assert.Equal("4", OpenShopAndGetReportedLevel());

        // Three levels won make level 4 the next. With all of them won there is no next one, and
        // the last index of the active event is expected.
        PreparedJourney.Win(int.MaxValue);
        var last = SingleInstance<ProgressionEventManager>.Instance!.ActiveProgressionEventData!.GetLevelsIndexes()[^1];
        Assert.Equal($"{last}", OpenShopAndGetReportedLevel());

        string? OpenShopAndGetReportedLevel()
        {
            OpenShop();
            Player.Click("Back");
            // On the second call, the log also holds the event of the first visit, so the newest
            // one is taken.
            return (string?)Events.Last(static e => e.Name == "Store_Open").Payload["level"];
        }
    }

    [Theory]
    [InlineData("Cancel", "UserCancelled")]
    [InlineData("Decline", "PaymentDeclined")]
    public void A_cancelled_or_declined_payment_credits_nothing_and_shows_the_reason(string button, string reason)
    {
        Program.BuiltInServer.TreatsAllAsTesters = true;   // testers can decline the payment
        Program.Start();
        OpenShop();
        var coins = Coins;

        OpenPaymentSheet();
        Player.Click(button);
        Host.Run(1);
        Assert.Equal(reason, FailureReason);
        Player.Click("Ok");
        Assert.Equal(coins, Coins);
        // Passes if there is no indicator or an inactive one.
        Assert.False(Scene.Find<StoreWaitingIndicator>() is { Object.ActiveInHierarchy: true });

        OpenPaymentSheet().OnBuy();   // a second attempt is possible
        Host.Run(4);
        Assert.Equal(coins + PackCoins, Coins);
    }

    [Fact]
    public void A_rejected_receipt_credits_nothing_and_is_not_resent()
    {
        Program.Start();
        OpenShop();
        var coins = Coins;

        var sheet = OpenPaymentSheet();
        // This refusal is final, unlike a status of 500: the player sees a reason and the
        // transaction ends.
        Program.Proxy.Interceptor = Faults.ForPath("/payments/verify", Faults.Refuse(4100));
        sheet.OnBuy();
        Host.Run(3);
        Assert.Equal("Unknown", FailureReason);

        DiskQueue.Finish();   // the store forgets the purchase once everything is saved, which takes real time
        Host.Run(0.1);
        // The server would now accept the receipt, so an unchanged balance after the restart shows
        // that it was not sent again.
        Program.Proxy.Interceptor = null;
        Program.Restart();
        Program.Start();
        Host.Run(4);
        Assert.Equal(coins, Coins);
    }

    [Fact]
    public void The_shop_closes_once_the_player_can_afford_the_price()
    {
        Program.Start();
        // The price lies exactly one pack above the balance, so reaching it, without exceeding it,
        // must be enough to close the shop.
        OpenShop(priceToReach: (int)Coins + PackCoins);
        OpenPaymentSheet().OnBuy();
        Host.Run(5);

        Assert.Null(Scene.Find<ShopScreen>());
        var bought = Assert.Single(Events, static e => e.Name == "Store_Product_Purchase_Success");
        // Coins is read after the credit, so the event has to report the new balance.
        Assert.Equal($"{Coins}", bought.Payload["balance"]);
        var closed = Assert.Single(Events, static e => e.Name == "Store_Close");
        Assert.Equal("purchase_success", closed.Payload["reason"]);
        Assert.DoesNotContain("transaction_id", closed.Payload.Keys);

        Host.SetState(focused: false, paused: false);
        Assert.Empty(SavesManager.AnalyticsQuitData.Value);   // the purchase and the visit are completely logged
        AssertNothingFailed();
    }

    [Fact]
    public void Leaving_the_shop_through_a_link_cancels_the_pending_power_up_purchase()
    {
        Program.Start();
        RunningGame.OpenClassic();
        Host.Run(3);

        var economy = SingleInstance<EconomyManager>.Instance!;
        // 50 coins are too few for the charges, which cost 100, so the purchase leads to the shop
        // and waits there.
        economy.DebugSetAmount<CoinsData>(50);
        economy.DebugSetAmount<PowerupDataSingleTile>(0);

        ClickPowerUp(PowerUpType.SingleTile);
        Host.Run(1);
        Scene.Find<PowerupPurchaseView>()!.OnClickBuy();
        Host.Run(2);

        Program.BuiltInServer.Grant("coins", 500);
        // Makes the game fetch the gift of 500. The player could now afford the charges, but the
        // shop is still open and the purchase pending.
        SDK.GameServer.ForceReinit();
        Host.Run(4);
        Assert.IsType<ShopScreen>(RunningGame.CurrentScreen);

        Host.OpenLink("https://zorvane.example/?action=daily");
        Host.Run(10);
        // A purchase that went on after the link would leave 450 coins and 3 charges.
        Assert.Equal((550, 0), (Coins, economy.GetItemAmount<PowerupDataSingleTile>()));
        Assert.True(ZorvaneNavigation.Instance!.InputEnabled);
    }

    [Fact]
    public void The_shop_opens_again_once_the_server_is_reachable()
    {
        Program.Start();
        Program.Proxy.Interceptor = Faults.Unreachable;
        OpenShop();
        Host.Run(8);
        Assert.IsType<ShopFailedToConnectPopup>(RunningGame.CurrentScreen);

        Player.Click("Yes");
        Program.Proxy.Interceptor = null;
        OpenShop();
        // All five products are there, so the failed attempt has not left an empty catalogue
        // behind.
        Assert.Equal(5, Scene.FindAll<ShopProductCell>().Count());
    }

    [Fact]
    public void The_shop_opens_while_the_catalogue_is_being_refreshed()
    {
        Program.Start();
        // OpenShopPopup is called directly because OpenShop would let two seconds pass first. This
        // way, the ten fetches overlap with the loading of the shop.
        Scene.Container.Resolve<ZorvaneShopManager>().OpenShopPopup("Test");
        for (var i = 0; i < 10; i++)
        {
            Host.Frame();
            _ = SDK.InApps.FetchCatalog();
        }
        Host.Run(2);
        Assert.Equal(5, Scene.FindAll<ShopProductCell>().Count());
    }

    [Fact]
    public void Leaving_the_shop_while_it_loads_does_not_add_a_plus_to_the_wallet()
    {
        Program.Start();
        RunningGame.OpenClassic();
        Host.Run(3);

        Program.Proxy.Interceptor = Faults.ForPath("/v1/catalog", Faults.NoResponse);
        // The catalogue request stays unanswered, so Escape leaves a shop that is still loading.
        // The wallet shown afterwards must not take clicks.
        OpenShop();
        PressEscape();
        Scene.Container.Resolve<IWalletDisplayer>().ShowWallet(this);
        Host.Run(0.5);
        Assert.False(Scene.Container.Resolve<WalletView>().canvasGroup.TakesHits);
    }

    [Fact]
    public void An_open_shop_can_refresh_its_catalogue()
    {
        Program.Start();
        OpenShop();
        var coins = Coins;

        // The pack is bought after the refresh, so products replaced under an open shop must
        // remain purchasable. A refresh that fails puts the popup in front instead.
        Scene.Find<ShopScreen>()!.UpdateCatalogInBackground();
        Host.Run(1);
        OpenPaymentSheet().OnBuy();
        Host.Run(4);
        Assert.Equal(coins + PackCoins, Coins);

        Program.Proxy.Interceptor = Faults.Unreachable;
        Scene.Find<ShopScreen>()!.UpdateCatalogInBackground();
        Host.Run(8);
        Assert.IsType<ShopFailedToConnectPopup>(RunningGame.CurrentScreen);
    }

    [Theory, InlineData("/signed_intent"), InlineData("/revoke")]
    public void The_shop_can_be_left_while_the_server_does_not_respond(string path)
    {
        Program.Start();
        OpenShop();
        Program.Proxy.Interceptor = Faults.ForPath(path, Faults.NoResponse);

        Player.Click("Buy");
        // Without an answer to /signed_intent no sheet appears, hence the null check. For /revoke
        // the sheet opens, and cancelling it leads to the request that stays unanswered.
        Scene.Find<StoreSheet>()?.OnCancel();
        // Within ten seconds the game must give up waiting and show a popup with an Ok button.
        Host.Run(10);

        Player.Click("Ok");
        PressEscape();
        Assert.IsType<HomeScreen>(RunningGame.CurrentScreen);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void The_shop_can_be_left_while_a_paid_purchase_awaits_verification(bool isAccepted)
    {
        Program.Start();
        OpenShop();
        var coins = Coins;

        Program.Proxy.Interceptor = Faults.ForPath("/payments/verify", Faults.Status(500));
        OpenPaymentSheet().OnBuy();
        // The shop stops waiting within 12 seconds and reports the purchase as pending. The
        // transaction remains open, so the next click on Buy leads to the same popup instead of a
        // payment sheet.
        Host.Run(12);
        Assert.Equal("ExistingPurchasePending", FailureReason);

        Player.Click("Ok");
        Player.Click("Buy");
        Assert.Equal("ExistingPurchasePending", FailureReason);

        Player.Click("Ok");
        PressEscape();
        Assert.IsType<HomeScreen>(RunningGame.CurrentScreen);

        // The verdict comes after the player has left the shop. Acceptance adds the coins in the
        // lobby; refusal changes nothing and opens no popup.
        Program.Proxy.Interceptor = isAccepted ? null : Faults.ForPath("/payments/verify", Faults.Refuse(4100));
        Host.Run(12);
        Assert.Equal(isAccepted ? coins + PackCoins : coins, Coins);
        Assert.IsType<HomeScreen>(RunningGame.CurrentScreen);   // the player already knows about the failure
    }

    /// <summary>The store usually answers within a few frames, during which an indicator would only flicker.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void The_waiting_indicator_appears_only_for_slow_purchases(bool takesTime)
    {
        Program.Start();
        OpenShop();
        var sheet = OpenPaymentSheet();
        // The fault is set once the sheet is open and makes the verification outlast the 90 frames
        // observed.
        if (takesTime) Program.Proxy.Interceptor = Faults.ForPath("/payments/verify", Faults.Status(500));
        sheet.OnBuy();

        var highestAlpha = 0f;
        for (var i = 0; i < 90; i++)
        {
            Host.Frame();
            var indicator = Scene.Find<StoreWaitingIndicator>();
            if (indicator is not { Object.ActiveInHierarchy: true }) continue;
            // Taking the maximum over the frames catches an indicator that flashes up briefly. The
            // result must be 0 or full opacity.
            highestAlpha = Math.Max(highestAlpha, indicator.sign.Alpha);
        }

        Assert.Equal(takesTime ? 1 : 0, highestAlpha);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Losing_the_connection_while_paying_closes_the_shop_unless_it_is_restored(bool comesBack)
    {
        Program.Start();
        OpenShop();
        var coins = Coins;

        var sheet = OpenPaymentSheet();
        Program.Proxy.Interceptor = Faults.ForPath("/payments/verify", Faults.Status(500));
        sheet.OnBuy();
        Host.Run(0.5);
        // The device reports no network from here on, while requests are governed by the
        // interceptor. Even if the network does not come back, the pack can therefore be credited
        // at the end.
        Device.Network = Zorvane.Engine.Network.None;
        Host.Run(1);
        Assert.IsType<ShopOfflinePopup>(RunningGame.CurrentScreen);

        if (comesBack) Device.Network = Zorvane.Engine.Network.Local;
        // Yes tries again: with a network it leads back to the shop, without one to the home
        // screen.
        Player.Click("Yes");
        Host.Run(1);
        Assert.IsType(comesBack ? typeof(ShopScreen) : typeof(HomeScreen), RunningGame.CurrentScreen);
        Assert.True(ZorvaneNavigation.Instance!.InputEnabled);

        Program.Proxy.Interceptor = null;
        Host.Run(5);
        Assert.Equal(coins + PackCoins, Coins);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void The_shop_reports_a_missing_connection_and_opens_once_connected(bool comesBack)
    {
        Program.Start();
        Host.Run(1);

        Program.Proxy.Interceptor = Faults.Unreachable;
        // Both faults are needed: the interceptor stops the requests, and the device state makes
        // the game show the offline popup instead of the one for an unreachable server.
        Device.Network = Zorvane.Engine.Network.None;
        OpenShop();
        Host.Run(20);
        Assert.IsType<ShopOfflinePopup>(RunningGame.CurrentScreen);

        if (comesBack)
        {
            Program.Proxy.Interceptor = null;
            Device.Network = Zorvane.Engine.Network.Local;
        }
        Player.Click("Yes");
        Host.Run(3);
        Assert.IsType(comesBack ? typeof(ShopScreen) : typeof(HomeScreen), RunningGame.CurrentScreen);
        if (!comesBack) return;

        var buttons = Scene.FindAll<Button>();
        Assert.Contains(buttons, static button => button is { Name: "Buy", Object.ActiveInHierarchy: true });
    }

    /// <summary>At weekends, the medium pack contains more coins, and the large one costs less.</summary>
    [Theory, InlineData(5, 650, ""), InlineData(6, 975, "650 +50%"), InlineData(6, 1500, "10 toy $")]
    public void A_pack_credits_the_displayed_amount_for_the_displayed_price(int day, int expected, string sale)
    {
        // In June 2026, the 5th is a Friday and the 6th a Saturday. The default offset of zero
        // makes this noon in UTC.
        Restart(new(2026, 6, day, 12, 0, 0, default));
        Program.Start();
        OpenShop();
        var coins = Coins;

        // The cell is found by its amount, so a wrong number of coins already fails here. On
        // Saturday the medium pack holds 650 plus 50%, which is 975.
        var cell = Scene.FindAll<ShopProductCell>().Single(cell => cell.valueLabel.Text == $"{expected}");
        TextLabel[] saleLabels = [cell.preDiscountValueLabel, cell.moreValuePercentLabel, cell.preDiscountPriceLabel];
        // Hidden labels are left out and the rest joined in the order of the array: amount before
        // the sale, percentage, price before the sale. On Friday none is left.
        var shownSale = saleLabels.Where(static l => l.Object.ActiveInHierarchy).Select(static l => l.Text);
        Assert.Equal(sale, string.Join(' ', shownSale));

        cell.OnBuyButtonClick();
        Host.Run(1);
        var sheet = Scene.Find<StoreSheet>()!;
        // The price on the sheet has to agree with the price in the shop, including the weekend
        // discount.
        Assert.Contains(cell.priceLabel.Text, sheet.buyText!.Text);
        sheet.OnBuy();
        Host.Run(4);

        Assert.Equal(coins + expected, Coins);
        AssertNothingFailed();
    }

    /// <summary>The player has too few coins to continue a lost game.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Continuing_with_too_few_coins_leads_through_the_shop_back_to_the_game(bool buys)
    {
        Program.Start();
        RunningGame.OpenLevel("Heart", GameLogic.GameMode.Journey);
        Host.Run(3);
        Assert.True(Player.Move());

        // Continuing costs 100 coins, so 50 are too few and PlayOn opens the shop.
        SingleInstance<EconomyManager>.Instance!.DebugSetAmount<CoinsData>(50);
        Player.Game.DebugEndGame(win: false);
        Host.Run(8);

        Player.Click("PlayOn");
        Host.Run(2);
        Assert.IsType<ShopScreen>(RunningGame.CurrentScreen);
        Assert.False(Scene.Container.Resolve<WalletView>().canvasGroup.TakesHits);   // a click would open another shop

        if (buys) OpenPaymentSheet().OnBuy();
        else PressEscape();
        // The long wait covers the credit and the return to the game, which is paid for and
        // continues without another click: 50 + 3500 - 100 = 3450. After Escape, the 50 coins
        // remain and the game does not continue.
        Host.Run(15);

        Assert.Equal(buys ? 50 + PackCoins - 100 : 50, Coins);
        Assert.Equal(buys, RunningGame.CurrentScreen is GameScreen);
        Assert.True(ZorvaneNavigation.Instance!.InputEnabled);
        if (buys) Assert.True(Player.Move());
        AssertNothingFailed();
    }

    [Fact]
    public void Power_up_charges_can_be_bought_after_buying_coins_in_the_shop()
    {
        Program.Start();
        var economy = SingleInstance<EconomyManager>.Instance!;
        RunningGame.OpenClassic();
        Host.Run(3);

        economy.DebugSetAmount<CoinsData>(50);
        economy.DebugSetAmount<PowerupDataSingleTile>(0);
        Host.Run(1);

        ClickPowerUp(PowerUpType.SingleTile);
        Host.Run(1);
        // This purchase is interrupted by the shop and resumes after the pack is credited. It
        // takes 100 of the 3550 coins and adds 3 charges.
        Scene.Find<PowerupPurchaseView>()!.OnClickBuy();
        Host.Run(2);
        Assert.IsType<ShopScreen>(RunningGame.CurrentScreen);

        OpenPaymentSheet().OnBuy();
        Host.Run(10);
        Assert.Equal((50 + PackCoins - 100, 3), (Coins, economy.GetItemAmount<PowerupDataSingleTile>()));
        Assert.IsType<GameScreen>(RunningGame.CurrentScreen);
        Assert.True(Player.Move());
        AssertNothingFailed();
    }

    [Fact]
    public void At_weekends_continuing_costs_a_video_instead_of_coins()
    {
        // A Saturday, on which continuing costs a video. Two days later it is Monday, and the
        // configuration has to return to coins.
        Restart(new DateTimeOffset(2026, 6, 6, 9, 0, 0, TimeSpan.Zero));
        Program.Start();
        RunningGame.OpenLevel("Heart", GameLogic.GameMode.Journey);
        Host.Run(5);
        Assert.True(Player.Move());

        var coins = Coins;
        Player.Game.DebugEndGame(win: false);
        Host.Run(8);
        Player.Click("PlayOn");
        // The video plays during this wait, and the game goes on after Continue.
        Host.Run(15);
        Player.Click("Continue");
        Host.Run(10);

        Assert.IsType<GameScreen>(RunningGame.CurrentScreen);
        Assert.True(Player.Move());
        Assert.Equal(coins, Coins);

        Restart(Time.Utc.AddDays(2));
        Program.Start();
        Assert.Equal(PurchaseType.Coins, ZorvaneConfig.PlayOnConfig!.PurchaseType());
        AssertNothingFailed();
    }

    [Fact]
    public void Power_up_charges_can_be_paid_for_with_a_video_once_the_player_is_online()
    {
        // Without initial charges, a click on the button leads to a purchase at once, which yields
        // 3.
        SDK.RemoteConfig.SetLocalOverrides("""
            { "power_up_config": {
                "modes_enabled": { "classic": true }, "purchase_type": "rewarded_ad",
                "power_ups": { "single_tile": { "initial_amount": 0, "purchase_amount": 3 } } } }
            """);

        Program.Start();
        var network = Device.Network;
        // The game opens offline, and the network returns when its buttons already exist. They
        // have to notice the change, or the click below could not start a video.
        Device.Network = Zorvane.Engine.Network.None;
        RunningGame.OpenClassic();
        Host.Run(5);
        Device.Network = network;
        Host.Frame();

        ClickPowerUp(PowerUpType.SingleTile);
        Host.Run(15);
        Player.Click("Continue");
        Host.Run(3);
        Assert.Equal(3, SingleInstance<EconomyManager>.Instance!.GetItemAmount<PowerupDataSingleTile>());

        Device.Network = Zorvane.Engine.Network.None;
        Host.Frame();
        var button = Scene.Find<PowerupButtonsContainer>()!.GetButton(PowerUpType.SingleTile);
        Assert.Equal("3", button.counter.Text);   // can still be used

        // The listener belongs to the container of the current game screen, so it has to be looked
        // up before the game is left.
        var scope = RunningGame.CurrentScreen.Object.Get<ContainerScope>()!;
        var changes = 0;
        scope.Container!.Resolve<DisposableAdStateListener>().OnChange += () => changes++;
        PressEscape(wait: 15);
        // Leaving the game may itself raise changes, so the count starts over after that. Negating
        // the value on the next line makes it a change whatever the state was.
        changes = 0;
        AdStateListener.InternetAvailable.Value = !AdStateListener.InternetAvailable.Value;
        Assert.Equal(0, changes);   // the buttons of the closed game are gone
        AssertNothingFailed();
    }

    [Fact]
    public void A_paid_purchase_is_credited_even_if_its_file_is_locked_at_launch()
    {
        Program.Start();
        OpenShop();
        var coins = Coins;
        var sheet = OpenPaymentSheet();
        // Leaves a purchase that is paid but not verified, which the store has to find in its file
        // at the next launch.
        Program.Proxy.Interceptor = Faults.ForPath("/payments/verify", Faults.Status(500));
        sheet.OnBuy();
        Host.Run(0.5);

        Restart();
        Program.Proxy.Interceptor = null;
        var purchases = Path.Combine(Folders.Root, "store.json");
        // FileShare.None keeps the program from opening the file until the block ends. The launch
        // has to work without the purchase, and must not forget it either.
        using (File.Open(purchases, FileMode.Open, FileAccess.Read, FileShare.None))
        {
            Program.Start();
            Host.Run(3);
            Assert.Equal(coins, Coins);
        }

        // The store tries again when the player returns to the lobby.
        RunningGame.OpenClassic();
        Host.Run(3);
        PressEscape(wait: 15);
        Assert.Equal(coins + PackCoins, Coins);
    }

    /// <summary>A folder in place of the store's file prevents it from being saved.</summary>
    [Fact]
    public void A_purchase_that_the_store_cannot_save_fails_and_can_be_repeated()
    {
        Program.Start();
        OpenShop();
        var coins = Coins;
        var sheet = OpenPaymentSheet();
        var purchases = Path.Combine(Folders.Root, "store.json");
        // The sheet is open before the obstacle appears, so it is the saving of the payment that
        // fails. The player sees Unknown as the reason, and nothing is credited.
        Directory.CreateDirectory(Path.Combine(purchases, "in the way"));
        sheet.OnBuy();
        Host.Run(2);
        Assert.Equal("Unknown", FailureReason);
        Assert.Equal(coins, Coins);

        Directory.Delete(purchases, recursive: true);
        Player.Click("Ok");
        OpenPaymentSheet().OnBuy();
        Host.Run(4);
        // One pack, not two: the failed purchase must not be credited later along with the
        // repeated one.
        Assert.Equal(coins + PackCoins, Coins);
    }
}
