/*
 * Takes purchases from the open shop through the store's sheet and the server's check of the
 * receipt to the coins. OpenShop must come before Choose, which returns the sheet on which a test
 * pays, cancels or declines. The gate replaces single answers of the server, and restarts stand
 * for a game that was killed. Nearly all outcomes are read from the coin balance, where one paid
 * pack adds PackCoins.
 */
using Zorvane.Server;

namespace Zorvane.Game.Tests;

/// <summary>Buys coins from the store on this computer, with the server in the box.</summary>
public sealed class ShopTests : GameTest
{
    const int PackCoins = 3500;

    readonly List<string> asked = [];

    static long Coins => SingleInstance<EconomyManager>.Instance!.GetItemAmount<CoinsData>();
    /// <summary>
    /// Null unless the popup about a failed purchase is what the player sees.
    /// </summary>
    static string? SaidReason => (RunningGame.Shown as ShopPurchaseFailedPopup)?.Intent!.Reason.ToString();

    void OpenShop(int? priceToReach = null)
    {
        Scene.Container.Resolve<ZorvaneShopManager>().OpenShopPopup("Test", priceToReach);
        Host.Run(2);
    }

    /// <summary>Presses the price of the largest pack, and sees the store ask.</summary>
    StoreSheet Choose()
    {
        Player.Click("Buy");
        return Scene.Find<StoreSheet>()!;
    }

    [Fact]
    public void A_purchase_is_paid_out_once_wherever_the_game_was_killed()
    {
        Program.Start();
        var coins = Coins;
        // Each number of frames kills the game at another stage, from the very start of the
        // transaction to long after it.
        foreach (var framesAfterPaying in new[] { 0, 1, 2, 3, 4, 6, 9, 20, 60, 90 })
        {
            OpenShop();
            Choose().OnBuy();
            while (!SDK.InApps.IsTransactionInProgress) Host.Frame();
            for (var i = 0; i < framesAfterPaying; i++) Host.Frame();
            Program.Restart();
            Program.Start();
            Host.Run(4);
            // The expected balance grows with each pass, so a pack that is paid out late or twice
            // also upsets the passes after it. Ten passes add 35000 coins.
            Assert.Equal(coins += PackCoins, Coins);
        }
    }

    [Fact]
    public void A_receipt_is_shown_until_the_server_answers_and_the_store_is_told_after_that()
    {
        Program.Start();
        OpenShop();
        var coins = Coins;
        // Attached when the shop is already open, and only payment paths are kept.
        Program.Gate.Passed += exchange => { lock (asked) if (exchange.Path.Contains("/payments/")) asked.Add(exchange.Path); };
        var sheet = Choose();
        // The signed intent still passes; only the verification fails, so the purchase hangs with
        // the receipt unanswered.
        Program.Gate.Instead = Faults.Only("/payments/verify", Faults.Status(500));
        sheet.OnBuy();
        Host.Run(2.5);
        Assert.Equal(coins, Coins);
        // An open transaction is what lets the receipt be shown again once the server recovers.
        Assert.True(SDK.InApps.IsTransactionInProgress);
        Program.Gate.Instead = null;
        Host.Run(5);
        Assert.Equal(coins + PackCoins, Coins);
        Assert.False(SDK.InApps.IsTransactionInProgress);
        // Repeated verifications fold into one entry, and the order of first requests shows the
        // intent before the verification.
        Assert.Equal(["/api/v4/payments/signed_intent", "/api/v4/payments/verify"], asked.Distinct());
        Assert.True(ZorvaneNavigation.Instance!.InputEnabled);
    }

    [Theory]
    [InlineData("Cancel", "UserCancelled")]
    [InlineData("Decline", "PaymentDeclined")]
    public void Whoever_does_not_pay_gets_nothing_and_reads_why(string button, string reason)
    {
        Program.Start();
        OpenShop();
        var coins = Coins;
        Choose();
        Player.Click(button);
        Host.Run(1);
        // The button decides the reason that the popup gives.
        Assert.Equal(reason, SaidReason);
        Player.Click("Ok");
        Assert.Equal(coins, Coins);
        Choose().OnBuy();   // and may think again
        Host.Run(4);
        Assert.Equal(coins + PackCoins, Coins);
    }

    [Fact]
    public void A_refused_receipt_brings_nothing_and_is_not_shown_again()
    {
        Program.Start();
        OpenShop();
        var coins = Coins;
        var sheet = Choose();
        // Unlike a server error, a refusal is a final answer: the purchase ends with a popup
        // instead of further attempts.
        Program.Gate.Instead = Faults.Only("/payments/verify", Faults.Refuse(4100));
        sheet.OnBuy();
        Host.Run(3);
        Assert.Equal("Unknown", SaidReason);
        DiskQueue.Finish();   // the store is told when the disk is done, which lives in real time
        Host.Run(0.1);
        // With the server willing again, a receipt shown after the restart would be paid out, so
        // unchanged coins prove that none was.
        Program.Gate.Instead = null;
        Program.Restart();
        Program.Start();
        Host.Run(4);
        Assert.Equal(coins, Coins);
    }

    [Fact]
    public void The_shop_closes_once_the_player_can_pay_what_he_came_for()
    {
        Program.Start();
        // Exactly one pack away: with 200 coins the price to reach is 3700.
        OpenShop(priceToReach: (int)Coins + PackCoins);
        Choose().OnBuy();
        Host.Run(5);
        Assert.Null(Scene.Find<ShopScreen>());
        Assert.Contains(Program.Events, static told => told.Name == "Store_Close" && (string?)told.Payload["reason"] == "purchase_success");
        AssertNothingFailed();
    }

    [Fact]
    public void The_shop_opens_again_after_the_connection_was_lost()
    {
        Program.Start();
        Program.Gate.Instead = Faults.Unreachable;
        OpenShop();
        // Together with the two seconds in OpenShop, this gives the shop ten seconds to give up.
        Host.Run(8);
        Assert.IsType<ShopFailedToConnectPopup>(RunningGame.Shown);
        Player.Click("Yes");
        // Opened before the shop is asked for again, so that the products can load.
        Program.Gate.Instead = null;
        OpenShop();
        Assert.Equal(5, Scene.FindAll<ShopProductCell>().Count());
    }
}
