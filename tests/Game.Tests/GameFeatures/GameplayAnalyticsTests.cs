using Newtonsoft.Json.Linq;

namespace Zorvane.Game.Tests;

public sealed class GameplayAnalyticsTests : GameTest
{
    void Open()
    {
        Program.Start();
        Player.Click("Play");
    }

    /// <summary>The starts and ends of games since the last question, or other events, without their payloads.</summary>
    string[] Told(string? about = null)
    {
        string[] told =
            [.. from e in Events where about is null ? e.Name is "Game_Start" or "Game_End" : e.Name.StartsWith(about) select $"{e}"];
        Events.Clear();
        return told;
    }

    IReadOnlyDictionary<string, object?> PayloadOf(string name) => Events.Last(told => told.Name == name).Payload;

    [Fact]
    public void A_game_is_told_from_its_first_move_to_when_it_is_left_and_again_when_it_goes_on()
    {
        Open();
        Assert.Empty(Told());
        Player.Move();
        Player.Move();
        Assert.Equal("Lobby", PayloadOf("Game_Start")["source"]);
        Assert.Equal(["Game_Start game_start_type new Lobby"], Told());
        Leave();
        var payload = PayloadOf("Game_End");
        Assert.Equal("tile_collected_special remaining_tiles details game_length game_subtype level_bank_id level_id move_count"
            + " powerup_singletile powerup_cannon powerup_arrow score seed tile_goal_special game_round_id",
            string.Join(' ', payload.Keys));
        Assert.Equal("2", payload["move_count"]);
        Assert.Equal(["Game_End reason discontinue Game_Screen"], Told());

        Player.Click("Play");
        Player.Move();
        Assert.Equal(["Game_Start game_start_type continue Lobby"], Told());
        Leave();
        Assert.Equal("3", PayloadOf("Game_End")["move_count"]);
    }

    [Theory]
    [InlineData(true, "Game_End reason abandon Game_Screen")]
    [InlineData(false, "Game_End reason discontinue Game_Screen")]
    public void A_game_is_given_up_only_when_another_one_may_begin(bool isOnline, string end)
    {
        Open();
        Player.Move();
        Told();
        SDK.RemoteConfig.NewValuesFetched(
            new() { ["offline_games"] = JObject.Parse("""{ "offline_game_period": 1, "offline_game_threshold": 1 }""") });
        SavesManager.GamesOfflineHistory.SetValue([1]);
        if (!isOnline) Device.Network = Network.None;
        Player.Click("Menu");
        Player.Click("NewGame");
        Player.Click("Yes");
        if (!isOnline)
        {
            Assert.IsType<BlockingOfflinePlayPopup>(RunningGame.Shown);
            PressEscape();
            PressEscape();   // the settings
            Assert.Empty(Told());
            Leave();
        }
        Assert.Equal([end], Told());
    }

    [Fact]
    public void Each_game_tells_its_own_moves_the_last_one_included()
    {
        Program.Start();
        RunningGame.OpenLevel("Heart");
        Host.Run(3);
        Player.Move();
        Player.Move();
        Leave();
        PreparedGame.OpenClassic(score: 0,
            string.Join('\n', Enumerable.Range(0, 9).Select(static y => y % 2 == 0 ? "#.#.#.#.#" : ".#.#.#.#.")), "1", "11", "11");
        Host.Run(1.5);
        Player.Move();
        Assert.Equal(GameEndReason.Lose, Player.Game.FinalResult?.GameEndReason);
        Assert.Equal("1", PayloadOf("Game_End")["move_count"]);
        Host.Run(8);
        PressEscape();
        RunningGame.OpenLevel("Heart");
        Host.Run(3);
        Player.Move();
        Leave();
        Assert.Equal("3", PayloadOf("Game_End")["move_count"]);
    }

    const string PlantsTiles = "tile_collected_special remaining_tiles ",
        LevelStart = "game_subtype level_bank_id level_id user_level seed source",
        LevelEnd = "details game_length game_subtype tile_collected_1 tile_collected_9 level_bank_id level_id move_count"
            + " powerup_singletile powerup_cannon powerup_arrow score seed",
        Goals = " tile_goal_1 tile_goal_9", PlantsGoal = " tile_goal_special";

