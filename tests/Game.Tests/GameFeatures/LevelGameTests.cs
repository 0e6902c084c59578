/*
 * Plays levels and picture minigames in the running program and checks goals, results, tile
 * display and the placing of pieces. A test opens a game through Open, which starts the program
 * and lets some seconds pass, then acts through Player and reads the state and views of Game. The
 * time matters: after one second the goal popup is still showing, after three it has closed.
 * Levels are opened by name, read from JSON written in the test, or prepared with a given board
 * and state. AssertDisplayMatchesState is the shared check that the tiles and counters on screen
 * agree with the game state.
 */
using System.Numerics;

namespace Zorvane.Game.Tests;

/// <summary>Tests levels and minigames in the running game.</summary>
public sealed class LevelGameTests : GameTest
{
    /// <summary>
    /// The id of the heart tile. It is the key in the collected tiles and also the digit 7 on the
    /// board below.
    /// </summary>
    const int Heart = 7;
    /// <summary>
    /// The fifth row lacks only the three cells from x = 3 to 5. A figure of three tiles dropped at
    /// (3, 4) completes it and clears the heart with it.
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

    /// <summary>
    /// Asks for the current game at each use, since a test may open several. Objects taken from it,
    /// such as the goal views, have to be fetched again after reopening.
    /// </summary>
    static GameControllerVexo Game => Player.Game;

    void Open(Action open, double seconds = 3)
    {
        Program.Start();
        open();
        Host.Run(seconds);
    }

    void OpenLevel(string name, double seconds = 3) => Open(() => RunningGame.OpenLevel(name), seconds);

    static Level<IGameLogicComponentsProvider> Read(string level) =>
        JSON.Deserialize<Level<IGameLogicComponentsProvider>>(level)!;

    static TutorialLibraryScreen PushLibrary(bool animated) =>
        ZorvaneNavigation.Instance!.Push<TutorialLibraryScreen, TutorialIntent>(
            ZorvaneTutorialManager.GetIntentForLibrary(""), animated);

    [Theory]
    [InlineData("Heart", typeof(TargetScorePopupGameStart))]
    [InlineData("Gems", typeof(TilesCollectPopupGameStart))]
    public void A_level_briefly_shows_its_goal_at_the_start(string name, Type popup)
    {
        OpenLevel(name, seconds: 1);
        Assert.IsType(popup, RunningGame.CurrentScreen);
        Host.Run(2);
        Assert.IsType<GameScreen>(RunningGame.CurrentScreen);
        // Only the level with tiles to collect has a tile counter; for a pure score goal it is
        // null.
        Assert.Equal(name == "Gems", Game.gameGoalsViewController.TilesCollectCounter is not null);
        AssertNothingFailed();
    }

    [Theory, InlineData(false), InlineData(true)]
    public void The_goal_popup_still_closes_by_itself_after_being_covered(bool byPage)
    {
        OpenLevel("Gems", seconds: 1);
        var navigation = ZorvaneNavigation.Instance!;
        if (byPage) PushLibrary(animated: true);
        else navigation.Push<SettingsScreen>(animated: true);
        // Longer than the popup normally stays, so its time passes while it is covered. It must
        // still close after it is uncovered.
        Host.Run(3);

        _ = navigation.Pop(animated: true);
        Host.Run(3);
        Assert.IsType<GameScreen>(RunningGame.CurrentScreen);
    }

