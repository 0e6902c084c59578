using System.Globalization;
using Corvantis.LiveOps;
using Newtonsoft.Json;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

public sealed class LiveOpsAttributesTests : GameTest, ILiveOpsAttributes
{
    /// <summary>Records the attributes, triggers and user ID that the game sends to live-ops.</summary>
    sealed class RecordingLiveOps : ILiveOps
    {
        public readonly Dictionary<string, string> Attributes = [];
        public readonly List<string> Triggers = [];
        public string? UserId;

        public event Action<Creative>? CreativeReceived { add { } remove { } }
        public Shop? Shop => null;
        public IReadOnlyList<Creative> Creatives => [];
        public ILiveOpsProcessDelegate? LiveOpsProcessDelegate { get; set; }
        public bool DebugLogsEnabled { get; set; }
        public Task<bool> InitializedTcs => Task.FromResult(true);
        public void Init(string installId) { }

        public bool Trigger(string trigger, Dictionary<string, object?>? arguments)
        {
            Triggers.Add($"{trigger} {JsonConvert.SerializeObject(arguments)}");
            return true;
        }

        public void SetAttribute<TValue>(string key, TValue value) =>
            Attributes[key] = JsonConvert.SerializeObject(value);

        public void SetUserId(string? userId) => UserId = userId;
        public Task<ShopResult> LoadShopAsync() => Task.FromResult(new ShopResult());
        public Task<Creative[]> LoadPiggyBankCreativesAsync() => Task.FromResult<Creative[]>([]);
        public Task<EventsCurrentResponse?> LoadEvents() => Task.FromResult<EventsCurrentResponse?>(null);
    }

    readonly Dictionary<string, object?> attributes = [];
    RecordingLiveOps liveOps = new();

    void ILiveOpsAttributes.Init() { }
    void ILiveOpsAttributes.SetAttribute<TValue>(string key, TValue value) => attributes[key] = value;

    void Start(DateTimeOffset? at = null, StubJourneyManager? journey = null)
    {
        Restart(at);
        liveOps = new();
        Program.Start(services =>
        {
            services.Replace<ILiveOps>().FromInstance(liveOps);
            if (journey is not null) services.Replace<IJourneyManager>().FromInstance(journey);
        });
    }

    /// <summary>The coins that every player starts with.</summary>
    static int FirstCoins => Get<IEconomyConfig>().InitialCoins;

    static T Get<T>() => Scene.Container.Resolve<T>();

    [Theory]
    [InlineData(4, "")]
    [InlineData(7, "average_classic_score_5g=10 median_classic_score_5g=10")]
    [InlineData(10, "average_classic_score_10g=17 average_classic_score_5g=10 "
        + "median_classic_score_10g=11 median_classic_score_5g=10")]
    public void Score_statistics_are_sent_when_enough_games_have_been_played(int count, string expected)
    {
        // Newest first. Of all ten scores, the two in the middle are 11 and 12, and the mean is 17.9.
        int[] scores = [14, 3, 10, 20, 7, 11, 12, 13, 9, 80];
        var records = scores.Take(count)
            .Select(static score => new CompletedGamesHistoryRecord(score, GameLogic.GameMode.Classic));
        new LiveOpsGamesStatsTracker(new TestDummyCompletedGamesHistory(records), this).Update();

        var sent = attributes.Select(static a => $"{a.Key}={a.Value}").Order(StringComparer.Ordinal);
        Assert.Equal(expected, string.Join(' ', sent));
    }

    [Fact]
    public void Interstitial_attributes_cover_the_latest_ads_and_the_history_is_limited()
    {
        var saved = new SimpleStorageSavedValue<InterstitialHistory>("InterstitialHistory", new());
        var adverts = new LiveOpsInterstitialsAttributesCalculator(this, saved);

        for (var i = 1; i < 20; i++) adverts.HandleAdCheckCompleted(i % 4 != 0);
        for (var i = 1; i < 30; i++) adverts.HandleAdShown(i);
        adverts.HandleAdShown(0);
        Assert.Empty(attributes);

        adverts.HandleAdCheckCompleted(false);
        Assert.Equal(0.75f, attributes["interstitial_show_rate_20"]);

        for (var i = 30; i <= 201; i++) adverts.HandleAdShown(i);
        Assert.Equal((172 + 201) / 2.0, attributes["average_interstitial_revenue_30"]);
        Assert.Equal((200, 2), (saved.Value!.Revenues.Count, (int)saved.Value.Revenues[0]));
    }