    [Theory]
    [InlineData(GameLogic.GameMode.Journey, "Journey", LevelStart + PlantsGoal + Goals,
        PlantsTiles + LevelEnd + PlantsGoal + Goals + " powerup_playon")]
    [InlineData(GameLogic.GameMode.DailyChallenge, "Daily_Challenge",
        LevelStart + PlantsGoal + Goals, PlantsTiles + LevelEnd + PlantsGoal + Goals)]
    [InlineData(GameLogic.GameMode.BonusLevel, "Bonus_Level", LevelStart + Goals, LevelEnd + Goals)]
    [InlineData(GameLogic.GameMode.Minigame, "Minigame", "details source", "details game_length")]
    public void The_server_learns_of_each_mode_what_it_has_to_tell(GameLogic.GameMode mode, string type, string start, string end)
    {
        Program.Start();
        if (mode == GameLogic.GameMode.Minigame) Scene.Container.Resolve<IMinigamesManager>().OpenNext();
        else RunningGame.OpenLevel("Gems", mode);
        Host.Run(5);
        Assert.True(Player.MoveWell());
        Player.Game.DebugEndGame(win: false);
        Host.Run(60);
        var told = Program.Box.ReadJournal().Select(static line => line["event"])
            .Where(static told => (string?)told?["name"] is "Game_Start" or "Game_End").ToArray();
        Assert.Equal([start, end], told.Select(static told =>
            string.Join(' ', ((JObject)told!["payload"]!).Properties()
                .Select(static entry => entry.Name).Where(static name => name != "game_round_id"))));
        Assert.All(told, told => Assert.Equal(type, (string?)told!["game_type"]));
    }

    [Fact]
    public void The_longest_period_whose_best_score_a_game_beats_is_told_with_its_end()
    {
        Open();
        Leave();
        PreparedGame.SetBestScores(allTime: 9000, 50, 80, 110, 9000);
        PreparedGame.OpenClassic(79, string.Join('\n', Enumerable.Repeat(".........", 9)), "11", "1", "1");
        Host.Run(1.5);
        Player.Drag(Player.Game.figureControllers[0], new(3, 4));
        Leave();
        Assert.Equal("score percentile details", string.Join(' ', PayloadOf("New_High_Score").Keys));
        Assert.Equal(["New_High_Score high_score_type ThisWeek Game_Screen"], Told("New_High_Score"));
    }

    [Theory]
    [InlineData(false, "Game_End reason discontinue Game_Screen")]
    [InlineData(true, "")]
    public void A_game_that_ends_with_the_program_is_told_at_the_next_start(bool comesBack, string expected)
    {
        Open();
        Player.Move();
        Host.SetState(focused: false, paused: false);
        if (comesBack) Host.SetState(focused: true, paused: false);
        Restart();
        Told();
        Open();
        Assert.Equal(expected, string.Join(' ', Told()));
    }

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
    public void A_look_into_the_shop_does_not_count_as_the_place_of_a_later_payment()
    {
        LoseLevel();
        var economy = SingleInstance<EconomyManager>.Instance!;
        economy.DebugSetAmount<CoinsData>(10);
        Player.Click("PlayOn");
        Assert.IsType<ShopScreen>(RunningGame.Shown);
        PressEscape(2);
        economy.DebugSetAmount<CoinsData>(150);
        Told("Currency_Transaction");
        Player.Click("PlayOn");
        Assert.Equal(["Currency_Transaction amount -100 Journey Game_End"], Told("Currency_Transaction"));
    }

    [Fact]
    public void A_continued_game_that_ends_with_the_program_counts_as_left_and_not_as_lost()
    {
        LoseLevel();
        Player.Click("PlayOn");
        WaitFor(static () => Player.Game.GetState() is { PlayOnCountOfActivations: 1, PendingPlayOnData: null });
        Host.Run(1);
        Host.SetState(focused: false, paused: false);
        Restart();
        Told();
        Program.Start();
        Assert.Equal(["Game_End reason discontinue Journey Game_Screen"], Told());
    }

    [Theory]
    [InlineData(499, 60, "")]
    [InlineData(900, 60, "ScoreReached_750")]
    [InlineData(1499, 60, "ScoreReached_1000")]
    [InlineData(1499, 40, "")]   // 37 points a move
    public void A_classic_game_tells_the_highest_milestone_unless_it_scored_too_fast(int score, int moves, string expected)
    {
        Open();
        Player.Game.GetState()!.Moves = moves;
        var analytics = Player.Game.GetInParents<ContainerScope>()!.Container!.Resolve<IGameplayAnalyticsController>();
        analytics.LoggingScoreReachedEvent(score);
        Assert.Equal(expected, string.Join(' ', Told("ScoreReached_")));
    }

    [Fact]
    public void Counted_events_are_logged_at_chosen_counts()
    {
        Open();
        var analytics = Scene.Container.Resolve<IAnalytics>();
        for (var i = 0; i < 6; i++) analytics.LogEventCounted("Party_%", 2, 5);
        Assert.Equal(["Party_2", "Party_5"], Told("Party_"));
    }

    void Leave()
    {
        Player.Click("Back");
        Host.Run(1);
    }
}