    [Fact]
    public void A_level_with_score_and_tile_goals_shows_both_and_is_won_once_both_are_reached()
    {
        OpenLevel("Crown", seconds: 1);
        var popup = Assert.IsType<TargetScorePopupGameStart>(RunningGame.CurrentScreen);
        Assert.Equal("250", popup.targetScoreText.Text);
        // The popup shows just the goal, while the game shows progress, as in "0/10".
        Assert.Equal("10", popup.tilesCollectCounter.GetTileCounter(Heart)!.CounterText);

        Host.Run(3);
        var goals = Game.gameGoalsViewController;
        AssertGoals("0", "0/10", goals.TargetScoreSlider, goals.TilesCollectCounter);
        // Records a finished attempt at this level, which is what raises the points for the
        // cleared row further down.
        GameLevelStatsManager.Instance.SetGameFinished(Game.GameLogicProvider.GetLevelId());
        Player.PressEscape();

        // The score goal is already met and one heart is missing, so the next cleared heart
        // decides the level.
        GameStateVexo almostWon = new() { Score = 250, TilesCollect = { [Heart] = 9 } };
        const string tooLong = "1111111111";   // not a loss if the level is won at the same time
        PreparedGame.OpenLevel("Crown", almostWon, OneHeartLeft, "111", "1", tooLong);
        Host.Run(3);
        goals = Game.gameGoalsViewController;
        AssertGoals("250", "9/10", goals.TargetScoreSlider, goals.TilesCollectCounter);
        // Places the single tile away from the row. The score goal is met, but without the tenth
        // heart the level must not end.
        Player.Drag(Game.figureControllers[1], new(0, 0));
        Assert.Null(Game.FinalResult);
        // Clears the last heart and leaves only the figure of ten tiles, which cannot fit on a
        // board nine cells wide. The win has to take precedence over the lack of moves.
        Player.Drag(Game.figureControllers[0], new(3, 4));
        Assert.True(Game.FinalResult!.Success);
        // The 4 is one point for each tile placed, 1 + 3. The row gives 18 × 1.2 = 21.6, rounded
        // to 22, for a total of 276.
        Assert.Equal(250 + 4 + 22, Game.Score);   // 18 for a row, and 20 % more after a lost attempt

        while (RunningGame.CurrentScreen is not EndGameScreen) Host.Run(1);
        var result = (EndGameScreen)RunningGame.CurrentScreen;
        // The result shows 250 although the score is 276, because the shown score stops at the
        // goal.
        AssertGoals("250", "10/10", result.targetScoreSlider, result.tilesCollectPanel);

        // Only classic games count for the statistics.
        Assert.Equal((0, 0), (SavesManager.UserInfo.Value.MaxScore, SavesManager.UserInfo.Value.CountOfGames));
        AssertNothingFailed();

        static void AssertGoals(string score, string tiles, TargetScoreSlider? slider, TilesCollectCounterPanel? panel)
        {
            Assert.Equal(score, slider!.currentScoreText.Text);
            Assert.Equal(tiles, panel!.GetTileCounter(Heart)!.CounterText);
        }
    }

    /// <summary>
    /// One level has a number where the board should be a list, the other a seed range with a part
    /// that is no number. Each expected text points to the unreadable part.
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
        // With two dollar signs, only double braces insert a value, so the single braces of the
        // JSON can stay as they are.
        Open(() => RunningGame.OpenLevel(Read($$"""{ "number": 1, "config": {{config}} }""")));

