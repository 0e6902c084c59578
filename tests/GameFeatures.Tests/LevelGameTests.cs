/*
 * Plays levels from their goal popup to the result and checks goals, scoring, saved progress and
 * the tiles on display. Tests open a level through Open or one of the helpers built on it, which
 * start the program and let time pass, and then act through Player and read the current Game.
 * OpenCrownWithOneHeartLeft prepares a level one drag away from victory, and OpenOrchard one with
 * many kinds of tiles. The orchard tests compare the display with the game state through
 * AssertDisplayMatchesState, also after restarts and after another screen has covered the game.
 */
using Newtonsoft.Json.Linq;

namespace Zorvane.Game.Tests;

/// <summary>Tests levels in the running game.</summary>
public sealed class LevelGameTests : GameTest
{
    /// <summary>
    /// The id of the goal tile, which is also the digit that marks it in the board below.
    /// </summary>
    const int Heart = 7;
    /// <summary>
    /// In row 4, counted from 0, only columns 3 to 5 are free. A horizontal figure of three cells
    /// dropped at (3, 4) therefore fills the row and clears the heart.
    /// </summary>
    const string OneHeartLeft = """
        .........
        .........
        .........
        .........
        #7#...###
        .........
        .........
        .........
        .........
        """;

    static GameControllerVexo Game => Player.Game;

    /// <summary>
    /// By default, enough time passes for the goal popup to close again. Tests that need the popup
    /// itself or an even earlier moment pass fewer seconds.
    /// </summary>
    void Open(Action open, double seconds = 3)
    {
        Program.Start();
        open();
        Host.Run(seconds);
    }

    void OpenLevel(string name, double seconds = 3) => Open(() => RunningGame.OpenLevel(name), seconds);

    static Level<IGameLogicComponentsProvider> Read(string level) =>
        JSON.Deserialize<Level<IGameLogicComponentsProvider>>(level)!;

    /// <summary>
    /// Opens a page that hides the game completely, so that the game's object becomes inactive.
    /// </summary>
    static TutorialLibraryScreen PushLibrary(bool animated) =>
        ZorvaneNavigation.Instance!.Push<TutorialLibraryScreen, TutorialIntent>(
            ZorvaneTutorialManager.GetIntentForLibrary(""), animated);

    [Theory]
    [InlineData("Heart", typeof(TargetScorePopupGameStart), false)]
    [InlineData("Gems", typeof(TilesCollectPopupGameStart), true)]
    public void A_level_briefly_shows_its_goal_at_the_start(string name, Type popup, bool hasTileGoal)
    {
        OpenLevel(name, seconds: 1);
        Assert.IsType(popup, RunningGame.CurrentScreen);
        Host.Run(2);
        Assert.IsType<GameScreen>(RunningGame.CurrentScreen);
        Assert.Equal(hasTileGoal, Game.gameGoalsViewController.TilesCollectCounter is not null);
        AssertNothingFailed();
    }

    /// <summary>
    /// The popup is covered after one second, while it is still open, and for longer than it would
    /// normally last. Its closing must therefore survive the interruption, whether a whole page or
    /// only the settings cover it.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void The_goal_popup_still_closes_by_itself_after_being_covered(bool byPage)
    {
        OpenLevel("Gems", seconds: 1);
        var navigation = ZorvaneNavigation.Instance!;
        if (byPage) PushLibrary(animated: true);
        else navigation.Push<SettingsScreen>(animated: true);
        Host.Run(3);

        _ = navigation.Pop(animated: true);
        Host.Run(3);
        Assert.IsType<GameScreen>(RunningGame.CurrentScreen);
    }

    [Fact]
    public void A_level_with_score_and_tile_goals_shows_both()
    {
        OpenLevel("Crown", seconds: 1);
        var popup = Assert.IsType<TargetScorePopupGameStart>(RunningGame.CurrentScreen);
        Assert.Equal("250", popup.targetScoreText.Text);
        // The popup shows only the amount to collect, "10", whereas the counter in the game shows
        // progress as well, "0/10".
        Assert.Equal("10", popup.tilesCollectCounter.GetTileCounter(Heart)!.CounterText);

        Host.Run(3);
        var goals = Game.gameGoalsViewController;
        AssertGoals("0", "0/10", goals.TargetScoreSlider, goals.TilesCollectCounter);
    }

