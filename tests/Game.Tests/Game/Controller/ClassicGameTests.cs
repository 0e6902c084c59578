using System.Runtime.CompilerServices;
using Newtonsoft.Json;

namespace Zorvane.Game.Tests;

public sealed class ClassicGameTests : GameTest
{
    static GameControllerVexo Game => Player.Game;
    static Type Shown => RunningGame.Shown.GetType();

    void Open()
    {
        Program.Start();
        Player.Click("Play");
    }

    /// <summary>Goes on with a game whose lowest rows are these; all rows above are alike.</summary>
    void OpenPrepared(string rowAbove, string lowestRows, params string[] figures)
    {
        Program.Start();
        var above = Enumerable.Repeat(rowAbove, 9 - lowestRows.Split('\n').Length);
        PreparedGame.OpenClassic(score: 0, string.Join('\n', [.. above, lowestRows]), figures);
        Host.Run(3);
    }

    [Fact]
    public void A_player_loses_sees_the_result_and_plays_again()
    {
        Open();
        var moves = 0;
        while (Player.Move()) Assert.Equal(++moves, Game.GetState()!.Moves);
        Host.Run(10);   // what the game has brought to missions comes first
        Assert.Equal(typeof(EndGameScreen), Shown);
        var score = Game.Score;
        Assert.Equal(score, SavesManager.StatsInfo.Value.GetScoreValueByType(ScoreInfo.ScoreType.AllTime));
        Player.Click("Play again");
        Assert.Equal(typeof(GameScreen), Shown);
        Assert.Equal(0, Game.Score);
        Host.Run(4);   // the coins of the last game come first
        Assert.True(Player.Move());
        Assert.Equal(1, Game.GetState()!.Moves);
        AssertNothingFailed();
    }

    [Fact]
    public void A_figure_that_is_dragged_beyond_the_upper_edge_lands_in_the_first_row()
    {
        Open();
        Player.Hold(Game.figureControllers[0], new(4, 4));
        InputFeed.Move(new(Screen.Width / 2, Screen.Height));
        Host.Frame();
        InputFeed.Release();
        Host.Frame();
        Assert.Equal(1, Game.GetState()!.Moves);
        Assert.Contains(Game.FieldController.Sockets, static cell => cell.IsOccupied && cell.Coordinate.Y == 8);
    }

    [Fact]
    public void A_move_tells_of_its_combo_and_of_the_clearing_moves_before_it()
    {
        OpenPrepared("........#", "#######.#\n........#\n......###\n.########\n########.", "1", "11", "1");
        List<(int Clearing, int Combos, int Streak)> told = [];
        Scene.Container.Resolve<SignalBus>().Subscribe<MoveFinishedSignal>(
            move => told.Add((move.ScoreChanging.Clearing, move.ScoreChanging.Combos, move.ScoreChanging.Streak)));
        Player.Drag(Game.figureControllers[0], new(8, 0));   // a row, a column and a box
        Player.Drag(Game.figureControllers[1], new(7, 4));
        Player.Drag(Game.figureControllers[2], new(4, 4));
        Assert.Equal([(3, 2, 0), (1, 0, 1), (0, 0, 0)], told);
    }

    /// <summary>However many tiles there are, and however long a frame takes.</summary>
    [Fact]
    public void A_clear_of_many_tiles_runs_over_the_board_as_fast_as_one_of_few()
    {
        const string column = "...###...\n...###...\n...###...\n";
        OpenPrepared("", $"{column}....#....\n###...###\n....#....\n{column[..^1]}", "111", "1", "1");
        Player.Hold(Game.figureControllers[0], new(3, 4));
        InputFeed.Release();
        Host.Run(0.22);
        var cleared = Scene.FindAll<SimpleTile>().Where(static tile => !tile.GetData().IsAlive).ToList();
        Assert.Equal(29, cleared.Count);
        Assert.All(cleared, static tile => Assert.Equal("Merge", tile.tileAnimator.animator.Current.Name));
    }

    [Fact]
    public void A_saved_game_without_a_move_left_ends_when_it_is_opened()
    {
        var rows = Enumerable.Range(0, 9).Select(static y => y % 2 == 0 ? "#.#.#.#.#" : ".#.#.#.#.");
        OpenPrepared("", string.Join('\n', rows), "11", "11", "11");
        Assert.False(Game.FinalResult!.Success);
        Assert.False(Game.GetState()!.AvailableToPlay);
    }

    [Fact]
    public void A_row_cleared_by_a_power_up_earns_a_point_for_each_tile_and_is_no_move()
    {
        OpenPrepared(".........", "##.###.##", "1", "1", "1");
        Game.ClearTheRegion(new(2, 0), LayoutConfigProvider.Row, LayoutConfigType.Regions);
        Assert.Equal((7, 0), (Game.Score, Game.GetState()!.Moves));
        Assert.DoesNotContain(Game.FieldController.Sockets, static cell => cell.IsOccupied);
    }

    [Fact]
    public void A_game_that_was_left_goes_on_from_the_lobby()
    {
        Open();
        Assert.True(Player.Move());
        Player.Click("Back");
        Player.Click("Play");
        Assert.Equal((typeof(GameScreen), 1), (Shown, Game.GetState()!.Moves));
    }

    [Fact]
    public void Nothing_holds_on_to_a_game_that_is_gone()
    {
        Open();
        var gone = Remember();
        for (var i = 0; i < 2; i++)
        {
            Player.Click("Back");
            Player.Click("Play");
        }
        GC.Collect();
        Assert.False(gone.IsAlive);

        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference Remember() => new(Game);
    }

    [Fact]
    public void A_game_goes_on_where_the_program_was_killed()
    {
        Open();
        for (var i = 0; i < 7; i++) Assert.True(Player.Move());
        var before = JsonConvert.SerializeObject(Game.GetState());
        var next = DealNextBank();
        Restart();
        Open();
        Assert.Equal(before, JsonConvert.SerializeObject(Game.GetState()));
        Assert.Equal(next, DealNextBank());
        Assert.True(Player.Move());
        AssertNothingFailed();

        static string DealNextBank()
        {
            Game.DebugRefreshFigures();   // which saves nothing
            return JsonConvert.SerializeObject(Game.FigureBank.FigureItems());
        }
    }

    /// <summary>What a newer version, or a hand, may have left.</summary>
    [Theory, InlineData("board"), InlineData("size"), InlineData("bank")]
    public void A_saved_game_that_cannot_be_shown_gives_way_to_a_new_one(string what)
    {
        Open();
        for (var i = 0; i < 2; i++) Assert.True(Player.Move());
        var (state, saved) = (Game.GetState()!, Game.GameIntent.State!);
        if (what == "board") state.BoardId = "../board_id_99";
        if (what == "size") state.SetField(new(new(5, 5)));
        if (what == "bank") state.SetFigures([]);
        saved.Save();
        Restart();
        Open();
        Assert.Equal(0, Game.GetState()!.Moves);
        Assert.True(Player.Move());
    }
}
