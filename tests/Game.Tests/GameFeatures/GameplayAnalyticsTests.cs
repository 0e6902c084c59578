/*
 * Plays games through the interface and checks which analytics events are logged, with which
 * payload and at what moment. Most tests open a game, make moves and leave, then read the recorded
 * events through PayloadOf and TakeEvents. TakeEvents empties the record, so a payload has to be
 * read before it, and a call whose result is ignored marks the point from which events count. The
 * server payload test reads the journal of the built-in server instead. Some tests restart the
 * program to see what the next launch logs about a game that was left open.
 */
using Newtonsoft.Json.Linq;

namespace Zorvane.Game.Tests;

public sealed class GameplayAnalyticsTests : GameTest
{
    /// <summary>
    /// Opens a game from the lobby without making a move, so no Game_Start is logged yet.
    /// </summary>
    void Open()
    {
        Program.Start();
        Player.Click("Play");
    }

    /// <summary>
    /// Returns the recorded game starts and ends, or the events with the given prefix, and clears the record.
    /// </summary>
    string[] TakeEvents(string? prefix = null)
    {
        var events = prefix is null
            ? Events.Where(static e => e.Name is "Game_Start" or "Game_End")
            : Events.Where(e => e.Name.StartsWith(prefix));
        // The query is lazy, so it has to be turned into an array before the record is cleared;
        // otherwise it would find nothing.
        string[] taken = [.. events.Select(static e => $"{e}")];
        // Clears the whole record, including events that did not match the prefix.
        Events.Clear();
        return taken;
    }

    /// <summary>
    /// Takes the latest event of that name and throws if there is none, which fails the test.
    /// </summary>
    IReadOnlyDictionary<string, object?> PayloadOf(string name) => Events.Last(e => e.Name == name).Payload;

    [Fact]
    public void Each_session_of_a_game_is_logged_from_its_first_move_until_the_player_leaves()
    {
        Open();
        Assert.Empty(TakeEvents());

        Player.Move();
        Player.Move();
        Assert.Equal("Lobby", PayloadOf("Game_Start")["source"]);
        Assert.Equal(["Game_Start game_start_type new Lobby"], TakeEvents());

        // Leaving ends the session, not the game: the next move logs a start of type "continue".
        Leave();
        var payload = PayloadOf("Game_End");
        Assert.Equal(
            "tile_collected_special remaining_tiles details game_length game_subtype level_bank_id level_id move_count"
            + " powerup_singletile powerup_cannon powerup_arrow score seed tile_goal_special game_round_id",
            string.Join(' ', payload.Keys));
        // The move count is logged as text, while the power-up counts checked further down are
        // numbers.
        Assert.Equal("2", payload["move_count"]);
        Assert.Equal(["Game_End reason discontinue Game_Screen"], TakeEvents());

        // Two plants are collected while no session is running. They must not show up in the next
        // session, which expects only the one collected after its first move.
        var plant = Scene.Container.Resolve<CollectionEventsManager>().GetFirstAvailableObjective()!;
        plant.Collect(2, Objective.CollectionSource.Tile);
        Player.Click("Play");
        Player.Move();
        Assert.Equal(["Game_Start game_start_type continue Lobby"], TakeEvents());

        plant.Collect(1, Objective.CollectionSource.Tile);
        var stats = GameLevelStatsManager.Instance;
        stats.SetAmountOfUsages(ClassicGameUtil.LevelId, RewardType.Cannon, 1);
        stats.SetAmountOfUsages(ClassicGameUtil.LevelId, RewardType.Arrow, 2);
        Leave();
        payload = PayloadOf("Game_End");
        // Moves add up over the whole game, 2 in the first session and 1 in the second, whereas
        // the collected plants cover only this session.
        Assert.Equal("3", payload["move_count"]);
        Assert.Equal((1, 2), (payload["powerup_cannon"], payload["powerup_arrow"]));
        Assert.Equal("1", payload["tile_collected_special"]);
        Assert.Equal($"{plant.GetCollectionsLeftInCurrentStep()}", payload["remaining_tiles"]);
    }