    [Fact]
    public void A_level_with_score_and_tile_goals_is_won_once_both_are_reached()
    {
        Open(OpenCrownWithOneHeartLeft);
        var goals = Game.gameGoalsViewController;
        AssertGoals("250", "9/10", goals.TargetScoreSlider, goals.TilesCollectCounter);

        // The score goal is reached from the start, but one heart is missing. A harmless move to a
        // free corner must therefore not end the game.
        Player.Drag(Game.figureControllers[1], new(0, 0));
        Assert.Null(Game.FinalResult);
        Player.Drag(Game.figureControllers[0], new(3, 4));   // clears the row with the heart
        Assert.True(Game.FinalResult!.Success);

        while (RunningGame.CurrentScreen is not EndGameScreen) Host.Run(1);
        var result = (EndGameScreen)RunningGame.CurrentScreen;
        // The moves have added points to the 250, yet the result shows "250", because the display
        // stops at the target.
        AssertGoals("250", "10/10", result.targetScoreSlider, result.tilesCollectPanel);

        // Only classic games count for the statistics.
        Assert.Equal(0, SavesManager.UserInfo.Value.MaxScore);
        Assert.Equal(0, SavesManager.UserInfo.Value.CountOfGames);
        AssertNothingFailed();
    }

    [Fact]
    public void Clearing_tiles_scores_more_after_a_lost_attempt()
    {
        OpenLevel("Crown");
        // Records a finished attempt that was not won. The level id has to be read while the game
        // is still open, hence before Escape.
        GameLevelStatsManager.Instance.SetGameFinished(Game.GameLogicProvider.GetLevelId());
        PressEscape();

        OpenCrownWithOneHeartLeft();
        Host.Run(3);
        Player.Drag(Game.figureControllers[0], new(3, 4));
        // One point for each cell of the figure. A row gives 18, and 18 * 1.2 = 21.6 is rounded to
        // 22, so the score becomes 250 + 3 + 22 = 275.
        const int placed = 3;
        const int cleared = 22;   // 18 points for a row, and 20 % more
        Assert.Equal(250 + placed + cleared, Game.Score);
    }

    /// <summary>Opens a level that is won when the first figure clears the row with the last heart.</summary>
    static void OpenCrownWithOneHeartLeft()
    {
        // Marks the lesson about hearts as seen, since it would otherwise open over the board and
        // get in the way of the drags.
        ZorvaneTutorialManager.SeeTutorial(ZorvaneTutorialManager.GetTutorialKeyForTile(Heart));
        GameStateVexo state = new() { Score = 250, TilesCollect = { [Heart] = 9 } };
        const string tooLong = "1111111111";   // not a loss if the level is won at the same time
        // The figures fill the slots in this order: slot 0 gets the row of three, slot 1 the
        // single cell and slot 2 a figure of ten cells, which cannot fit on a board nine cells
        // wide.
        PreparedGame.OpenLevel("Crown", state, OneHeartLeft, "111", "1", tooLong);
    }

    static void AssertGoals(string score, string tiles, TargetScoreSlider? slider, TilesCollectCounterPanel? panel)
    {
        Assert.Equal(score, slider!.currentScoreText.Text);
        Assert.Equal(tiles, panel!.GetTileCounter(Heart)!.CounterText);
    }

    /// <summary>
    /// Each config has one broken part, a number in place of the board's list of cells or an "x"
    /// among the seed ranges. The level must still be playable, and the log must name the broken
    /// text.
    /// </summary>
    [Theory]
    [InlineData(
        """{ "board_start": { "layout": { "board": 7 } }, "win_conditions": { "score_to_win": 100 } }""",
        "\"board\":7")]
    [InlineData(
        """{ "board_start": {}, "seed_range": "5-9,x", "win_conditions": { "score_to_win": 100 } }""",
        "'x'")]
    public void Unreadable_parts_of_a_level_are_logged_and_skipped(string config, string logged)
    {
        Open(() => RunningGame.OpenLevel(Read($$"""{ "number": 1, "config": {{config}} }""")));

        Assert.True(Player.Move());
        Assert.Contains(Program.Failures, failure => failure.Contains(logged, StringComparison.Ordinal));
    }

