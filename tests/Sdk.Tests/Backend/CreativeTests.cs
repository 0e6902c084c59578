using Corvantis.LiveOps;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Game.Tests;

/// <summary>The offer that the server in the box sends to players who leave the shop.</summary>
public sealed class CreativeTests : GameTest
{
    readonly List<string> asked = [];

    static ILiveOps LiveOps => Scene.Container.Resolve<ILiveOps>();
    static IReadOnlyList<Creative> Waiting => LiveOps.Creatives;
    int Downloads => asked.Count(static path => path.EndsWith("/more_coins_offer", StringComparison.Ordinal));

    void Start(Action<Container>? more = null)
    {
        Program.Gate.Passed += exchange => { lock (asked) asked.Add(exchange.Path); };
        Program.Start(more);
        Host.Run(2);
    }

    void LeaveShop(double wait = 2)
    {
        Scene.Container.Resolve<ILiveOpsShopClosedTriggerController>().ShopScreenClosed(0);
        Host.Run(wait);
    }

    /// <summary>Shows a creative as the game would; the task ends when it is closed.</summary>
    Task Show(Creative creative)
    {
        var shown = new ShowCreativeJob(creative).Execute();
        Host.Run(1);
        return shown;
    }

    IEnumerable<string> Triggers =>
        from line in Program.Box.ReadJournal() where line["trigger"] is not null select line["trigger"]!.ToString(Formatting.None);

    [Fact]
    public void An_offer_is_downloaded_once_filled_shown_and_closed()
    {
        Start();
        LeaveShop();
        LeaveShop();
        Assert.Single(Waiting);   // the same offer: the player is not to see it once for each visit
        var shown = Show(Waiting[0]);
        LeaveShop();
        Assert.Equal((2, 1), (Waiting.Count, Downloads));
        var popup = Scene.Find<LiveOpsPopupComponent>()!;
        Assert.Equal(
            Waiting[0].Model.Layout!.Select(static element => element.InternalName),
            popup.GetLayout().Select(static element => element.InternalName));
        var texts = popup.Object.GetAllInChildren<TextLabel>().Select(static label => label.Text).ToArray();
        Assert.Contains("More coins!", texts);
        Assert.Contains("975", texts);
        Assert.Contains("650", texts);
        Assert.Contains("50%", texts);
        Assert.Contains("5 toy $", texts);
        Assert.Contains("Today only", texts);

        Player.Click("close");
        Host.Run(1);
        Assert.True(shown.IsCompletedSuccessfully);
        Assert.Contains("""{"key":"creative_action","arguments":{"id":1,"layout_internal_name":"close"}}""", Triggers);
        Assert.Single(Waiting);
        Assert.Contains(Bundle.Loaded, static bundle => bundle.Name == "more_coins_offer");
        Show(Waiting[0]);
        PressEscape();
        Assert.Empty(Waiting);
        Assert.DoesNotContain(Bundle.Loaded, static bundle => bundle.Name == "more_coins_offer");
        AssertNothingFailed();
    }

    /// <summary>A shop whose purchases end when the test says so.</summary>
    sealed class Shop : MockShopScreenIAPService
    {
        public readonly List<TaskCompletionSource<PurchaseResult>> Purchases = [];

        public override Task<PurchaseResult> MakePurchase(ShopItem shopItem)
        {
            Purchases.Add(new());
            return Purchases[^1].Task;
        }
    }

    [Fact]
    public void An_offer_is_bought_once_however_often_the_player_clicks()
    {
        var shop = new Shop();
        Start(services => services.Replace<IShopScreenIAPService>().FromInstance(shop));
        LeaveShop();
        Show(Waiting[0]);
        Player.Click("Buy");
        Player.Click("Buy");
        Assert.Single(shop.Purchases).SetResult(new());   // the player has thought better of it
        Player.Click("Buy");
        Assert.DoesNotContain(Triggers, static trigger => trigger.Contains("creative_action"));
        shop.Purchases[1].SetResult(new(RewardId: 1));
        Host.Run(1);
        Assert.Contains("""{"key":"creative_action","arguments":{"id":1,"layout_internal_name":"offer"}}""", Triggers);
        AssertNothingFailed();
    }

    [Fact]
    public void An_offer_brings_its_coins_at_once()
    {
        Start();
        LeaveShop();
        Show(Waiting[0]);
        var economy = SingleInstance<EconomyManager>.Instance!;
        var coins = economy.GetItemAmount<CoinsData>();
        Player.Click("Buy");
        Player.Click("Pay");
        Assert.Equal(coins + 975, economy.GetItemAmount<CoinsData>());
        AssertNothingFailed();
    }

    [Fact]
    public void The_service_learns_what_a_loss_and_a_purchase_say_of_the_player()
    {
        Start();
        for (var i = 0; i < 4; i++) Scene.Container.Resolve<CompletedGamesHistory>().AddRecord(new(100, GameLogic.GameMode.Classic));
        PreparedGame.OpenClassic(score: 200, string.Join('\n', Enumerable.Repeat("#.#.#.#.#", 9)), "1", "1", "1");
        Host.Run(1);
        Player.Game.DebugEndGame(win: false);
        Host.Run(5);
        Scene.Container.Resolve<ILiveOpsShopAttributes>().StoreOpened();
        Scene.Container.Resolve<ILiveOpsShopAttributes>().TransactionStarted();
        LeaveShop();
        var learnt = Program.Box.ReadJournal().Select(static line => line["attribute"]).OfType<JObject>()
            .ToLookup(static attribute => (string)attribute["key"]!, static attribute => attribute["arguments"]!["value"]!.ToString());
        Assert.Equal(("120", "100", "1", "1"), (
            learnt["average_classic_score_5g"].Last(), learnt["median_classic_score_5g"].Last(),
            learnt["store_opens"].Last(), learnt["transaction_starts"].Last()));
    }
}