    [Theory]
    [InlineData(true, "Game_End reason abandon Game_Screen")]
    [InlineData(false, "Game_End reason discontinue Game_Screen")]
    public void A_game_is_abandoned_only_if_a_new_one_can_start(bool isOnline, string end)
    {
        Open();
        Player.Move();
        TakeEvents();
        // The same limits and history apply to both cases, so the network alone decides whether
        // the new game is blocked.
        var offlineGames = JObject.Parse("""{ "offline_game_period": 1, "offline_game_threshold": 1 }""");
        SDK.RemoteConfig.NewValuesFetched(new() { ["offline_games"] = offlineGames });
        SavesManager.GamesOfflineHistory.SetValue([1]);
        if (!isOnline) Device.Network = Network.None;

        Player.Click("Menu");
        Player.Click("NewGame");
        Player.Click("Yes");
        // Offline, confirming the new game leads to the blocking popup. The old game must then
        // still be running: nothing is logged until the player really leaves, and the reason is
        // "discontinue".
        if (!isOnline)
        {
            Assert.IsType<BlockingOfflinePlayPopup>(RunningGame.CurrentScreen);
            PressEscape();
            PressEscape();   // closes the settings
            Assert.Empty(TakeEvents());
            Leave();
        }

        Assert.Equal([end], TakeEvents());
        // Online, the old game has already ended with the confirmation, without a call to Leave.
        // The next move starts the new game as a replay from the settings.
        if (!isOnline) return;

        Player.Move();
        Assert.Equal(["Game_Start game_start_type replay Settings"], TakeEvents());
    }

    [Fact]
    public void Each_game_logs_its_own_move_count_including_the_last_move()
    {
        Program.Start();
        RunningGame.OpenLevel("Gems");
        Host.Run(3);
        Player.Move();
        Player.Move();
        Leave();
        var payload = PayloadOf("Game_End");
        Assert.Equal(("1", "2"), (payload["level_id"], payload["move_count"]));
        Assert.Equal(("0", "10"), (payload["tile_collected_1"], payload["tile_goal_1"]));

        // A checkerboard leaves no two empty cells side by side. The single tile fits, but the two
        // figures of two tiles do not, so the game is lost after exactly one move.
        var rows = Enumerable.Range(0, 9).Select(static y => y % 2 == 0 ? "#.#.#.#.#" : ".#.#.#.#.");
        PreparedGame.OpenClassic(score: 0, string.Join('\n', rows), "1", "11", "11");
        Host.Run(1.5);
        Player.Move();
        Assert.Equal(GameEndReason.Lose, Player.Game.FinalResult?.GameEndReason);
        Assert.Equal("1", PayloadOf("Game_End")["move_count"]);

        Host.Run(8);
        PressEscape();
        RunningGame.OpenLevel("Gems");
        Host.Run(3);
        Player.Move();
        Leave();
        // The level resumes with its two earlier moves and adds one. The classic game played in
        // between has not changed its count.
        Assert.Equal("3", PayloadOf("Game_End")["move_count"]);
    }

    /// <summary>
    /// The payload keys are compared as one string, so their order matters. Parts that go first end
    /// with a space, and parts that are appended begin with one.
    /// </summary>
    const string PlantsTiles = "tile_collected_special remaining_tiles ";
    const string LevelStart = "game_subtype level_bank_id level_id user_level seed source";
    const string LevelEnd = "details game_length game_subtype tile_collected_1 tile_collected_9 level_bank_id level_id"
        + " move_count powerup_singletile powerup_cannon powerup_arrow score seed";
    const string Goals = " tile_goal_1 tile_goal_9";
    const string PlantsGoal = " tile_goal_special";

