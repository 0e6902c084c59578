/*
 * Checks which attributes and triggers the game reports to live-ops, and with which values. The
 * tests of calculators pass the test class itself as the ILiveOpsAttributes and read the raw
 * values from its dictionary. The other tests start the whole program with a RecordingLiveOps in
 * place of the real service, call the game's controllers through the container and compare the
 * recorded JSON. Each call of Start simulates a new launch with an empty recorder, while saved
 * counters and histories carry over.
 */
using Corvantis.LiveOps;
using Newtonsoft.Json;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

public sealed class LiveOpsAttributesTests : GameTest, ILiveOpsAttributes
{
    /// <summary>Records the attributes, triggers and user ID that the game sends to live-ops.</summary>
    sealed class RecordingLiveOps : ILiveOps
    {
        /// <summary>
        /// Values are kept as JSON text, so a count of 2 is compared as "2". Setting a key again
        /// replaces its value, which leaves the latest one.
        /// </summary>
        public readonly Dictionary<string, string> Attributes = [];
        /// <summary>
        /// Each entry is the trigger's key, a space and its arguments as JSON, in the order of the
        /// calls.
        /// </summary>
        public readonly List<string> Triggers = [];
        public string? UserId;

        /// <summary>
        /// Subscriptions are accepted and dropped, since this recorder never raises the event.
        /// </summary>
        public event Action<Creative>? CreativeReceived { add { } remove { } }
        public Shop? Shop => null;
        public IReadOnlyList<Creative> Creatives => [];
        public ILiveOpsProcessDelegate? LiveOpsProcessDelegate { get; set; }
        public bool DebugLogsEnabled { get; set; }
        /// <summary>
        /// Already completed, so code that waits for the initialization continues at once.
        /// </summary>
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

    /// <summary>
    /// Filled through the explicit interface methods below with unserialized values. Tests that
    /// start the program use the recorder instead.
    /// </summary>
    readonly Dictionary<string, object?> attributes = [];
    RecordingLiveOps liveOps = new();

    void ILiveOpsAttributes.Init() { }
    void ILiveOpsAttributes.SetAttribute<TValue>(string key, TValue value) => attributes[key] = value;

    /// <summary>
    /// The recorder is replaced before the program starts, so it holds only what this launch sends,
    /// including what is sent during startup. A journey manager is replaced only if one is given.
    /// </summary>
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

    /// <summary>
    /// Resolves from the scene's container, so the program must have been started first.
    /// </summary>
    static T Get<T>() => Scene.Container.Resolve<T>();

    /// <summary>Sends the statistics of a player with these scores, newest first.</summary>
    void SendScoreStatistics(params int[] scores)
    {
        var games = scores.Select(static score => new CompletedGamesHistoryRecord(score, GameLogic.GameMode.Classic));
        new LiveOpsGamesStatsTracker(new TestDummyCompletedGamesHistory(games), this).Update();
    }

    [Fact]
    public void Score_statistics_are_not_sent_before_the_fifth_game()
    {
        // Four games are one short of the smallest sample.
        SendScoreStatistics(14, 3, 10, 20);
        Assert.Empty(attributes);
    }

    [Fact]
    public void Score_statistics_cover_the_latest_five_games()
    {
        // The two scores of 1000 are the oldest and must not count. The other five add up to 54
        // and, sorted, are 3, 7, 10, 14, 20, with 10 in the middle.
        SendScoreStatistics(14, 3, 10, 20, 7, 1000, 1000);
        Assert.Equal(10, attributes["average_classic_score_5g"]);   // 10.8, rounded down
        Assert.Equal(10, attributes["median_classic_score_5g"]);
        // Seven games are too few for the statistics over ten, so only the two values over five
        // exist.
        Assert.Equal(2, attributes.Count);
    }

    [Fact]
    public void Score_statistics_also_cover_ten_games_once_these_have_been_played()
    {
        // The scores add up to 179. Sorted, they are 3, 7, 9, 10, 11, 12, 13, 14, 20, 80, so the
        // median lies at 11.5. The first five are the same as in the test above and give the same
        // results.
        SendScoreStatistics(14, 3, 10, 20, 7, 11, 12, 13, 9, 80);
        Assert.Equal(17, attributes["average_classic_score_10g"]);   // 17.9, rounded down
        Assert.Equal(11, attributes["median_classic_score_10g"]);    // between 11 and 12, rounded down
        Assert.Equal(10, attributes["average_classic_score_5g"]);
        Assert.Equal(10, attributes["median_classic_score_5g"]);
        Assert.Equal(4, attributes.Count);
    }