    [Fact]
    public void The_install_is_reported_once_but_coins_and_experiments_at_every_launch()
    {
        Restart(new(2026, 5, 14, 9, 0, 0, TimeSpan.Zero));
        const string response = """{"token":"T","settings":{"liveops_attributes":{"ab_variant_ids":[3,5]}}}""";
        Program.Proxy.Interceptor = Faults.ForPath("init", Faults.RespondWith(response));
        Program.Start(services => services.Replace<ILiveOps>().FromInstance(liveOps));

        var installDate = DateTime.SpecifyKind(SDK.Stats.InstallDate, DateTimeKind.Utc);
        var timestamp = new DateTimeOffset(installDate).ToUnixTimeSeconds().ToString(CultureInfo.InvariantCulture);
        Assert.Equal([$$"""app_install {"ts":{{timestamp}}}"""], liveOps.Triggers);

        Start();
        Assert.Empty(liveOps.Triggers);
        Assert.Equal($"{FirstCoins}", liveOps.Attributes["coins_balance_amount"]);
        Assert.Equal("[3,5]", liveOps.Attributes["gs_experiment_variant"]);
        AssertNothingFailed();
    }

    [Fact]
    public void Usage_counters_persist_across_launches()
    {
        Start();
        Get<ILiveOpsPowerupAttributes>().PowerUpUsed(PowerUpType.Cannon);
        Get<ILiveOpsPowerupAttributes>().PlayOnUsed();
        Get<ILiveOpsShopAttributes>().StoreOpened();
        Host.Run(1);

        Start();
        Get<ILiveOpsPowerupAttributes>().PowerUpUsed(PowerUpType.Cannon);
        Get<ILiveOpsPowerupAttributes>().PurchasePopupShown();
        Get<ILiveOpsShopAttributes>().StoreOpened();
        Get<ILiveOpsShopAttributes>().TransactionStarted();

        Assert.NotNull(liveOps.UserId);
        Assert.Equal("2", liveOps.Attributes["cannon_usage"]);
        Assert.Equal("1", liveOps.Attributes["powerup_purchase_popup_views"]);
        Assert.Equal("2", liveOps.Attributes["store_opens"]);
        Assert.Equal("1", liveOps.Attributes["transaction_starts"]);
    }

    [Theory]
    [InlineData(false, false, 0, 0)]
    [InlineData(true, false, 1, 0)]
    [InlineData(true, true, 1, 1)]
    public void Closing_the_shop_reports_whether_a_purchase_was_started_and_completed(
        bool starts, bool pays, int started, int bought)
    {
        Start();
        liveOps.Triggers.Clear();
        var shop = Get<ILiveOpsShopClosedTriggerController>();
        shop.PaymentSucceed();   // belongs to an earlier visit

        shop.ShopScreenOpened(4);
        if (pays) shop.PaymentSucceed();
        shop.ShopScreenClosed(starts ? 5 : 4);

        var args = $$"""{"currency_balance":{{FirstCoins}},"product_purchased":{{bought}}"""
            + $$""","transaction_start":{{started}}}""";
        Assert.Equal([$"shop_closed {args}"], liveOps.Triggers);
    }

    [Fact]
    public void Losses_are_counted_until_the_day_or_the_level_changes()
    {
        var journey = new StubJourneyManager();
        Start(new(2026, 5, 14, 9, 0, 0, TimeSpan.Zero), journey);
        var losses = Get<ISavedValue<ConsecutiveLossesHistory>>();
        var popup = Get<ILiveOpsPowerupPurchaseClosedTriggerController>();

        End(GameLogic.GameMode.DailyChallenge, GameEndReason.Lose);
        End(GameLogic.GameMode.DailyChallenge, GameEndReason.Lose);
        End(GameLogic.GameMode.DailyChallenge, GameEndReason.Win);
        Assert.Equal((2, -1, 0, 0), Now());

        journey.Active = new() { Id = 7, LevelCompleted = 3 };
        End(GameLogic.GameMode.Journey, GameEndReason.Lose);
        End(GameLogic.GameMode.Journey, GameEndReason.Lose);
        Assert.Equal((2, 7, 1, 3), Now());   // the second game updated the level, which reset the count

        liveOps.Triggers.Clear();
        popup.PowerupPurchaseScreenLoaded();
        popup.BuyButtonClicked();
        popup.PowerupPurchaseScreenClosed();
        popup.PowerupPurchaseScreenLoaded();
        popup.PowerupPurchaseScreenClosed();
        var args = """{"game_type":3,"dc_consec_loss":2,"journey_consec_losses":1,"journey_level":3"""
            + $$""","currency_balance":{{FirstCoins}}}""";
        Assert.Equal([$"powerup_purchase_closed {args}"], liveOps.Triggers);

        journey.Active = new() { Id = 7, LevelCompleted = 4 };
        End(GameLogic.GameMode.Journey, GameEndReason.Win);
        Assert.Equal((2, 7, 0, 4), Now());

        Host.Clock.Advance(24 * 60 * 60);
        Host.Run(2);
        Assert.Equal(0, losses.Value!.DcLoseCount);

        (int DailyLosses, int JourneyId, int JourneyLosses, int JourneyLevel) Now()
        {
            var history = losses.Value!;
            return (history.DcLoseCount, history.JourneyId, history.JourneyLoseCount, history.JourneyLevel);
        }

        void End(GameLogic.GameMode mode, GameEndReason reason)
        {
            RunningGame.OpenLevel("Heart", mode);
            Host.Run(3);
            Get<ILossesHistoryUpdater>().GameEnded(new(Player.Game, reason));
        }
    }
}
