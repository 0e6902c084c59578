/*
 * Follows an offer from the visit to the shop until it is closed or bought. Start launches the
 * game with the proxy recording request paths, LeaveShop sets off the trigger that queues a
 * creative, and Show opens it as a popup. Tests then click its buttons and look at the waiting
 * creatives, the loaded bundles and the triggers in the built-in server's journal. The last test
 * takes another path and reads the attributes reported after a loss and a shop visit.
 */
using Corvantis.LiveOps;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Game.Tests;

/// <summary>
/// Tests the offer for players who leave the shop, and the live-ops attributes that the game reports.
/// </summary>
public sealed class CreativeTests : GameTest
{
    readonly List<string> requestedPaths = [];

    static ILiveOps LiveOps => Scene.Container.Resolve<ILiveOps>();
    static IReadOnlyList<Creative> WaitingCreatives => LiveOps.Creatives;
    /// <summary>
    /// Counts requests for the artwork by the end of their path. A count of 1 after two offers
    /// means that the second used the artwork already there.
    /// </summary>
    int Downloads => requestedPaths.Count(static path => path.EndsWith("/more_coins_offer", StringComparison.Ordinal));

    void Start(Action<Container>? configure = null)
    {
        // Subscribes before the program starts, so that requests made during the launch are
        // recorded too. The lock protects the list if requests complete on several threads.
        Program.Proxy.RequestCompleted += exchange =>
        {
            lock (requestedPaths) requestedPaths.Add(exchange.Path);
        };
        Program.Start(configure);
        Host.Run(2);
    }

    void LeaveShop(double wait = 2)
    {
        Scene.Container.Resolve<ILiveOpsShopClosedTriggerController>().ShopScreenClosed(0);
        // Gives the game time to report the trigger, receive the offer and download its artwork.
        Host.Run(wait);
    }

    /// <summary>Shows a creative as the game would; the task completes when the creative is closed.</summary>
    Task Show(Creative creative)
    {
        // Not awaited, because the job runs as long as the offer is open; waiting here would never
        // reach the click that closes it.
        var shown = new ShowCreativeJob(creative).Execute();
        Host.Run(1);
        return shown;
    }

    /// <summary>
    /// The journal is read anew whenever this is enumerated, so a later assertion also sees later
    /// triggers. They are written without whitespace so that tests can compare whole strings.
    /// </summary>
    IEnumerable<string> Triggers =>
        from line in Program.BuiltInServer.ReadJournal()
        where line["trigger"] is not null
        select line["trigger"]!.ToString(Formatting.None);

    [Fact]
    public void An_offer_waits_until_it_is_shown_and_is_downloaded_only_once()
    {
        Start();
        LeaveShop();
        LeaveShop();
        Assert.Single(WaitingCreatives);   // the second visit must not queue the same offer again

        Scene.Container.Resolve<IEconomyInitializeHelper>().ActivateEconomy();
        Player.Click("ClassicTab");
        Assert.IsType<ClassicScreen>(RunningGame.CurrentScreen);   // offers do not open by themselves

        Show(WaitingCreatives[0]);
        LeaveShop();   // while the offer is open, another can be queued
        // An offer stays in the list while it is shown and leaves it on closing, so the open one
        // and the new one make two.
        Assert.Equal(2, WaitingCreatives.Count);
        Assert.Equal(1, Downloads);
    }

    [Fact]
    public void An_offer_shows_its_price_and_its_contents()
    {
        Start();
        LeaveShop();
        Show(WaitingCreatives[0]);

        var popup = Scene.Find<LiveOpsPopupComponent>()!;
        Assert.Equal(
            WaitingCreatives[0].Model.Layout!.Select(static element => element.InternalName),
            popup.GetLayout().Select(static element => element.InternalName));

        var texts = popup.Object.GetAllInChildren<TextLabel>().Select(static label => label.Text).ToArray();
        Assert.Contains("More coins!", texts);
        // The offer holds 975 coins instead of 650, which is the 50% more that it advertises: 650
        // + 325.
        Assert.Contains("975", texts);
        Assert.Contains("650", texts);
        Assert.Contains("50%", texts);
        Assert.Contains("5 toy $", texts);
        Assert.Contains("Today only", texts);
    }

