/*
 * Plays classic games through the running program and checks moves, scoring, losing, resuming and
 * saving. Open goes through the lobby as a player would and resumes an unfinished game if there is
 * one, while OpenPrepared starts from a drawn board and chosen figures. Tests then act through
 * Player or raw pointer input and let the host run, since the results appear only as frames pass.
 * Restart followed by Open stands for closing the program and coming back to the saved game.
 */
using System.Runtime.CompilerServices;
using Newtonsoft.Json;

namespace Zorvane.Game.Tests;

public sealed class ClassicGameTests : GameTest
{
    /// <summary>
    /// Looked up in the scene on each use, so after a restart or a new game it gives the current
    /// controller and not the earlier one.
    /// </summary>
    static GameControllerVexo Game => Player.Game;
    static Type CurrentScreenType => RunningGame.CurrentScreen.GetType();

    void Open()
    {
        Program.Start();
        Player.Click("Play");
    }

    /// <summary>
    /// The board is drawn from the top row down, so its last line is row 0. A # is a filled cell.
    /// </summary>
    void OpenPrepared(string board, params string[] figures)
    {
        Program.Start();
        PreparedGame.OpenClassic(score: 0, board, figures);
        Host.Run(3);
    }

    [Fact]
    public void After_losing_the_player_sees_the_result_and_can_play_again()
    {
        Open();

        var moves = 0;
        while (Player.Move())
        {
            moves++;
            Assert.Equal(moves, Game.GetState()!.Moves);
        }
        Host.Run(10);   // mission progress is shown before the result
        Assert.Equal(typeof(EndGameScreen), CurrentScreenType);
        Assert.Equal(Game.Score, SavesManager.StatsInfo.Value.GetScoreValueByType(ScoreInfo.ScoreType.AllTime));

        Player.Click("Play again");
        Assert.Equal(typeof(GameScreen), CurrentScreenType);
        Assert.Equal(0, Game.Score);

        Host.Run(4);   // the coins earned in the last game are shown first
        Assert.True(Player.Move());
        Assert.Equal(1, Game.GetState()!.Moves);
        AssertNothingFailed();
    }

    [Fact]
    public void A_figure_dragged_past_the_top_edge_lands_in_the_top_row()
    {
        Open();

        Player.Hold(Game.figureControllers[0], new(4, 4));
        // The top of the screen is beyond the board, so the figure has to be pulled back to row 8,
        // the highest of the nine.
        InputFeed.Move(new(Screen.Width / 2, Screen.Height));
        Host.Frame();
        InputFeed.Release();
        Host.Frame();

        Assert.Equal(1, Game.GetState()!.Moves);
        Assert.Contains(Game.FieldController.Sockets, static cell => cell.IsOccupied && cell.Coordinate.Y == 8);
    }

    [Fact]
    public void A_finished_move_reports_its_clears_combos_and_streak()
    {
        OpenPrepared("""
            ........#
            ........#
            ........#
            ........#
            #######.#
            ........#
            ......###
            .########
            ########.
            """, "1", "11", "1");
        List<MoveResult> finishedMoves = [];
        // The subscription belongs to the container of the opened game, so it is made after
        // opening and before the first drag.
        Scene.Container.Resolve<SignalBus>().Subscribe<MoveFinishedSignal>(move =>
        {
            var score = move.ScoreChanging;
            finishedMoves.Add(new(score.Clearing, score.Combos, score.Streak));
        });

        // Cell (8, 0) is the only gap in row 0, in column 8 and in the bottom right box. Three
        // clears at once give two combos, one for each clear beyond the first.
        Player.Drag(Game.figureControllers[0], new(8, 0));   // completes a row, a column and a box
        Assert.Equal(new(Clears: 3, Combos: 2, Streak: 0), Assert.Single(finishedMoves));

        // Clearing column 8 has emptied (8, 4), so row 4 now lacks columns 7 and 8, which this
        // figure fills. As the second clearing move in a row it raises the streak to 1.
        Player.Drag(Game.figureControllers[1], new(7, 4));   // completes the row that has just lost a tile
        Assert.Equal(new(Clears: 1, Combos: 0, Streak: 1), finishedMoves[^1]);

        // Row 4 is empty again, so the tile fits, and a move without a clear sets the streak back
        // to 0.
        Player.Drag(Game.figureControllers[2], new(4, 4));   // completes nothing
        Assert.Equal(new(Clears: 0, Combos: 0, Streak: 0), finishedMoves[^1]);
        Assert.Equal(3, finishedMoves.Count);
    }

    /// <summary>
    /// A record compares by value, so an expected result can be checked in one assertion.
    /// </summary>
    sealed record MoveResult(int Clears, int Combos, int Streak);

