/*
 * Plays games through the user interface and checks which analytics events they log and with what
 * details. The tests read recorded events from Events, or the journal of the built-in server for
 * what was actually received. A session opens with a Game_Start at the first move, not when the
 * game appears, and closes with a Game_End when the player leaves, loses, starts anew or, after a
 * closed program, at the next launch. Events pile up over a test, so many tests clear them just
 * before the action of interest.
 */
using Newtonsoft.Json.Linq;

namespace Zorvane.Game.Tests;

public sealed class GameplayAnalyticsTests : GameTest
{
    void Open()
    {
        Program.Start();
        Player.Click("Play");
    }

    /// <summary>The recorded starts and ends of games.</summary>
    IEnumerable<string> StartsAndEnds => from e in Events where e.Name is "Game_Start" or "Game_End" select $"{e}";

    /// <summary>
    /// The query is deferred, like StartsAndEnds: it runs again at each use and sees what was
    /// logged or cleared since. Formatting an event gives its name, its parameters and the screen,
    /// as in "Game_Start game_start_type new Lobby".
    /// </summary>
    IEnumerable<string> EventsNamed(string prefix) => from e in Events where e.Name.StartsWith(prefix) select $"{e}";

    /// <summary>
    /// Takes the latest event of that name, so after several sessions it describes the last one. It
    /// throws if there is none.
    /// </summary>
    IReadOnlyDictionary<string, object?> PayloadOf(string name) => Events.Last(e => e.Name == name).Payload;

    [Fact]
    public void Each_session_of_a_game_is_logged_from_its_first_move_until_the_player_leaves()
    {
        Open();
        // Opening the game logs nothing yet. The two moves that follow produce a single start, so
        // later moves in a session are silent.
        Assert.Empty(StartsAndEnds);

        Player.Move();
        Player.Move();
        Assert.Equal(["Game_Start game_start_type new Lobby"], StartsAndEnds);
        Assert.Equal("Lobby", PayloadOf("Game_Start")["source"]);

        Leave();
        Player.Click("Play");
        Player.Move();
        Assert.Equal(
        [
            "Game_Start game_start_type new Lobby",
            "Game_End reason discontinue Game_Screen",
            "Game_Start game_start_type continue Lobby",
        ], StartsAndEnds);
    }

    [Fact]
    public void The_end_of_a_session_reports_the_moves_and_power_ups_of_the_whole_game()
    {
        Open();
        Player.Move();
        Player.Move();
        Leave();
        Assert.Equal("2", PayloadOf("Game_End")["move_count"]);

        Player.Click("Play");
        Player.Move();
        var stats = GameLevelStatsManager.Instance;
        stats.SetAmountOfUsages(ClassicGameUtil.LevelId, RewardType.Cannon, 1);
        stats.SetAmountOfUsages(ClassicGameUtil.LevelId, RewardType.Arrow, 2);
        Leave();
        var payload = PayloadOf("Game_End");
        // Two moves before leaving and one after add up to 3, as the count belongs to the game and
        // not to the session. It is logged as text, whereas the power-ups are numbers.
        Assert.Equal("3", payload["move_count"]);
        Assert.Equal(1, payload["powerup_cannon"]);
        Assert.Equal(2, payload["powerup_arrow"]);
    }

    [Fact]
    public void The_end_of_a_classic_game_is_logged_with_its_details()
    {
        Open();
        Player.Move();
        Leave();
        Assert.Equal(
            [
                "tile_collected_special", "remaining_tiles", "details", "game_length", "game_subtype", "level_bank_id",
                "level_id", "move_count", "powerup_singletile", "powerup_cannon", "powerup_arrow", "score", "seed",
                "tile_goal_special", "game_round_id",
            ],
            PayloadOf("Game_End").Keys);
    }

    [Fact]
    public void The_end_of_a_session_reports_only_the_plant_tiles_collected_in_it()
    {
        Open();
        Player.Move();
        Leave();

        var plant = Scene.Container.Resolve<CollectionEventsManager>().GetFirstAvailableObjective()!;
        // These 2 are collected between the sessions and must not be counted; the 1 collected
        // after the next move must. The remaining tiles, in contrast, follow the current state of
        // the objective.
        plant.Collect(2, Objective.CollectionSource.Tile);
        Player.Click("Play");
        Player.Move();
        plant.Collect(1, Objective.CollectionSource.Tile);
        Leave();
        var payload = PayloadOf("Game_End");
        Assert.Equal("1", payload["tile_collected_special"]);
        Assert.Equal($"{plant.GetCollectionsLeftInCurrentStep()}", payload["remaining_tiles"]);
    }