        Assert.True(Player.Move());
        Assert.Contains(Program.Failures, failure => failure.Contains(logged, StringComparison.Ordinal));
    }

    [Fact]
    public void A_level_shows_its_goal_even_if_the_settings_were_opened_first()
    {
        // Stops before the goal popup appears, so that the settings are opened ahead of it.
        OpenLevel("Heart", seconds: 0.2);
        Player.Click("Menu");
        Assert.IsType<SettingsScreen>(RunningGame.CurrentScreen).Close();
        Host.Run(1);
        Assert.IsType<TargetScorePopupGameStart>(RunningGame.CurrentScreen);
    }

    [Fact]
    public void A_level_is_won_when_the_last_goal_tile_is_collected()
    {
        OpenLevel("Frost");
        // Plays until there is a result or no good move is left. In the latter case the result is
        // null and the next line fails.
        while (Game.FinalResult is null && Player.MoveWell()) { }
        Assert.True(Game.FinalResult!.Success);
        // At least 8, not exactly 8, because the last move may clear more goal tiles than needed.
        Assert.True(Game.GemsCollected()[11] >= 8);
        AssertNothingFailed();
    }

    [Fact]
    public void Tiles_and_counters_match_the_game_state_after_moves_and_restarts()
    {
        OpenOrchard();
        Host.Run(2);   // until all tiles have their full size
        AssertDisplayMatchesState();
        for (var moves = 1; moves <= 16; moves++)
        {
            Assert.True(Player.MoveWell());
            // Compares only after moves 8 and 16, each time before and after a restart, so the
            // second half is played on a restored game.
            if (moves % 8 != 0) continue;

            // Collected tiles need time to reach their counters; before that, the display may lag
            // behind the state.
            Host.Run(4);
            AssertDisplayMatchesState();
            Restart();
            OpenOrchard();
            AssertDisplayMatchesState();
        }

        // Makes sure that several kinds of tiles were collected, so the comparisons were not just
        // between zeros.
        Assert.True(Game.GemsCollected().Count >= 4);
        AssertNothingFailed();
    }

    [Fact]
    public void Cleared_tiles_are_counted_even_if_another_screen_covers_the_game_immediately()
    {
        OpenOrchard();
        // Clears the row of a tile that takes several clears to remove.
        var bush = Game.FieldController.Sockets.First(static cell => cell.Tile?.GetData() is MultiClearTileData);
        Game.ClearTheRegion(bush.Coordinate, LayoutConfigProvider.Row, LayoutConfigType.Regions);

        Assert.Empty(Scene.FindAll<ScoreChangingView>());   // points do not matter in this level

        // Pushed without animation and without running the host after the clearing, so the game is
        // covered before the collected tiles can finish moving.
        var page = PushLibrary(animated: false);
        Host.Run(4);
        // The game object is inactive by now. The counters have to be right after it returns, even
        // though the time passed while it was hidden.
        Assert.False(Game.Object.ActiveInHierarchy);

        page.Close();
        Host.Run(1);
        Assert.NotEmpty(Game.GemsCollected());
        AssertDisplayMatchesState();
    }

    /// <summary>Opens a level with goals for many kinds of tiles.</summary>
    void OpenOrchard() => Open(static () => RunningGame.OpenLevel(Read("""
        {"number":99,"config":{
          "win_conditions":{"collect":{"5":1,"100":90,"200":90,"300":90,"600":90,"700":90}},
          "special_tiles_chance":5,
          "tile_probabilities":[{"id":5,"weight":1},{"id":100,"weight":1},{"id":200,"weight":1},
            {"id":300,"weight":2},{"id":500,"weight":2},{"id":700,"weight":1}],
          "board_start":{"layout":{"board":[{"500":{}},{"600":{"clears":6}},{},{},{"600":{"clears":2}}]}}}}
        """)));

    /// <summary>
    /// Compares the counters with the state, then the tiles found in the scene with those the cells
    /// hold, and finally the look of each tile. Call it only when animations have finished, since
    /// it expects full size and final counts.
    /// </summary>
    static void AssertDisplayMatchesState()
    {
        var goals = Game.gameGoalsViewController.TilesCollectCounter!;
        foreach (var id in Game.GameInitDataMap.gemCounterData!.Keys)
        {
            Assert.Equal(Game.GetState()!.GetCollectedTilesAmount(id), goals.GetTileCounter(id)!.Value);
        }

        var board = Game.FieldController;
        // Inactive tiles are included, so a cleared tile that was hidden but left on the board is
        // noticed too.
        var shown = board.FieldTransform.Object.GetAllInChildren<BaseTile>(withInactive: true).ToHashSet();
        // OfType drops the nulls of empty cells, and the set counts a tile that covers several
        // cells once.
        var held = board.Sockets.SelectMany(static cell => new[] { cell.Tile, cell.OverlayTile }).OfType<BaseTile>();
        Assert.Equal(held.ToHashSet(), shown);
        Assert.DoesNotContain(shown, static tile => tile.Highlighted.Value);

        var dealt = Game.figureControllers.SelectMany(static slot => slot.Tiles);
        Assert.All(shown.Concat(dealt), static tile => Assert.Equal(1, BodyOf(tile).LocalScale.X));

        foreach (var tile in shown)
        {
            // Tiles that need several clears show one item for each clear left. Letter boxes are
            // exempt from this check.
            if (tile.GetData() is not MultiClearTileData data || data is LetterBoxTileData) continue;
            Assert.Equal(data.ClearsLeft, tile.GetAllInChildren<FlyItem>().Count());
        }

        static Rectangle BodyOf(BaseTile tile) => tile.Object.FindChildRecursively("Body")!.Rectangle;
    }

    [Fact]
    public void A_big_tile_is_highlighted_while_any_of_its_cells_is()
    {
        OpenLevel("Garden");
        var board = Game.FieldController;
        var big = board.Sockets.Select(static cell => cell.Tile).OfType<MultiCollect2X2Tile>().First();
        // The cells of a big tile all refer to the same tile object, which is how they are found.
        var cells = board.Sockets.Where(cell => cell.Tile == big).ToArray();

        // Each bit lights one cell: 0b1010 lights cells 1 and 3. The change to 0b0101 swaps lit
        // and unlit cells at once, and the tile must stay highlighted throughout. Only the final
        // zero turns it off.
        foreach (var lit in new[] { 0b1010, 0b0101, 0b0111, 0b0100, 0b1100, 0b1000, 0b0000 })
        {
            for (var i = 0; i < cells.Length; i++) cells[i].IsHighlighted = (lit >> i & 1) == 1;
            // The tile's highlight is read only after a frame, when it has taken in the changes of
            // its cells.
            Host.Frame();
            Assert.Equal(lit != 0, big.Highlighted.Value);
        }
    }

    [Fact]
    public void A_misplaced_picture_piece_can_be_moved_and_returns_to_its_slot_when_another_is_placed_over_it()
    {
        Open(static () => Scene.Container.Resolve<IMinigamesManager>().OpenNext());
        var first = Game.figureControllers[0];
        var second = Game.figureControllers[1];
        // Taken from the first slot but compared with both, which works because both slots rest at
        // the same anchored position.
        var home = first.Rectangle.AnchoredPosition;
        var middle = new Coord(4, 4);

        // Both pieces are placed over the middle cell. The second pushes the first back to its
        // slot, as checked after the loop.
        foreach (var slot in (FigureController[])[first, second])
        {
            Player.Drag(slot, PlaceOver(slot.FigureItem!, middle));
            Assert.NotEqual(home, slot.Rectangle.AnchoredPosition);
        }
        Assert.Equal(home, first.Rectangle.AnchoredPosition);

        var target = first.FigureItem!.TargetCoord;
        // Picks a cell that the first piece will cover once it is in its correct place, and puts
        // the second piece over it at a wrong place.
        Player.Drag(second, PlaceOver(second.FigureItem!, target + first.FigureItem.AsCoordsWithRotation()![0]));
        Assert.NotEqual(home, second.Rectangle.AnchoredPosition);

        // A correctly placed piece leaves its slot empty for good and sends the misplaced one
        // back.
        Player.Drag(first, target);
        Assert.True(first.IsEmpty);
        Assert.Equal(home, second.Rectangle.AnchoredPosition);
        AssertNothingFailed();

        // Finds a place where the figure fits and covers the given cell without being correct. A
        // fresh list for each candidate keeps the cells of rejected places out of the check.
        static Coord PlaceOver(FigureItem figure, Coord cell)
        {
            var places = Game.FieldController.Sockets.Select(static socket => socket.Coordinate);
            return places.First(at =>
            {
                List<Coord> cells = [];
                return at != figure.TargetCoord
                    && Game.FieldController.TryFillPlaceFigure(cells, figure, at)
                    && cells.Contains(cell);
            });
        }
    }

    [Fact]
    public void A_picture_is_complete_once_every_piece_is_in_its_correct_place()
    {
        Open(static () => Scene.Container.Resolve<IMinigamesManager>().OpenNext());
        var slot = Game.figureControllers[0];
        // Remembers which part of the picture each tile shows in the slot, to check at the end
        // that placing the tiles has not changed it.
        var pieceInBank = slot.Tiles.ToDictionary(static tile => tile, PartOfPicture);
        var places = Game.FieldController.Sockets.Select(static cell => cell.Coordinate);
        var wrongPlace = places.First(at =>
            at != slot.FigureItem!.TargetCoord && Game.FieldController.TryFillPlaceFigure([], slot.FigureItem, at));

        Player.Drag(slot, wrongPlace);
        Assert.False(slot.IsEmpty);
        // A misplaced piece still belongs to its slot, and placing it does not count as a move.
        Assert.Equal(0, Game.GetState()!.Moves);

        var moves = 0;
        while (Game.FinalResult is null && Player.MoveWell()) moves++;
        // The nine moves are one for each piece, including the one that was first misplaced.
        Assert.Equal(9, moves);
        Assert.True(Game.FinalResult!.Success);
        AssertNothingFailed();

        Assert.All(pieceInBank, static tile => Assert.Equal(tile.Value, PartOfPicture(tile.Key)));
        // In the finished picture, each cell shows the part whose position equals the cell's own
        // coordinate.
        Assert.All(
            Game.FieldController.Sockets,
            static cell => Assert.Equal(new(cell.Coordinate.X, cell.Coordinate.Y), PartOfPicture(cell.Tile!)));

        static Vector2 PartOfPicture(BaseTile tile) => tile.GetInChildren<TileMapper>()!.tilePosition;
    }
}