    static SimpleStorageSavedValue<InterstitialHistory> OpenAdHistory() => new("InterstitialHistory", new());

    [Fact]
    public void The_show_rate_of_ads_is_sent_after_20_checks()
    {
        var ads = new LiveOpsInterstitialsAttributesCalculator(this, OpenAdHistory());
        for (var i = 0; i < 4; i++) ads.HandleAdCheckCompleted(passed: false);
        for (var i = 0; i < 15; i++) ads.HandleAdCheckCompleted(passed: true);
        // These were 4 + 15 = 19 checks, one too few.
        Assert.Empty(attributes);

        // The twentieth check fails but still counts, which makes the rate 15 of 20, or 0.75.
        ads.HandleAdCheckCompleted(passed: false);
        Assert.Equal(15 / 20f, attributes["interstitial_show_rate_20"]);
    }

    [Fact]
    public void The_average_revenue_covers_the_latest_30_ads_that_earned_any()
    {
        var ads = new LiveOpsInterstitialsAttributesCalculator(this, OpenAdHistory());
        for (var revenue = 1; revenue <= 29; revenue++) ads.HandleAdShown(revenue);
        ads.HandleAdShown(0);
        // The ad without revenue is not counted, so the sample is still at 29 of 30.
        Assert.Empty(attributes);

        // The latest 30 revenues are then 31 to 60, and their average is (31 + 60) / 2.
        for (var revenue = 30; revenue <= 60; revenue++) ads.HandleAdShown(revenue);
        Assert.Equal(45.5, attributes["average_interstitial_revenue_30"]);   // halfway between 31 and 60
    }

    [Fact]
    public void The_revenues_of_the_latest_200_ads_are_saved()
    {
        var history = OpenAdHistory();
        var ads = new LiveOpsInterstitialsAttributesCalculator(this, history);
        // One more than the limit, so the oldest revenue, 1, is dropped and the list begins with
        // 2.
        for (var revenue = 1; revenue <= 201; revenue++) ads.HandleAdShown(revenue);
        Assert.Equal(200, history.Value!.Revenues.Count);
        Assert.Equal(2, history.Value.Revenues[0]);
    }

    [Fact]
    public void The_install_is_reported_once_but_coins_and_experiments_at_every_launch()
    {
        var installed = new DateTimeOffset(2026, 5, 14, 9, 0, 0, TimeSpan.Zero);
        // Sets the clock to a known time, from which the expected time stamp of app_install is
        // derived.
        Restart(installed);
        const string response = """{"token":"T","settings":{"liveops_attributes":{"ab_variant_ids":[3,5]}}}""";
        Program.Proxy.Interceptor = Faults.ForPath("init", Faults.RespondWith(response));
        // Start would restart the program once more, so this launch is started directly with the
        // recorder from the field.
        Program.Start(services => services.Replace<ILiveOps>().FromInstance(liveOps));
        Assert.Equal([$$"""app_install {"ts":{{installed.ToUnixTimeSeconds()}}}"""], liveOps.Triggers);

        Start();
        // The recorder is new, so an empty list means that this launch did not report the install
        // again.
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
        // One use in each launch adds up to 2. The popup and the transaction occurred only in the
        // second launch and stay at 1.
        Assert.Equal("2", liveOps.Attributes["cannon_usage"]);
        Assert.Equal("1", liveOps.Attributes["powerup_purchase_popup_views"]);
        Assert.Equal("2", liveOps.Attributes["store_opens"]);
        Assert.Equal("1", liveOps.Attributes["transaction_starts"]);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 0)]
    [InlineData(1, 1)]
    public void Closing_the_shop_reports_whether_a_purchase_was_started_and_completed(int started, int completed)
    {
        Start();
        // The launch itself reports triggers such as app_install, which would disturb the
        // comparison below.
        liveOps.Triggers.Clear();
        var shop = Get<ILiveOpsShopClosedTriggerController>();
        shop.PaymentSucceed();   // belongs to an earlier visit

        // Any count above zero would do. It shows that the difference between opening and closing
        // is reported, here 4 + started - 4, and not the total.
        const int startedBefore = 4;
        shop.ShopScreenOpened(startedBefore);
        for (var i = 0; i < completed; i++) shop.PaymentSucceed();
        shop.ShopScreenClosed(startedBefore + started);

        // The arguments are compared as text, so the order of the properties matters too.
        var args = $$"""{"currency_balance":{{FirstCoins}},"product_purchased":{{completed}}"""
            + $$""","transaction_start":{{started}}}""";
        Assert.Equal([$"shop_closed {args}"], liveOps.Triggers);
    }