    /// <summary>
    /// The special tile keys are expected for the journey and the daily challenge but not for bonus
    /// levels, and the journey alone adds powerup_playon. Minigames send only a few keys.
    /// </summary>
    [Theory]
    [InlineData(
        GameLogic.GameMode.Journey,
        "Journey",
        LevelStart + PlantsGoal + Goals,
        PlantsTiles + LevelEnd + PlantsGoal + Goals + " powerup_playon")]
    [InlineData(
        GameLogic.GameMode.DailyChallenge,
        "Daily_Challenge",
        LevelStart + PlantsGoal + Goals,
        PlantsTiles + LevelEnd + PlantsGoal + Goals)]
    [InlineData(GameLogic.GameMode.BonusLevel, "Bonus_Level", LevelStart + Goals, LevelEnd + Goals)]
    [InlineData(GameLogic.GameMode.Minigame, "Minigame", "details source", "details game_length")]
    public void The_event_payload_sent_to_the_server_depends_on_the_mode(
        GameLogic.GameMode mode, string type, string start, string end)
    {
        Program.Start();
        if (mode == GameLogic.GameMode.Minigame) Scene.Container.Resolve<IMinigamesManager>().OpenNext();
        else RunningGame.OpenLevel("Gems", mode);
        Host.Run(5);
        // A move is needed because the start of a game is logged with its first move.
        Assert.True(Player.MoveWell());
        Player.Game.DebugEndGame(win: false);
        // Leaves plenty of time for the events to reach the server, whose journal is read next.
        Host.Run(60);

        var events = Program.BuiltInServer.ReadJournal()
            .Select(static line => line["event"])
            .Where(static e => (string?)e?["name"] is "Game_Start" or "Game_End")
            .ToArray();
        // Also checks that the journal holds exactly one start followed by one end.
        Assert.Equal([start, end], events.Select(PayloadKeys));
        Assert.All(events, e => Assert.Equal(type, (string?)e!["game_type"]));

        static string PayloadKeys(JToken? e)
        {
            var payload = (JObject)e!["payload"]!;
            var keys = payload.Properties().Select(static entry => entry.Name);
            // The round id is dropped here, so the expected strings above do not list it.
            return string.Join(' ', keys.Where(static key => key != "game_round_id"));
        }
    }

    [Fact]
    public void The_longest_period_whose_record_was_beaten_is_logged_when_the_player_leaves()
    {
        Open();
        Leave();

        // The figure of two tiles raises the score from 79 to 81. That beats the records of 50 and
        // 80 but not 110, and the longer of the two beaten periods is expected as ThisWeek.
        PreparedGame.SetBestScores(allTime: 9000, 50, 80, 110, 9000);
        PreparedGame.OpenClassic(score: 79, PreparedGame.EmptyBoard, "11", "1", "1");
        Host.Run(1.5);
        Player.Drag(Player.Game.figureControllers[0], new(3, 4));
        Leave();

        Assert.Equal("score percentile details", string.Join(' ', PayloadOf("New_High_Score").Keys));
        Assert.Equal(["New_High_Score high_score_type ThisWeek Game_Screen"], TakeEvents("New_High_Score"));
    }

    /// <summary>
    /// An end is expected at the next launch only if the game was still running and the player had
    /// not come back to the program before it closed.
    /// </summary>
    [Theory]
    [InlineData(false, false, "Game_End reason discontinue Game_Screen")]
    [InlineData(false, true, "")]
    [InlineData(true, false, "")]
    public void A_game_closed_in_the_background_is_logged_as_ended_at_the_next_launch(
        bool isOver, bool comesBack, string expected)
    {
        Open();
        Player.Move();
        if (isOver)
        {
            Player.Game.DebugEndGame(win: false);   // logs the end
            Host.Run(5);
        }
        Host.SetState(focused: false, paused: false);
        if (comesBack) Host.SetState(focused: true, paused: false);

        Restart();
        // Drops what was logged before the relaunch, such as the end of a finished game, so that
        // only events of the new launch are compared.
        TakeEvents();
        Open();

        Assert.Equal(expected, string.Join(' ', TakeEvents()));
    }

