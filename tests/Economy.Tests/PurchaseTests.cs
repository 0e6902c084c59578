/*
 * Checks that a paid pack ends up in the balance exactly once when the game is killed, a file
 * cannot be used, the server fails or the connection drops. A typical test opens the shop, pays
 * through the payment sheet while Program.Proxy.Interceptor or a blocked file causes trouble, then
 * removes the trouble and compares coins. The balance starts at 200 and a pack adds 3500, so 3700
 * means credited once and 7200 means two purchases. The interceptor stays in force until it is
 * replaced, so the order of setting it, paying and restarting decides which request fails.
 */
using Zorvane.Server;

namespace Zorvane.Game.Tests;

/// <summary>Payments for coins, which must be credited exactly once whatever goes wrong.</summary>
public sealed class PurchaseTests : ShopTest
{
    /// <summary>The server's error code for a rejected receipt.</summary>
    const int Rejected = 4100;

    /// <summary>
    /// Where the store keeps its purchases on disk. Tests lock this path or put a folder there to
    /// make reading or saving fail.
    /// </summary>
    static string StoreFile => Path.Combine(Folders.Root, "store.json");

    /// <summary>Opens a game and returns to the lobby, where the game tries again what failed at launch.</summary>
    void LeaveLobbyAndReturn()
    {
        RunningGame.OpenClassic();
        Host.Run(3);
        PressEscape(wait: 15);
    }