    [Fact]
    public void Starting_a_new_game_abandons_the_current_one()
    {
        PlayWithoutOfflineGamesLeft();

        ClickNewGame();
        // The abandoned game is logged as soon as the new one is confirmed, but the start of the
        // new one waits for its first move, as in any other session.
        Assert.Equal(["Game_End reason abandon Game_Screen"], StartsAndEnds);

        Events.Clear();
        Player.Move();
        Assert.Equal(["Game_Start game_start_type replay Settings"], StartsAndEnds);
    }

    [Fact]
    public void A_game_is_not_abandoned_if_the_player_is_offline_and_cannot_start_a_new_one()
    {
        PlayWithoutOfflineGamesLeft();
        Device.Network = Network.None;

        ClickNewGame();
        Assert.IsType<BlockingOfflinePlayPopup>(RunningGame.CurrentScreen);
        // The first Escape closes the offline popup. As no new game came about, the old one has to
        // go on, and leaving it counts as discontinue rather than abandon.
        PressEscape();
        PressEscape();   // closes the settings
        Assert.Empty(StartsAndEnds);

        Leave();
        Assert.Equal(["Game_End reason discontinue Game_Screen"], StartsAndEnds);
    }

    /// <summary>Begins a game, after which the player would have to be online to start another one.</summary>
    void PlayWithoutOfflineGamesLeft()
    {
        Open();
        Player.Move();
        var offlineGames = JObject.Parse("""{ "offline_game_period": 1, "offline_game_threshold": 1 }""");
        // The limit is set after the game has begun, so that it concerns the next game and not
        // this one. Together with the history it uses up the allowance, which matters once the
        // network is gone. Clearing the events hides the Game_Start of this game from the tests.
        SDK.RemoteConfig.NewValuesFetched(new() { ["offline_games"] = offlineGames });
        SavesManager.GamesOfflineHistory.SetValue([1]);
        Events.Clear();
    }

    void ClickNewGame()
    {
        Player.Click("Menu");
        Player.Click("NewGame");
        Player.Click("Yes");
    }

    [Fact]
    public void Each_game_logs_its_own_move_count_including_the_last_move()
    {
        Program.Start();
        PlayLevel(moves: 2);
        Assert.Equal("2", PayloadOf("Game_End")["move_count"]);

        // On this chequered board no two free cells are neighbours. The move can place just the
        // single tile, and it completes no line; the two remaining pairs then fit nowhere, so the
        // game is lost by that very move.
        const string onlySinglesFit = """
            #.#.#.#.#
            .#.#.#.#.
            #.#.#.#.#
            .#.#.#.#.
            #.#.#.#.#
            .#.#.#.#.
            #.#.#.#.#
            .#.#.#.#.
            #.#.#.#.#
            """;
        PreparedGame.OpenClassic(score: 0, onlySinglesFit, "1", "11", "11");
        Host.Run(1.5);
        Player.Move();
        Assert.Equal(GameEndReason.Lose, Player.Game.FinalResult?.GameEndReason);
        // The losing move itself must be included, and the 2 moves of the level played before must
        // not.
        Assert.Equal("1", PayloadOf("Game_End")["move_count"]);

        Host.Run(8);
        PressEscape();
        PlayLevel(moves: 1);   // continues the first game
        // The level kept its own count while the classic game was played: 2 + 1 = 3.
        Assert.Equal("3", PayloadOf("Game_End")["move_count"]);
    }

    [Fact]
    public void The_end_of_a_level_is_logged_with_its_number_and_the_progress_towards_its_goals()
    {
        Program.Start();
        PlayLevel(moves: 2);

        var payload = PayloadOf("Game_End");
        Assert.Equal("1", payload["level_id"]);
        Assert.Equal("0", payload["tile_collected_1"]);
        Assert.Equal("10", payload["tile_goal_1"]);
    }

    /// <summary>Opens a level, or resumes it, and leaves it after some moves.</summary>
    void PlayLevel(int moves)
    {
        // Opening the same level again resumes it, which lets a test spread its moves over several
        // calls.
        RunningGame.OpenLevel("Gems");
        Host.Run(3);
        for (var i = 0; i < moves; i++) Player.Move();
        Leave();
    }

