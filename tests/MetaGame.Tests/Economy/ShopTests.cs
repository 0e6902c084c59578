using Zorvane.Server;

namespace Zorvane.Game.Tests;

/// <summary>Buys coins from the store on this computer, with the server in the box.</summary>
public sealed class ShopTests : GameTest
{
    const int PackCoins = 3500;

    readonly List<string> asked = [];

    static long Coins => SingleInstance<EconomyManager>.Instance!.GetItemAmount<CoinsData>();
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
        foreach (var framesAfterPaying in new[] { 0, 1, 2, 3, 4, 6, 9, 20, 60, 90 })
        {
            OpenShop();
            Choose().OnBuy();
            WaitFor(() => SDK.InApps.IsTransactionInProgress);
            for (var i = 0; i < framesAfterPaying; i++) Host.Frame();
            Program.Restart();
            Program.Start();
            Host.Run(4);
            Assert.Equal(coins += PackCoins, Coins);
        }
    }

    /// <summary>The store is asked only after the live-ops service has told what is on sale.</summary>
    [Theory, InlineData("/v1/init"), InlineData("/v1/catalog")]
    public void What_is_paid_for_comes_also_when_a_service_is_late(string path)
    {
        Program.Start();
        var coins = Coins;
        OpenShop();
        var sheet = Choose();
        Program.Gate.Instead = Faults.Only("/payments/verify", Faults.Status(500));
        sheet.OnBuy();
        Host.Run(0.5);
        Restart();
        Program.Gate.Instead = Faults.Only(path, Faults.Status(500));
        Program.Start();
        Host.Run(5);
        Assert.Equal(coins, Coins);
        Program.Gate.Instead = null;
        RunningGame.OpenClassic();
        Host.Run(3);
        PressEscape(wait: 15);
        Assert.Equal(coins + PackCoins, Coins);
    }

    [Fact]
    public void A_server_that_never_saw_the_player_gives_what_he_buys()
    {
        Program.Start();
        var coins = Coins;
        OpenShop();
        Choose().OnBuy();
        Host.Run(4);
        var folder = Directory.CreateTempSubdirectory("zorvane-").FullName;
        Program.Server = new LocalServer(folder, static () => Time.Utc, Program.Box);
        Restart();
        Program.Start();
        Host.Run(20);   // until the game has another token
        OpenShop();
        Choose().OnBuy();
        Host.Run(4);
        Assert.Equal(coins + 2 * PackCoins, Coins);
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>A folder in the place of the inventory keeps it from being written.</summary>
    [Fact]
    public void A_pack_can_be_bought_again_once_the_disk_has_taken_the_first()
    {
        Program.Start();
        OpenShop();
        var coins = Coins;
        var inventory = SimpleStorage.Instance.FilePathForKey(EconomyManager.FileNameInventory);
        DiskQueue.Finish();
        File.Delete(inventory);
        Directory.CreateDirectory(Path.Combine(inventory, "in the way"));
        Choose().OnBuy();
        Host.Run(5);
        Directory.Delete(inventory, recursive: true);
        DiskQueue.Finish();
        Host.Run(5);
        Choose().OnBuy();
        Host.Run(4);
        Assert.Equal(coins + 2 * PackCoins, Coins);
    }

    public static TheoryData<Interception> NoVerdicts => [Faults.Status(500), Faults.Refuse((int)ErrorCodes.InvalidToken)];

    [Theory]
    [MemberData(nameof(NoVerdicts), DisableDiscoveryEnumeration = true)]
    public void A_receipt_is_shown_until_the_server_judges_it_and_the_store_is_told_after_that(Interception noVerdict)
    {
        Program.Start();
        OpenShop();
        var coins = Coins;
        Program.Gate.Passed += exchange => { lock (asked) if (exchange.Path.Contains("/payments/")) asked.Add(exchange.Path); };
        var sheet = Choose();
        Program.Gate.Instead = Faults.Only("/payments/verify", noVerdict);
        sheet.OnBuy();
        Host.Run(2.5);
        Assert.Equal(coins, Coins);
        Assert.True(SDK.InApps.IsTransactionInProgress);
        Program.Gate.Instead = null;
        Host.Run(5);
        Assert.Equal(coins + PackCoins, Coins);
        Assert.False(SDK.InApps.IsTransactionInProgress);
        Assert.Equal(["/api/v4/payments/signed_intent", "/api/v4/payments/verify"], asked.Distinct());
        Assert.True(ZorvaneNavigation.Instance!.InputEnabled);
    }

    [Fact]
    public async Task A_visit_tells_the_level_that_the_journey_waits_at()
    {
        Program.Start();
        var journey = PreparedJourney.Open(won: 3, seen: 3);
        Host.Run(1);
        await journey;
        string? Level()
        {
            OpenShop();
            Player.Click("Back");
            return (string?)Events.Last(static told => told.Name == "Store_Open").Payload["level"];
        }
        Assert.Equal("4", Level());
        PreparedJourney.Win(int.MaxValue);
        var last = SingleInstance<ProgressionEventManager>.Instance!.ActiveProgressionEventData!.GetLevelsIndexes()[^1];
        Assert.Equal($"{last}", Level());
    }

    [Theory]
    [InlineData("Cancel", "UserCancelled")]
    [InlineData("Decline", "PaymentDeclined")]
    public void Whoever_does_not_pay_gets_nothing_and_reads_why(string button, string reason)
    {
        Program.Box.MarksTesters = true;   // they can refuse the payment
        Program.Start();
        OpenShop();
        var coins = Coins;
        Choose();
        Player.Click(button);
        Host.Run(1);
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
        Program.Gate.Instead = Faults.Only("/payments/verify", Faults.Refuse(4100));
        sheet.OnBuy();
        Host.Run(3);
        Assert.Equal("Unknown", SaidReason);
        DiskQueue.Finish();   // the store is told when the disk is done, which lives in real time
        Host.Run(0.1);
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
        OpenShop(priceToReach: (int)Coins + PackCoins);
        Choose().OnBuy();
        Host.Run(5);
        Assert.Null(Scene.Find<ShopScreen>());
        Assert.Contains(Program.Events, static told => told.Name == "Store_Close" && (string?)told.Payload["reason"] == "purchase_success");
        AssertNothingFailed();
    }

    [Fact]
    public void Coins_that_come_in_the_shop_buy_nothing_for_whoever_is_led_away_from_there()
    {
        Program.Start();
        RunningGame.OpenClassic();
        Host.Run(3);
        var economy = SingleInstance<EconomyManager>.Instance!;
        economy.DebugSetAmount<CoinsData>(50);
        economy.DebugSetAmount<PowerupDataSingleTile>(0);
        Player.Click(Scene.Find<PowerupButtonsContainer>()!.GetButton(PowerUpType.SingleTile).Rectangle);
        Host.Run(1);
        Scene.Find<PowerupPurchaseView>()!.OnClickBuy();
        Host.Run(2);
        Program.Box.Grant("coins", 500);
        SDK.GameServer.ForceReinit();
        Host.Run(4);
        Assert.IsType<ShopScreen>(RunningGame.Shown);
        Host.OpenLink("https://zorvane.example/?action=daily");
        Host.Run(10);
        Assert.Equal((550, 0, true), (Coins, economy.GetItemAmount<PowerupDataSingleTile>(), ZorvaneNavigation.Instance!.InputEnabled));
    }

    [Fact]
    public void The_shop_opens_again_after_the_connection_was_lost()
    {
        Program.Start();
        Program.Gate.Instead = Faults.Unreachable;
        OpenShop();
        Host.Run(8);
        Assert.IsType<ShopFailedToConnectPopup>(RunningGame.Shown);
        Player.Click("Yes");
        Program.Gate.Instead = null;
        OpenShop();
        Assert.Equal(5, Scene.FindAll<ShopProductCell>().Count());
    }

    [Fact]
    public void The_shop_opens_also_while_the_offers_change()
    {
        Program.Start();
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
    public void An_open_shop_can_be_brought_up_to_date()
    {
        Program.Start();
        OpenShop();
        var coins = Coins;
        Scene.Find<ShopScreen>()!.UpdateCatalogInBackground();
        Host.Run(1);
        Choose().OnBuy();
        Host.Run(4);
        Assert.Equal(coins + PackCoins, Coins);
        Program.Gate.Instead = Faults.Unreachable;
        Scene.Find<ShopScreen>()!.UpdateCatalogInBackground();
        Host.Run(8);
        Assert.IsType<ShopFailedToConnectPopup>(RunningGame.Shown);
    }

    [Theory, InlineData("/signed_intent"), InlineData("/revoke")]
    public void A_silent_server_keeps_nobody_in_the_shop(string path)
    {
        Program.Start();
        OpenShop();
        Program.Gate.Instead = Faults.Only(path, Faults.Silent);
        Player.Click("Buy");
        Scene.Find<StoreSheet>()?.OnCancel();
        Host.Run(10);
        Player.Click("Ok");
        PressEscape();
        Assert.IsType<HomeScreen>(RunningGame.Shown);
    }

    [Fact]
    public void Whoever_has_paid_need_not_wait_for_a_silent_server()
    {
        Program.Start();
        OpenShop();
        var coins = Coins;
        Program.Gate.Instead = Faults.Only("/payments/verify", Faults.Status(500));
        Choose().OnBuy();
        Host.Run(12);
        Assert.Equal("ExistingPurchasePending", SaidReason);
        Player.Click("Ok");
        Player.Click("Buy");
        Assert.Equal("ExistingPurchasePending", SaidReason);
        Player.Click("Ok");
        PressEscape();
        Assert.IsType<HomeScreen>(RunningGame.Shown);
        Program.Gate.Instead = null;
        Host.Run(12);
        Assert.Equal(coins + PackCoins, SingleInstance<EconomyManager>.Instance!.GetItemAmount<CoinsData>());
    }

    /// <summary>The store mostly answers within some frames, and a sign that came and went would flash.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void The_shop_says_that_it_waits_only_when_the_store_takes_its_time(bool takesTime)
    {
        Program.Start();
        OpenShop();
        var sheet = Choose();
        if (takesTime) Program.Gate.Instead = Faults.Only("/payments/verify", Faults.Status(500));
        sheet.OnBuy();
        var seen = 0f;
        for (var i = 0; i < 90; i++)
        {
            Host.Frame();
            if (Scene.Find<WaitingForStore>() is { Object.ActiveInHierarchy: true } wait) seen = Math.Max(seen, wait.sign.Alpha);
        }
        Assert.Equal(takesTime ? 1 : 0, seen);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Without_a_connection_the_shop_says_so_and_stays_only_if_it_comes_back(bool comesBack)
    {
        Program.Start();
        OpenShop();
        Device.Network = Zorvane.Engine.Network.None;
        Host.Run(1);
        Assert.IsType<ShopOfflinePopup>(RunningGame.Shown);
        if (comesBack) Device.Network = Zorvane.Engine.Network.Local;
        Player.Click("Yes");
        Host.Run(1);
        Assert.Equal(comesBack, RunningGame.Shown is ShopScreen);
        Assert.True(ZorvaneNavigation.Instance!.InputEnabled);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Whoever_opens_the_shop_offline_hears_of_it_once_and_finds_it_open_when_the_connection_is_back(bool comesBack)
    {
        Program.Start();
        Host.Run(1);
        Program.Gate.Instead = Faults.Unreachable;
        Device.Network = Zorvane.Engine.Network.None;
        OpenShop();
        Host.Run(20);
        Assert.IsType<ShopOfflinePopup>(RunningGame.Shown);
        if (comesBack) (Program.Gate.Instead, Device.Network) = (null, Zorvane.Engine.Network.Local);
        Player.Click("Yes");
        Host.Run(3);
        Assert.Equal(comesBack, RunningGame.Shown is ShopScreen);
        if (comesBack) Assert.Contains(Scene.FindAll<Button>(), static button => button is { Name: "Buy", Object.ActiveInHierarchy: true });
    }

    [Theory, InlineData(5, 650), InlineData(6, 975)]
    public void A_pack_brings_what_it_says_also_when_it_holds_more_than_usual(int day, int expected)
    {
        Restart(new(2026, 6, day, 12, 0, 0, default));
        Program.Start();
        OpenShop();
        var coins = Coins;
        var cell = Scene.FindAll<ShopProductCell>().Single(cell => cell.valueLabel.Text == $"{expected}");
        cell.OnBuyButtonClick();
        Host.Run(1);
        Scene.Find<StoreSheet>()!.OnBuy();
        Host.Run(4);
        Assert.Equal(coins + expected, Coins);
        AssertNothingFailed();
    }

    /// <summary>The player has fewer coins than the continue of a lost game costs.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Too_few_coins_lead_to_the_shop_and_back_to_the_game(bool buys)
    {
        Program.Start();
        RunningGame.OpenLevel("Heart", GameLogic.GameMode.Journey);
        Host.Run(3);
        Assert.True(Player.Move());
        SingleInstance<EconomyManager>.Instance!.DebugSetAmount<CoinsData>(50);
        Player.Game.DebugEndGame(win: false);
        Host.Run(8);
        Player.Click("PlayOn");
        Host.Run(2);
        Assert.IsType<ShopScreen>(RunningGame.Shown);
        if (buys) Choose().OnBuy();
        else PressEscape();
        Host.Run(15);
        Assert.Equal(buys ? 50 + PackCoins - 100 : 50, Coins);
        Assert.Equal(buys, RunningGame.Shown is GameScreen);
        Assert.True(ZorvaneNavigation.Instance!.InputEnabled);
        if (buys) Assert.True(Player.Move());
        AssertNothingFailed();
    }

    [Fact]
    public void Charges_of_a_power_up_can_be_bought_by_way_of_the_shop()
    {
        Program.Start();
        var economy = SingleInstance<EconomyManager>.Instance!;
        RunningGame.OpenClassic();
        Host.Run(3);
        economy.DebugSetAmount<CoinsData>(50);
        economy.DebugSetAmount<PowerupDataSingleTile>(0);
        Host.Run(1);
        Player.Click(Scene.Find<PowerupButtonsContainer>()!.GetButton(PowerUpType.SingleTile).Rectangle);
        Host.Run(1);
        Scene.Find<PowerupPurchaseView>()!.OnClickBuy();
        Host.Run(2);
        Assert.IsType<ShopScreen>(RunningGame.Shown);
        Choose().OnBuy();
        Host.Run(10);
        Assert.Equal((50 + PackCoins - 100, 3), (Coins, economy.GetItemAmount<PowerupDataSingleTile>()));
        Assert.IsType<GameScreen>(RunningGame.Shown);
        Assert.True(Player.Move());
        AssertNothingFailed();
    }

    [Fact]
    public void At_the_weekend_a_continue_is_paid_with_a_video()
    {
        Restart(new DateTimeOffset(2026, 6, 6, 9, 0, 0, TimeSpan.Zero));
        Program.Start();
        RunningGame.OpenLevel("Heart", GameLogic.GameMode.Journey);
        Host.Run(5);
        Assert.True(Player.Move());
        var coins = Coins;
        Player.Game.DebugEndGame(win: false);
        Host.Run(8);
        Player.Click("PlayOn");
        Host.Run(15);
        Player.Click("Continue");
        Host.Run(10);
        Assert.IsType<GameScreen>(RunningGame.Shown);
        Assert.True(Player.Move());
        Assert.Equal(coins, Coins);
        Restart(Time.Utc.AddDays(2));
        Program.Start();
        Assert.Equal(PurchaseType.Coins, ZorvaneConfig.PlayOnConfig!.PurchaseType());
        AssertNothingFailed();
    }

    [Fact]
    public void Charges_of_a_power_up_can_be_paid_with_a_video()
    {
        SDK.RemoteConfig.SetLocalOverrides("""
            { "power_up_config": {
                "modes_enabled": { "classic": true }, "purchase_type": "rewarded_ad",
                "power_ups": { "single_tile": { "initial_amount": 0, "purchase_amount": 3 } } } }
            """);
        Program.Start();
        RunningGame.OpenClassic();
        Host.Run(5);
        Player.Click(Scene.Find<PowerupButtonsContainer>()!.GetButton(PowerUpType.SingleTile).Rectangle);
        Host.Run(15);
        Player.Click("Continue");
        Host.Run(3);
        Assert.Equal(3, SingleInstance<EconomyManager>.Instance!.GetItemAmount<PowerupDataSingleTile>());
        AssertNothingFailed();
    }
}