    [Fact]
    public void A_paid_purchase_is_credited_once_no_matter_when_the_game_is_killed()
    {
        Program.Start();
        var coins = Coins;
        // The kill comes at a different point of the purchase in each round, with the early frames
        // covered most densely. The expected balance grows by 3500 per round, so a loss or a
        // double credit also shows in later rounds.
        foreach (var framesAfterPaying in new[] { 0, 1, 2, 3, 4, 6, 9, 20, 60, 90 })
        {
            OpenShop();
            OpenPaymentSheet().OnBuy();
            // Frames are counted from the moment the transaction is in progress; killing the game
            // before that could mean that nothing was paid.
            WaitFor(() => SDK.InApps.IsTransactionInProgress);
            Host.Frames(framesAfterPaying);

            Restart();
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
        OpenShop();
        BuyPackWithoutVerification();

        Restart();
        // Replaces the interceptor that blocked verification. From here just the given path fails,
        // and the purchase has to wait for that service.
        Program.Proxy.Interceptor = Faults.ForPath(path, Faults.Status(500));
        Program.Start();
        Host.Run(5);
        Assert.Equal(InitialCoins, Coins);

        Program.Proxy.Interceptor = null;
        // Nothing is bought again here: returning to the lobby is what triggers the new attempt.
        LeaveLobbyAndReturn();
        Assert.Equal(InitialCoins + PackCoins, Coins);
    }

    [Fact]
    public void A_paid_purchase_is_credited_even_if_its_file_is_locked_at_launch()
    {
        Program.Start();
        OpenShop();
        BuyPackWithoutVerification();

        Restart();
        // Verification works again, which leaves the locked file as the one obstacle.
        Program.Proxy.Interceptor = null;
        // FileShare.None refuses other attempts to open the file until the end of the block, which
        // spans the launch and the first three seconds.
        using (File.Open(StoreFile, FileMode.Open, FileAccess.Read, FileShare.None))
        {
            Program.Start();
            Host.Run(3);
            Assert.Equal(InitialCoins, Coins);
        }

        LeaveLobbyAndReturn();
        Assert.Equal(InitialCoins + PackCoins, Coins);
    }

    [Fact]
    public void A_purchase_that_the_store_cannot_save_fails_and_can_be_repeated()
    {
        Program.Start();
        OpenShop();
        var sheet = OpenPaymentSheet();
        // A file cannot be written where a folder has the same path, so the store fails to save
        // the purchase when the player pays.
        Directory.CreateDirectory(Path.Combine(StoreFile, "in the way"));   // a folder in place of the file
        sheet.OnBuy();
        Host.Run(2);
        Assert.Equal("Unknown", FailureReason);
        Assert.Equal(InitialCoins, Coins);

        Directory.Delete(StoreFile, recursive: true);
        // The failure popup covers the shop and has to be closed before Buy can be clicked again.
        Player.Click("Ok");
        BuyPack();
        Assert.Equal(InitialCoins + PackCoins, Coins);
    }

    [Fact]
    public void A_pack_can_be_bought_again_after_the_first_purchase_is_saved()
    {
        Program.Start();
        OpenShop();

        var inventory = SimpleStorage.Instance.FilePathForKey(EconomyManager.FileNameInventory);
        // Writes still in the queue could recreate the inventory file after its deletion, so they
        // are finished first.
        DiskQueue.Finish();
        File.Delete(inventory);
        Directory.CreateDirectory(Path.Combine(inventory, "in the way"));   // a folder in place of the file
        BuyPack();

        // With the folder gone the inventory can be saved. The first purchase then gets time to
        // complete, and a second one is possible.
        Directory.Delete(inventory, recursive: true);
        DiskQueue.Finish();
        Host.Run(5);
        BuyPack();
        Assert.Equal(InitialCoins + 2 * PackCoins, Coins);
    }

    [Fact]
    public void Purchases_work_with_a_server_that_does_not_know_the_player()
    {
        Program.Start();
        OpenShop();
        BuyPack();

        var folder = Directory.CreateTempSubdirectory("zorvane-").FullName;
        // The new server starts from an empty folder and therefore has no record of the player.
        // The balance must still reach 200 + 2 * 3500 = 7200, so the coins of the first pack
        // survive the change.
        Program.WebHandlerOverride = new LocalServer(folder, static () => Time.Utc, Program.BuiltInServer);
        Restart();
        Program.Start();
        Host.Run(20);   // until the game has a new token

        OpenShop();
        BuyPack();
        Assert.Equal(InitialCoins + 2 * PackCoins, Coins);
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// Neither an error status nor a refused token says anything about the receipt itself, so the
    /// game must keep the transaction open in both cases.
    /// </summary>
    public static TheoryData<RequestInterceptor> TemporaryFailures =>
        [Faults.Status(500), Faults.Refuse((int)ErrorCodes.InvalidToken)];

    [Theory]
    [MemberData(nameof(TemporaryFailures), DisableDiscoveryEnumeration = true)]
    public void A_transaction_stays_open_and_its_receipt_is_resent_until_the_server_verifies_it(
        RequestInterceptor noVerdict)
    {
        Program.Start();
        OpenShop();

        List<string> requests = [];
        Program.Proxy.RequestCompleted += exchange =>
        {
            if (!exchange.Path.Contains("/payments/")) return;
            // The lock makes exchanges that complete at the same time add their paths one after
            // another.
            lock (requests) requests.Add(exchange.Path);
        };

        var sheet = OpenPaymentSheet();
        // Set once the sheet is open and limited to one path, so the signed intent succeeds and
        // just the verification fails.
        Program.Proxy.Interceptor = Faults.ForPath("/payments/verify", noVerdict);
        sheet.OnBuy();
        Host.Run(2.5);
        Assert.Equal(InitialCoins, Coins);
        Assert.True(SDK.InApps.IsTransactionInProgress);

        Program.Proxy.Interceptor = null;
        Host.Run(5);
        Assert.Equal(InitialCoins + PackCoins, Coins);
        Assert.False(SDK.InApps.IsTransactionInProgress);
        // Distinct folds the repeated verification requests into one entry and keeps the order of
        // first appearance. Any other payment request, such as a revocation, would make the lists
        // differ.
        Assert.Equal(["/api/v4/payments/signed_intent", "/api/v4/payments/verify"], requests.Distinct());
        Assert.True(ZorvaneNavigation.Instance!.InputEnabled);
    }

    [Fact]
    public void A_rejected_receipt_credits_nothing_and_is_not_resent()
    {
        Program.Start();
        OpenShop();
        var sheet = OpenPaymentSheet();
        Program.Proxy.Interceptor = Faults.ForPath("/payments/verify", Faults.Refuse(Rejected));
        sheet.OnBuy();
        Host.Run(3);
        Assert.Equal("Unknown", FailureReason);

        DiskQueue.Finish();   // the store forgets the purchase once everything is saved, which takes real time
        Host.Run(0.1);
        Program.Proxy.Interceptor = null;
        Restart();
        Program.Start();
        Host.Run(4);
        // Verification would succeed after the restart, so a receipt sent again would raise the
        // balance to 3700.
        Assert.Equal(InitialCoins, Coins);
    }

    [Theory]
    [InlineData("Cancel", "UserCancelled")]
    [InlineData("Decline", "PaymentDeclined")]
    public void A_cancelled_or_declined_payment_credits_nothing_and_can_be_repeated(string button, string reason)
    {
        Program.BuiltInServer.TreatsAllAsTesters = true;   // testers can decline the payment
        Program.Start();
        OpenShop();

        OpenPaymentSheet();
        Player.Click(button);
        Host.Run(1);
        Assert.Equal(reason, FailureReason);
        Player.Click("Ok");
        Assert.Equal(InitialCoins, Coins);
        // Passes when the indicator does not exist as well as when it is hidden.
        Assert.False(Scene.Find<StoreWaitingIndicator>() is { Object.ActiveInHierarchy: true });

        BuyPack();
        Assert.Equal(InitialCoins + PackCoins, Coins);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void The_shop_can_be_left_while_a_paid_purchase_awaits_verification(bool isAccepted)
    {
        Program.Start();
        OpenShop();
        BuyPackWithoutVerification();
        // Verification keeps failing for these 12 seconds, after which the shop stops waiting and
        // reports the purchase as pending.
        Host.Run(12);
        Assert.Equal("ExistingPurchasePending", FailureReason);

        Player.Click("Ok");
        Player.Click("Buy");   // not possible until the first purchase is complete
        Assert.Equal("ExistingPurchasePending", FailureReason);

        Player.Click("Ok");
        PressEscape();
        Assert.IsType<HomeScreen>(RunningGame.CurrentScreen);

        // Decides the fate of the purchase after the player has left: verification goes through
        // and brings 3700 coins, or the receipt is rejected and 200 remain.
        Program.Proxy.Interceptor = isAccepted ? null : Faults.ForPath("/payments/verify", Faults.Refuse(Rejected));
        Host.Run(12);
        Assert.Equal(isAccepted ? InitialCoins + PackCoins : InitialCoins, Coins);
        Assert.IsType<HomeScreen>(RunningGame.CurrentScreen);   // the player already knows about the failure
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Losing_the_connection_while_paying_closes_the_shop_unless_it_is_restored(bool comesBack)
    {
        Program.Start();
        OpenShop();
        BuyPackWithoutVerification();
        // The pack is already paid for but not verified, so the connection is lost in the middle
        // of a purchase.
        Device.Network = Engine.Network.None;
        Host.Run(1);
        Assert.IsType<ShopOfflinePopup>(RunningGame.CurrentScreen);

        if (comesBack) Device.Network = Engine.Network.Local;
        // Yes tries again: with the network back it returns to the shop, without it the player
        // lands in the lobby.
        Player.Click("Yes");
        Host.Run(1);
        Assert.IsType(comesBack ? typeof(ShopScreen) : typeof(HomeScreen), RunningGame.CurrentScreen);
        Assert.True(ZorvaneNavigation.Instance!.InputEnabled);

        // When comesBack is false, the device still reports no network here. The coins are
        // expected all the same once the proxy lets the verification through.
        Program.Proxy.Interceptor = null;
        Host.Run(5);
        Assert.Equal(InitialCoins + PackCoins, Coins);
    }

    /// <summary>The store usually answers within a few frames, during which an indicator would only flicker.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void The_waiting_indicator_appears_only_for_slow_purchases(bool isSlow)
    {
        Program.Start();
        OpenShop();
        var sheet = OpenPaymentSheet();
        if (isSlow) Program.Proxy.Interceptor = Faults.ForPath("/payments/verify", Faults.Status(500));
        sheet.OnBuy();

        var highestAlpha = 0f;
        // The indicator can come and go within these 90 frames, so the highest opacity is recorded
        // instead of the last one.
        for (var i = 0; i < 90; i++)
        {
            Host.Frame();
            var indicator = Scene.Find<StoreWaitingIndicator>();
            if (indicator is not { Object.ActiveInHierarchy: true }) continue;
            highestAlpha = Math.Max(highestAlpha, indicator.sign.Alpha);
        }

        // A fast purchase must never show a trace of the indicator, and a slow one must show it at
        // full opacity.
        Assert.Equal(isSlow ? 1 : 0, highestAlpha);
    }
}