    [Theory]
    [InlineData(GameLogic.GameMode.Journey, "Journey", new string[0])]
    [InlineData(GameLogic.GameMode.DailyChallenge, "Daily_Challenge", new[] { "powerup_playon" })]
    [InlineData(
        GameLogic.GameMode.BonusLevel, "Bonus_Level",
        new[] { "powerup_playon", "tile_goal_special", "tile_collected_special", "remaining_tiles" })]
    public void The_server_receives_all_details_of_a_level_that_its_mode_supports(
        GameLogic.GameMode mode, string type, string[] unsupported)
    {
        Program.Start();
        RunningGame.OpenLevel("Gems", mode);
        var (start, end) = LoseAndReadJournal(type);

        string[] startDetails =
        [
            "game_subtype", "level_bank_id", "level_id", "user_level", "seed", "source",
            "tile_goal_special", "tile_goal_1", "tile_goal_9",
        ];
        string[] endDetails =
        [
            "tile_collected_special", "remaining_tiles", "details", "game_length", "game_subtype",
            "tile_collected_1", "tile_collected_9", "level_bank_id", "level_id", "move_count",
            "powerup_singletile", "powerup_cannon", "powerup_arrow", "score", "seed",
            "tile_goal_special", "tile_goal_1", "tile_goal_9", "powerup_playon",
        ];
        // Except keeps the order of the full list, and the order is compared too. A bonus level
        // loses tile_goal_special from the start, leaving 8 of 9 names, and four names from the
        // end, leaving 15 of 19. A daily challenge lacks powerup_playon, which the start does not
        // contain anyway.
        Assert.Equal(startDetails.Except(unsupported), start);
        Assert.Equal(endDetails.Except(unsupported), end);
    }

    [Fact]
    public void The_server_receives_few_details_of_a_minigame()
    {
        Program.Start();
        Scene.Container.Resolve<IMinigamesManager>().OpenNext();
        var (start, end) = LoseAndReadJournal("Minigame");

        Assert.Equal(["details", "source"], start);
        Assert.Equal(["details", "game_length"], end);
    }

    /// <summary>
    /// Loses the current game. Returns the names of the details that the server received about its start and its end.
    /// </summary>
    (string[] Start, string[] End) LoseAndReadJournal(string gameType)
    {
        Host.Run(5);
        Assert.True(Player.MoveWell());
        Player.Game.DebugEndGame(win: false);
        Host.Run(5);
        Host.Clock.Advance(60);   // until the events are due to be sent
        Host.Run(1);

        // Lines whose event is not a JSON object are skipped. The check for exactly one start
        // followed by one end must precede the indexing below.
        var events = Program.BuiltInServer.ReadJournal()
            .Select(static line => line["event"])
            .OfType<JObject>()
            .Where(static e => (string?)e["name"] is "Game_Start" or "Game_End")
            .ToArray();
        Assert.Equal(["Game_Start", "Game_End"], events.Select(static e => (string?)e["name"]));
        Assert.All(events, e => Assert.Equal(gameType, (string?)e["game_type"]));
        return (DetailsOf(events[0]), DetailsOf(events[1]));

        static string[] DetailsOf(JObject e)
        {
            var names = ((JObject)e["payload"]!).Properties().Select(static entry => entry.Name);
            // The round id is left out of both results, so the expected lists do not mention it.
            return [.. names.Where(static name => name != "game_round_id")];
        }
    }

    [Fact]
    public void The_longest_period_whose_record_was_beaten_is_logged_when_the_player_leaves()
    {
        Open();
        Leave();
        Assert.Empty(EventsNamed("New_High_Score"));

        const int thisWeek = 80;
        PreparedGame.SetBestScores(allTime: 9000, 50, thisWeek, 110, 9000);
        // The game begins one point below the record of the week, and 79 + 2 = 81 beats 80. It
        // also beats the 50, but not the 110 or the 9000, so a single event for the longest beaten
        // period is expected.
        PreparedGame.OpenClassic(score: thisWeek - 1, PreparedGame.EmptyBoard, "11", "1", "1");
        Host.Run(1.5);
        Player.Drag(Player.Game.figureControllers[0], new(3, 4));   // scores 2 points
        Leave();

        Assert.Equal(["New_High_Score high_score_type ThisWeek Game_Screen"], EventsNamed("New_High_Score"));
        Assert.Equal(["score", "percentile", "details"], PayloadOf("New_High_Score").Keys);
    }

    [Fact]
    public void A_game_closed_in_the_background_is_logged_as_ended_at_the_next_launch()
    {
        Open();
        Player.Move();
        // The program loses focus and is then restarted without regaining it, which stands for
        // being closed in the background.
        Host.SetState(focused: false, paused: false);

        Relaunch();
        Assert.Equal(["Game_End reason discontinue Game_Screen"], StartsAndEnds);
    }

    [Fact]
    public void A_lost_game_is_not_logged_as_ended_again_at_the_next_launch()
    {
        Open();
        Player.Move();
        Player.Game.DebugEndGame(win: false);   // logs the end
        Host.Run(5);
        Host.SetState(focused: false, paused: false);

        Relaunch();
        Assert.Empty(StartsAndEnds);
    }