    /// <summary>
    /// Ends on the result of a lost journey level, where the tests can click "PlayOn".
    /// </summary>
    void LoseLevel()
    {
        Program.Start();
        RunningGame.OpenLevel("Heart", GameLogic.GameMode.Journey);
        Host.Run(3);
        Player.Move();
        Player.Game.DebugEndGame(win: false);
        Host.Run(8);
    }

    [Fact]
    public void Visiting_the_shop_does_not_change_the_screen_logged_for_a_later_purchase()
    {
        LoseLevel();
        var economy = SingleInstance<EconomyManager>.Instance!;
        // Ten coins are too few for the price of 100, so the click opens the shop instead of
        // continuing the game.
        economy.DebugSetAmount<CoinsData>(10);

        Player.Click("PlayOn");
        Assert.IsType<ShopScreen>(RunningGame.CurrentScreen);
        PressEscape(2);
        Assert.Equal(0, Player.Game.GetState()!.PlayOnCountOfActivations);

        // Now the player can pay. The purchase must be logged with Game_End as its screen, even
        // though the shop was open in between.
        economy.DebugSetAmount<CoinsData>(150);
        TakeEvents("Currency_Transaction");
        Player.Click("PlayOn");
        Assert.Equal(["Currency_Transaction amount -100 Journey Game_End"], TakeEvents("Currency_Transaction"));
    }

    [Fact]
    public void A_continued_game_closed_with_the_program_is_logged_as_discontinued_not_lost()
    {
        LoseLevel();
        Player.Click("PlayOn");
        // Waits until the continuation is both counted and no longer pending, so that the move
        // belongs to the continued game.
        WaitFor(static () => Player.Game.GetState() is { PlayOnCountOfActivations: 1, PendingPlayOnData: null });
        Host.Run(1);
        Player.Move();
        // Playing on opens a new session whose source is the end of the game. Its end is what the
        // next launch has to log.
        Assert.Equal("Game_End", PayloadOf("Game_Start")["source"]);
        Host.SetState(focused: false, paused: false);

        Restart();
        TakeEvents();
        Program.Start();

        Assert.Equal(["Game_End reason discontinue Journey Game_Screen"], TakeEvents());
    }

    /// <summary>
    /// The highest milestone reached is logged: 900 gives 750, and 1499 gives 1000. The speed limit
    /// lies between the last two rows, since 1499 points in 60 moves are about 25 per move and
    /// still count.
    /// </summary>
    [Theory]
    [InlineData(499, 60, "")]
    [InlineData(900, 60, "ScoreReached_750")]
    [InlineData(1499, 60, "ScoreReached_1000")]
    [InlineData(1499, 40, "")]   // 37 points per move
    public void A_classic_game_logs_its_highest_score_milestone_unless_it_scored_too_fast(
        int score, int moves, string expected)
    {
        Open();
        // Sets the move count directly, because only the ratio of score to moves matters here.
        Player.Game.GetState()!.Moves = moves;
        // The controller is resolved from the container scope around the game, not from the
        // scene's container as in other tests.
        var analytics = Player.Game.GetInParents<ContainerScope>()!.Container!.Resolve<IGameplayAnalyticsController>();
        analytics.LoggingScoreReachedEvent(score);

        Assert.Equal(expected, string.Join(' ', TakeEvents("ScoreReached_")));
    }

    [Fact]
    public void Counted_events_are_logged_only_at_the_given_counts()
    {
        Open();
        var analytics = Scene.Container.Resolve<IAnalytics>();
        // The event is counted six times, and the count replaces the percent sign in the name.
        // Only the second and fifth calls log something.
        for (var i = 0; i < 6; i++) analytics.LogEventCounted("Party_%", 2, 5);
        Assert.Equal(["Party_2", "Party_5"], TakeEvents("Party_"));
    }

    /// <summary>
    /// The extra second gives the program time to close the game and log its end.
    /// </summary>
    void Leave()
    {
        Player.Click("Back");
        Host.Run(1);
    }
}