    static ConsecutiveLossesHistory Losses => Get<ISavedValue<ConsecutiveLossesHistory>>().Value!;

    void OpenGame(GameLogic.GameMode mode)
    {
        RunningGame.OpenLevel("Heart", mode);
        Host.Run(3);
    }

    /// <summary>
    /// Reports the end of the current game straight to the history, so no game has to be played
    /// out. A game must be open, because Player.Game is passed along.
    /// </summary>
    static void EndGame(GameEndReason reason) => Get<ILossesHistoryUpdater>().GameEnded(new(Player.Game, reason));

    [Fact]
    public void Losses_in_daily_challenges_are_counted_until_the_day_changes()
    {
        Start(new(2026, 5, 14, 9, 0, 0, TimeSpan.Zero), new StubJourneyManager());
        OpenGame(GameLogic.GameMode.DailyChallenge);
        EndGame(GameEndReason.Lose);
        EndGame(GameEndReason.Lose);
        EndGame(GameEndReason.Win);
        // The win leaves the count at 2, because only a change of day resets it.
        Assert.Equal(2, Losses.DcLoseCount);
        Assert.Equal(0, Losses.JourneyLoseCount);
        Assert.Equal(ConsecutiveLossesHistory.NoJourney, Losses.JourneyId);

        // A whole day changes the date whatever the time of day. The frames that follow let the
        // game notice this without another game ending.
        Host.Clock.Advance(24 * 60 * 60);
        Host.Run(2);
        Assert.Equal(0, Losses.DcLoseCount);
    }

    [Fact]
    public void Losses_in_the_journey_are_counted_until_the_level_changes()
    {
        var journey = new StubJourneyManager { Active = new() { Id = 7, LevelCompleted = 3 } };
        Start(journey: journey);
        Losses.DcLoseCount = 2;   // those in daily challenges are counted separately
        OpenGame(GameLogic.GameMode.Journey);
        EndGame(GameEndReason.Lose);   // in a new journey, the level is updated one game later, which resets the count
        EndGame(GameEndReason.Lose);
        // Two losses give 1 because of the reset described above. The third gives 2, as the level
        // is now known and unchanged.
        AssertLosses(1, level: 3);
        EndGame(GameEndReason.Lose);
        AssertLosses(2, level: 3);

        journey.Active = new() { Id = 7, LevelCompleted = 4 };
        // The win comes with a new level, so the two losses are cleared and level 4 is stored.
        EndGame(GameEndReason.Win);
        AssertLosses(0, level: 4);

        journey.Active = null;   // locked during a level, for example because the clock was set back
        // With no active journey, neither a loss nor a win may fail or add to the count.
        EndGame(GameEndReason.Lose);
        EndGame(GameEndReason.Win);
        Assert.Equal(0, Losses.JourneyLoseCount);

        static void AssertLosses(int count, int level)
        {
            Assert.Equal(count, Losses.JourneyLoseCount);
            Assert.Equal(level, Losses.JourneyLevel);
            Assert.Equal(7, Losses.JourneyId);
            // Losses in the journey must leave the count for daily challenges as it was set at the
            // beginning.
            Assert.Equal(2, Losses.DcLoseCount);
        }
    }

    [Fact]
    public void Closing_the_power_up_popup_without_buying_reports_the_losses()
    {
        Start();
        OpenGame(GameLogic.GameMode.Journey);
        // The three values differ from each other, so mixing them up would show in the reported
        // arguments.
        Get<ISavedValue<ConsecutiveLossesHistory>>().ChangeValue(static losses =>
        {
            losses.DcLoseCount = 2;
            losses.JourneyLoseCount = 1;
            losses.JourneyLevel = 3;
        });
        liveOps.Triggers.Clear();

        var popup = Get<ILiveOpsPowerupPurchaseClosedTriggerController>();
        popup.PowerupPurchaseScreenLoaded();
        // A click on the buy button means that the popup was not closed without buying, so closing
        // it reports nothing.
        popup.BuyButtonClicked();
        popup.PowerupPurchaseScreenClosed();
        Assert.Empty(liveOps.Triggers);

        // The click belongs to the previous visit and must be forgotten when the popup loads
        // again.
        popup.PowerupPurchaseScreenLoaded();
        popup.PowerupPurchaseScreenClosed();
        var args = """{"game_type":3,"dc_consec_loss":2,"journey_consec_losses":1,"journey_level":3"""
            + $$""","currency_balance":{{FirstCoins}}}""";
        Assert.Equal([$"powerup_purchase_closed {args}"], liveOps.Triggers);
    }
}