    /// <summary>
    /// The delay of each tile is measured from the start of the animation, so that rounding errors do not add up.
    /// </summary>
    [Fact]
    public void The_clear_animation_spreads_as_fast_for_many_tiles_as_for_few()
    {
        OpenPrepared("""
            ...###...
            ...###...
            ...###...
            ....#....
            ###...###
            ....#....
            ...###...
            ...###...
            ...###...
            """, "111", "1", "1");

        // Completes row 4, column 4 and the top and bottom middle boxes: 9 + 8 + 6 + 6 = 29
        // different cells. Drag would run for another half second after letting go, but here the
        // animation must be caught midway, when each cleared tile has started its animation and is
        // still in the scene.
        Player.Hold(Game.figureControllers[0], new(3, 4));
        InputFeed.Release();
        Host.Run(0.22);

        var cleared = Scene.FindAll<SimpleTile>().Where(static tile => !tile.GetData().IsAlive).ToList();
        Assert.Equal(29, cleared.Count);   // all tiles of the board and the figure
        Assert.All(cleared, static tile => Assert.Equal("Merge", tile.tileAnimator.animator.Current.Name));
    }

    [Fact]
    public void A_saved_game_with_no_moves_left_ends_when_opened()
    {
        // The free cells of a checkerboard touch only at their corners, so a figure of two
        // adjacent cells fits nowhere. The game has to notice this on opening, as no move is made.
        OpenPrepared("""
            #.#.#.#.#
            .#.#.#.#.
            #.#.#.#.#
            .#.#.#.#.
            #.#.#.#.#
            .#.#.#.#.
            #.#.#.#.#
            .#.#.#.#.
            #.#.#.#.#
            """, "11", "11", "11");
        Assert.False(Game.FinalResult!.Success);
        Assert.False(Game.GetState()!.AvailableToPlay);
    }

    [Fact]
    public void A_row_cleared_by_a_power_up_scores_one_point_per_tile_and_is_not_a_move()
    {
        OpenPrepared("""
            .........
            .........
            .........
            .........
            .........
            .........
            .........
            .........
            ##.###.##
            """, "1", "1", "1");

        // The region is given by one of its cells, here an empty one. Row 0 holds seven tiles and
        // two gaps, and the gaps score nothing.
        Game.ClearTheRegion(new(2, 0), LayoutConfigProvider.Row, LayoutConfigType.Regions);
        Assert.Equal(7, Game.Score);
        Assert.Contains(Scene.FindAll<TextLabel>(), static label => label.Text == "+7");
        Assert.Equal(0, Game.GetState()!.Moves);
        Assert.DoesNotContain(Game.FieldController.Sockets, static cell => cell.IsOccupied);
    }

    [Fact]
    public void An_unfinished_game_can_be_resumed_from_the_lobby()
    {
        Open();
        Assert.True(Player.Move());
        Player.Click("Back");

        Player.Click("Play");

        Assert.Equal(typeof(GameScreen), CurrentScreenType);
        // A new game would show 0 moves.
        Assert.Equal(1, Game.GetState()!.Moves);
    }

    [Fact]
    public void A_closed_game_is_garbage_collected()
    {
        Open();
        var closedGame = Remember();
        // Each round closes the current game and opens it again, so that the remembered controller
        // is no longer the latest one closed.
        for (var i = 0; i < 2; i++)
        {
            Player.Click("Back");
            Player.Click("Play");
        }

        GC.Collect();
        Assert.False(closedGame.IsAlive);

        // If this were inlined, the caller's frame could still hold a reference to the controller
        // and keep it from being collected.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference Remember() => new(Game);
    }

    [Fact]
    public void A_game_resumes_where_it_left_off_after_the_program_is_killed()
    {
        Open();
        for (var i = 0; i < 7; i++) Assert.True(Player.Move());
        // Taken before DealNextBank, which replaces the figures in the state.
        var before = JsonConvert.SerializeObject(Game.GetState());
        var next = DealNextBank();

        Restart();
        Open();

        Assert.Equal(before, JsonConvert.SerializeObject(Game.GetState()));
        // The same next bank shows that the random sequence is resumed too, not just the board and
        // figures.
        Assert.Equal(next, DealNextBank());
        Assert.True(Player.Move());
        AssertNothingFailed();

        static string DealNextBank()
        {
            Game.DebugRefreshFigures();   // does not save the game
            return JsonConvert.SerializeObject(Game.FigureBank.FigureItems());
        }
    }

    /// <summary>Invalid saves can come from a newer version or from manual editing.</summary>
    [Theory, InlineData("board"), InlineData("size"), InlineData("bank")]
    public void An_invalid_saved_game_is_replaced_by_a_new_one(string invalidPart)
    {
        Open();
        for (var i = 0; i < 2; i++) Assert.True(Player.Move());

        var state = Game.GetState()!;
        // The state is spoiled in memory and then saved, so the next start reads a save with an
        // unusable board id, a field of 5 by 5 cells or an empty bank.
        var saved = Game.GameIntent.State!;
        if (invalidPart == "board") state.BoardId = "../board_id_99";
        if (invalidPart == "size") state.SetField(new(new(5, 5)));
        if (invalidPart == "bank") state.SetFigures([]);
        saved.Save();

        Restart();
        Open();

        // Two moves were saved, so 0 shows that the save was dropped.
        Assert.Equal(0, Game.GetState()!.Moves);
        Assert.True(Player.Move());
    }
}