    [Fact]
    public void A_game_to_which_the_player_returned_from_the_background_is_not_logged_as_ended()
    {
        Open();
        Player.Move();
        Host.SetState(focused: false, paused: false);
        // Regaining focus makes the difference here: the next launch must then log no end.
        Host.SetState(focused: true, paused: false);

        Relaunch();
        Assert.Empty(StartsAndEnds);
    }

    void Relaunch()
    {
        Restart();
        // Cleared between the restart and the launch, so that what remains was logged by the new
        // run. Open makes no move, hence no Game_Start is added.
        Events.Clear();
        Open();
    }

    void LoseLevel()
    {
        Program.Start();
        RunningGame.OpenLevel("Heart", GameLogic.GameMode.Journey);
        Host.Run(3);
        Player.Move();
        Player.Game.DebugEndGame(win: false);
        // Leaves enough time for the result to appear, where PlayOn can be clicked.
        Host.Run(8);
    }

    [Fact]
    public void Visiting_the_shop_does_not_change_the_screen_logged_for_a_later_purchase()
    {
        LoseLevel();
        var economy = SingleInstance<EconomyManager>.Instance!;
        // With 10 coins the offer is too expensive, so the click leads to the shop. With 150 it
        // succeeds and costs 100. That purchase must carry the screen Game_End, although the shop
        // was visited in between.
        economy.DebugSetAmount<CoinsData>(10);

        Player.Click("PlayOn");
        Assert.IsType<ShopScreen>(RunningGame.CurrentScreen);
        PressEscape(2);
        Assert.Equal(0, Player.Game.GetState()!.PlayOnCountOfActivations);

        economy.DebugSetAmount<CoinsData>(150);
        Events.Clear();
        Player.Click("PlayOn");
        Assert.Equal(["Currency_Transaction amount -100 Journey Game_End"], EventsNamed("Currency_Transaction"));
    }

    [Fact]
    public void A_continued_game_closed_with_the_program_is_logged_as_discontinued_not_lost()
    {
        LoseLevel();
        Player.Click("PlayOn");
        // The activation has to be counted and no longer pending before the next move. That move
        // opens a new session, whose source is the end of the game.
        WaitFor(static () => Player.Game.GetState() is { PlayOnCountOfActivations: 1, PendingPlayOnData: null });
        Host.Run(1);
        Player.Move();
        Assert.Equal("Game_End", PayloadOf("Game_Start")["source"]);
        Host.SetState(focused: false, paused: false);

        Restart();
        Events.Clear();
        // Starting the program is enough for the missing end to be logged; the game need not be
        // opened again.
        Program.Start();

        Assert.Equal(["Game_End reason discontinue Journey Game_Screen"], StartsAndEnds);
    }

    /// <summary>
    /// With 60 moves, 1499 points are about 25 per move and log the milestone 1000, not 750 as
    /// well. With 40 moves they are 1499 / 40 = 37 per move, too fast to be logged. At 499 no event
    /// is due.
    /// </summary>
    [Theory]
    [InlineData(499, 60, new string[0])]
    [InlineData(900, 60, new[] { "ScoreReached_750" })]
    [InlineData(1499, 60, new[] { "ScoreReached_1000" })]
    [InlineData(1499, 40, new string[0])]   // 37 points per move
    public void A_classic_game_logs_its_highest_score_milestone_unless_it_scored_too_fast(
        int score, int moves, string[] logged)
    {
        Open();
        Player.Game.GetState()!.Moves = moves;
        // This controller is resolved from the container of the game, found among its parents, and
        // not from that of the scene.
        var analytics = Player.Game.GetInParents<ContainerScope>()!.Container!.Resolve<IGameplayAnalyticsController>();
        analytics.LoggingScoreReachedEvent(score);

        Assert.Equal(logged, EventsNamed("ScoreReached_"));
    }

    [Fact]
    public void Counted_events_are_logged_only_at_the_given_counts()
    {
        Open();
        var analytics = Scene.Container.Resolve<IAnalytics>();
        // The six calls count from 1 to 6, and the count takes the place of the % sign. The
        // numbers passed are the counts to log, so calls 1, 3, 4 and 6 leave no event.
        for (var i = 0; i < 6; i++) analytics.LogEventCounted("Party_%", 2, 5);
        Assert.Equal(["Party_2", "Party_5"], EventsNamed("Party_"));
    }

    /// <summary>
    /// Goes back as a player would. The second that follows lets the change of screen proceed
    /// before a test reads the events or clicks again.
    /// </summary>
    void Leave()
    {
        Player.Click("Back");
        Host.Run(1);
    }
}