    [Fact]
    public void Closing_the_last_offer_also_unloads_its_artwork()
    {
        Start();
        LeaveShop();
        var offer = WaitingCreatives[0];
        var shown = Show(offer);
        LeaveShop();   // queues a second offer

        Player.Click("close");
        Host.Run(1);
        Assert.True(shown.IsCompletedSuccessfully);
        Assert.Contains("""{"key":"creative_action","arguments":{"id":1,"layout_internal_name":"close"}}""", Triggers);
        Assert.Single(WaitingCreatives);
        // The second offer still needs the artwork, so closing the first must not unload it. It
        // goes with the last one below.
        Assert.Contains(Bundle.Loaded, static bundle => bundle.Name == "more_coins_offer");

        Show(WaitingCreatives[0]);
        PressEscape();
        Assert.Empty(WaitingCreatives);
        Assert.DoesNotContain(Bundle.Loaded, static bundle => bundle.Name == "more_coins_offer");
        AssertNothingFailed();

        Show(offer);   // it can no longer be shown, so its dark background must not stay either
        Assert.IsType<HomeScreen>(RunningGame.CurrentScreen);
    }

    /// <summary>A shop whose purchases the test completes.</summary>
    sealed class Shop : MockShopScreenIAPService
    {
        public readonly List<TaskCompletionSource<PurchaseResult>> Purchases = [];

        public override Task<PurchaseResult> MakePurchase(ShopItem shopItem)
        {
            // Hands out a task that stays pending until the test sets its result, so that a click
            // can arrive during a purchase.
            Purchases.Add(new());
            return Purchases[^1].Task;
        }
    }

    [Fact]
    public void Repeated_clicks_start_only_one_purchase()
    {
        var shop = new Shop();
        Start(services => services.Replace<IShopScreenIAPService>().FromInstance(shop));
        LeaveShop();
        Show(WaitingCreatives[0]);

        Player.Click("Buy");
        Player.Click("Buy");
        // The second click came while the first purchase was pending and must not have started
        // another. Single checks this and returns the purchase to complete.
        Assert.Single(shop.Purchases).SetResult(new());   // the player cancels the purchase

        // After a cancelled purchase the button has to work again. This click starts the second
        // purchase, and no action may be reported before it succeeds.
        Player.Click("Buy");
        Assert.DoesNotContain(Triggers, static trigger => trigger.Contains("creative_action"));

        shop.Purchases[1].SetResult(new(RewardId: 1));
        Host.Run(1);
        Assert.Contains("""{"key":"creative_action","arguments":{"id":1,"layout_internal_name":"offer"}}""", Triggers);
        AssertNothingFailed();
    }

    [Fact]
    public void Buying_an_offer_credits_its_coins_immediately()
    {
        Start();
        LeaveShop();
        Show(WaitingCreatives[0]);

        var economy = SingleInstance<EconomyManager>.Instance!;
        var coins = economy.GetItemAmount<CoinsData>();

        Player.Click("Buy");
        Player.Click("Pay");
        // Checked right after the click on "Pay", without running the game any further, so the
        // coins may not arrive late. The 975 is the amount shown in the offer.
        Assert.Equal(coins + 975, economy.GetItemAmount<CoinsData>());
        AssertNothingFailed();
    }

    [Fact]
    public void Losses_and_shop_visits_update_the_live_ops_attributes()
    {
        Start();
        var history = Scene.Container.Resolve<CompletedGamesHistory>();
        // Four games of 100 points and the lost one of 200 make five. Their average is (400 + 200)
        // / 5 = 120, and their median, the third of the sorted scores, is 100.
        for (var i = 0; i < 4; i++) history.AddRecord(new(100, GameLogic.GameMode.Classic));

        PreparedGame.OpenClassic(score: 200, string.Join('\n', Enumerable.Repeat("#.#.#.#.#", 9)), "1", "1", "1");
        Host.Run(1);
        Player.Game.DebugEndGame(win: false);
        Host.Run(5);

        Scene.Container.Resolve<ILiveOpsShopAttributes>().StoreOpened();
        Scene.Container.Resolve<ILiveOpsShopAttributes>().TransactionStarted();
        LeaveShop();

        // An attribute can be reported several times. The lookup keeps all its values in the order
        // of the journal, so Last returns the newest.
        var attributes = Program.BuiltInServer.ReadJournal()
            .Select(static line => line["attribute"])
            .OfType<JObject>()
            .ToLookup(
                static attribute => (string)attribute["key"]!,
                static attribute => attribute["arguments"]!["value"]!.ToString());
        Assert.Equal("120", attributes["average_classic_score_5g"].Last());   // four times 100 and once 200
        Assert.Equal("100", attributes["median_classic_score_5g"].Last());
        Assert.Equal("1", attributes["store_opens"].Last());
        Assert.Equal("1", attributes["transaction_starts"].Last());
    }
}