    /// <summary>
    /// The settings are opened after 0.2 seconds, before the goal popup has appeared. The popup
    /// must be made up for once they close, even after a failed restart.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_level_shows_its_goal_even_if_the_settings_were_opened_first(bool triesToRestart)
    {
        OpenLevel("Heart", seconds: 0.2);
        Player.Click("Menu");
        if (triesToRestart) RestartWithoutOfflineGamesLeft();
        Assert.IsType<SettingsScreen>(RunningGame.CurrentScreen).Close();
        Host.Run(1);
        Assert.IsType<TargetScorePopupGameStart>(RunningGame.CurrentScreen);
    }

    /// <summary>Tries to restart the level, which is only possible online, and stays offline.</summary>
    void RestartWithoutOfflineGamesLeft()
    {
        // One offline game is allowed and the history already holds one, so the next game needs a
        // connection. Cutting the network then makes the restart end in the blocking popup, and
        // Escape leads back to the settings, where the caller goes on.
        var offlineGames = JObject.Parse("""{ "offline_game_period": 1, "offline_game_threshold": 1 }""");
        SDK.RemoteConfig.NewValuesFetched(new() { ["offline_games"] = offlineGames });
        SavesManager.GamesOfflineHistory.SetValue([1]);
        Device.Network = Network.None;

        Player.Click("NewGame");
        Player.Click("Yes");
        Assert.IsType<BlockingOfflinePlayPopup>(RunningGame.CurrentScreen);
        PressEscape();
    }

    [Fact]
    public void A_level_is_won_when_the_last_goal_tile_is_collected()
    {
        OpenLevel("Frost");
        while (Game.FinalResult is null && Player.MoveWell()) { }
        Assert.True(Game.FinalResult!.Success);
        Assert.True(Game.GemsCollected()[11] >= 8);
        AssertNothingFailed();
    }

    /// <summary>
    /// Opening the level after a restart resumes it from the save. The second round thus begins
    /// with the progress of the first, and any difference between saved state and display would
    /// show.
    /// </summary>
    [Fact]
    public void Tiles_and_counters_match_the_game_state_after_moves_and_restarts()
    {
        OpenOrchard();
        Host.Run(2);   // until all tiles have their full size
        AssertDisplayMatchesState();
        for (var launch = 1; launch <= 2; launch++)
        {
            for (var move = 1; move <= 8; move++) Assert.True(Player.MoveWell());
            Host.Run(4);
            AssertDisplayMatchesState();

            Restart();
            OpenOrchard();
            AssertDisplayMatchesState();
        }

        // Guards against an empty comparison: the sixteen moves must really have collected at
        // least four kinds of tiles.
        Assert.True(Game.GemsCollected().Count >= 4);
        AssertNothingFailed();
    }

    [Fact]
    public void Cleared_tiles_are_counted_even_if_another_screen_covers_the_game_immediately()
    {
        OpenOrchard();
        var bush = Game.FieldController.Sockets.First(static cell => cell.Tile?.GetData() is MultiClearTileData);
        // Clears the row through the tile directly. No time passes before the page opens, so the
        // collected items cannot have reached their counters yet.
        Game.ClearTheRegion(bush.Coordinate, LayoutConfigProvider.Row, LayoutConfigType.Regions);

        Assert.Empty(Scene.FindAll<ScoreChangingView>());   // points do not matter in this level

        var page = PushLibrary(animated: false);
        Host.Run(4);
        Assert.False(Game.Object.ActiveInHierarchy);

        // While the game was hidden its animations could not finish as usual. One second after its
        // return, the counters must nevertheless agree with the state.
        page.Close();
        Host.Run(1);
        Assert.NotEmpty(Game.GemsCollected());
        AssertDisplayMatchesState();
    }

    /// <summary>
    /// Opens a level with goals for many kinds of tiles: a gem (5), apples (100), letters (200), bubbles (300), big
    /// tiles (600) and toy blocks (700). Some tiles are covered with ice (500).
    /// </summary>
    void OpenOrchard() => Open(static () => RunningGame.OpenLevel(Read("""
        {"number":99,"config":{
          "win_conditions":{"collect":{"5":1,"100":90,"200":90,"300":90,"600":90,"700":90}},
          "special_tiles_chance":5,
          "tile_probabilities":[{"id":5,"weight":1},{"id":100,"weight":1},{"id":200,"weight":1},
            {"id":300,"weight":2},{"id":500,"weight":2},{"id":700,"weight":1}],
          "board_start":{"layout":{"board":[{"500":{}},{"600":{"clears":6}},{},{},{"600":{"clears":2}}]}}}}
        """)));

    static void AssertDisplayMatchesState()
    {
        AssertCountersShowProgress();
        AssertBoardShowsItsTiles();
        AssertTilesShowClearsLeft();
    }

    static void AssertCountersShowProgress()
    {
        var goals = Game.gameGoalsViewController.TilesCollectCounter!;
        // Goes through the goals of the level, so a goal tile without a counter fails here too.
        foreach (var id in Game.GameInitDataMap.gemCounterData!.Keys)
        {
            Assert.Equal(Game.GetState()!.GetCollectedTilesAmount(id), goals.GetTileCounter(id)!.Value);
        }
    }

    /// <summary>
    /// Inactive tiles are included, so that a leftover which is merely hidden is found as well. A
    /// set makes the comparison independent of order.
    /// </summary>
    static HashSet<BaseTile> ShownTiles() =>
        [.. Game.FieldController.FieldTransform.Object.GetAllInChildren<BaseTile>(withInactive: true)];

    static void AssertBoardShowsItsTiles()
    {
        var shown = ShownTiles();
        // A big tile is held by several cells and most cells may have no overlay. OfType drops the
        // nulls and the set drops the repetitions, so each tile counts once. Equality then means
        // that no tile is missing and none is left over.
        var held = Game.FieldController.Sockets.SelectMany(static cell => new[] { cell.Tile, cell.OverlayTile });
        Assert.Equal(held.OfType<BaseTile>().ToHashSet(), shown);
        Assert.DoesNotContain(shown, static tile => tile.Highlighted.Value);

        var dealt = Game.figureControllers.SelectMany(static slot => slot.Tiles);
        // Scale 1 for every tile, on the board and in the slots, shows that no animation has
        // stopped halfway.
        Assert.All(shown.Concat(dealt), static tile => Assert.Equal(1, BodyOf(tile).LocalScale.X));

        static Rectangle BodyOf(BaseTile tile) => tile.Object.FindChildRecursively("Body")!.Rectangle;
    }

    /// <summary>For example, a bush shows an apple for each clear. Letter boxes are never used up.</summary>
    static void AssertTilesShowClearsLeft()
    {
        foreach (var tile in ShownTiles())
        {
            if (tile.GetData() is not MultiClearTileData data || data is LetterBoxTileData) continue;
            Assert.Equal(data.ClearsLeft, tile.GetAllInChildren<FlyItem>().Count());
        }
    }

    [Fact]
    public void A_big_tile_is_highlighted_while_any_of_its_cells_is()
    {
        OpenLevel("Garden");
        var board = Game.FieldController;
        var big = board.Sockets.Select(static cell => cell.Tile).OfType<MultiCollect2X2Tile>().First();
        // Every cell under the big tile refers to the same tile object, which is how its cells are
        // found.
        var cells = board.Sockets.Where(cell => cell.Tile == big).ToArray();

        foreach (var cell in cells)
        {
            cell.IsHighlighted = true;
            Host.Frame();
            Assert.True(big.Highlighted.Value);
        }
        // The cells are released one by one, and the tile must stay highlighted until the last.
        // With four cells it is checked while 4, 3, 2 and 1 of them are highlighted, and only then
        // may it turn off.
        foreach (var cell in cells)
        {
            Assert.True(big.Highlighted.Value);
            cell.IsHighlighted = false;
            Host.Frame();
        }
        Assert.False(big.Highlighted.Value);
    }
}
