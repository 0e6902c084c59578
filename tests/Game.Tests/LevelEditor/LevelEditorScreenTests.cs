/*
 * Drives the level editor through simulated mouse and keyboard input, from painting a board to
 * playing and saving the level. The base class opens a new, empty level before each test.
 * BuildLevel and AssertLevelIsBuilt belong together: the first creates a known level, the second
 * checks it after a test game or a restart. Test games appear as screens on the navigation stack,
 * so an empty stack means that the editor itself is in front.
 */
using Zorvane.Scripts.LevelEditor;

namespace Zorvane.Game.Tests;

public sealed class LevelEditorScreenTests : LevelEditorTest
{
    /// <summary>Fills a cell at the left edge and seven of the nine cells in the top row with a single drag.</summary>
    void PaintCorner()
    {
        InputFeed.Move(Pixel.Of(Cell(0, 7).Rectangle));
        InputFeed.Press();
        // A frame runs after each movement so that the editor sees every position of the drag;
        // otherwise the moves could merge into one.
        Host.Frame();
        InputFeed.Move(Pixel.Of(Cell(0, 8).Rectangle));
        Host.Frame();
        InputFeed.Move(Pixel.Of(Cell(6, 8).Rectangle));   // jumps over the cells in between
        Host.Frame();
        InputFeed.Release();
        Host.Run(0.5);
    }

    [Fact]
    public void A_drag_fills_all_cells_on_its_way()
    {
        PaintCorner();
        // No tile was picked from the palette, so the drag lays the plain one that a new level
        // starts with.
        Assert.Equal([Plain], TilesAt(0, 7).Keys);
        Assert.All(Enumerable.Range(0, 7), static x => Assert.Equal([Plain], TilesAt(x, 8).Keys));
    }

    /// <summary>Builds a level that is won by completing the top row, which contains a gem.</summary>
    void BuildLevel()
    {
        PaintCorner();
        // The drag covers x = 0 to 6 of the top row and the gem takes x = 7, so a figure that
        // fills (8, 8) completes the row.
        Lay(Gem, (7, 8));
        // Without a score to reach, collecting the gem is the only goal left.
        Type(Tab<GoalsLevelEditorConfigTab>().scoreField, "0");

        Player.Click("Add a goal");
        Player.Click(Tab<GoalsLevelEditorConfigTab>().goalsField.Items[0].tileType.Rectangle);
        InputFeed.Type($"id: {Gem}");
        Host.Frame();
        Press(Key.Return);
        Press(Key.Return);
        Type(Tab<GeneralLevelEditorConfigTab>().seedField, "3");
    }

    static void AssertLevelIsBuilt()
    {
        Assert.Equal([Plain], TilesAt(0, 8).Keys);
        Assert.Equal([Gem], TilesAt(7, 8).Keys);
        // One cell at the left edge, seven plain ones in the top row and the gem make 9.
        Assert.Equal(9, Grid.Sockets.Count(static cell => cell.IsOccupied));
        Assert.Equal(0, Level.LogicProvider.WinConditions.ScoreToWin);
        Assert.Equal(new Dictionary<int, int> { [Gem] = 1 }, Level.LogicProvider.WinConditions.Collect!);
        Assert.Equal(3, Level.LogicProvider.Seed);
    }

    [Fact]
    public void A_level_can_be_built_and_won()
    {
        BuildLevel();
        Player.Click("Play");
        Host.Run(2);
        Assert.Equal(9, Player.Game.FieldController.Sockets.Count(static cell => cell.IsOccupied));

        // The loop also ends when no move is possible, so the success has to be checked
        // separately.
        while (Player.Game.FinalResult is null && Player.MoveWell()) { }
        Assert.True(Player.Game.FinalResult!.Success);
        Host.Run(1);
        var result = Assert.IsType<LevelEditorEndGameScreen>(Navigation.Stack[^1]);
        Assert.Equal("Level won", result.title.Text);

        Press(Key.Return);
        Host.Run(2);
        Assert.Empty(Navigation.Stack);
        // Playing completed the top row, yet the edited level must still have it as it was built.
        AssertLevelIsBuilt();
        AssertNothingFailed();
    }

    [Fact]
    public void A_saved_level_can_be_reopened_after_a_restart()
    {
        BuildLevel();
        Press(Key.LeftControl, Key.S);
        AssertNothingFailed();

        // The restart discards what the editor held in memory, so the level found afterwards must
        // come from storage.
        ReopenAfterRestart();
        AssertLevelIsBuilt();
        AssertNothingFailed();
    }

    [Fact]
    public void Double_clicking_Play_does_not_click_anything_in_the_game()
    {
        Player.Click("Play");
        Host.Run(1);
        // The Menu button can be found only while a game is shown, so its position is noted in a
        // first game, which is then left.
        var menu = Pixel.Of(Scene.FindAll<Button>().Last(static button => button.Object.Name == "Menu").Rectangle);
        PressEscape();

        InputFeed.Move(menu);   // the larger Play button covers this spot as well
        // The first click starts the game and the second arrives where the Menu button now is. Had
        // it been pressed, the game screen would not be alone on the stack.
        for (var i = 0; i < 2; i++)
        {
            InputFeed.Press();
            Host.Frame();
            InputFeed.Release();
            Host.Run(0.1);
        }
        Host.Run(1);

        Assert.IsType<GameScreen>(Assert.Single(Navigation.Stack));
    }

    [Fact]
    public void A_test_game_affects_neither_the_player_statistics_nor_the_next_level()
    {
        Player.Click("Play");
        Host.Run(2);
        // The result does not matter here; the game only has to end so that it counts as an
        // attempt.
        while (Player.Game.FinalResult is null && Player.Move()) { }
        Host.Run(1);
        Assert.Equal(1, GameLevelStatsManager.Instance.GetLevelNumberOfAttempts(GameIntentFactory.LevelId));

        Player.Click("Back to the level");
        Host.Run(1);
        Press(Key.LeftControl, Key.O);
        Choose(LevelStorageTest.NameOf(journey: 1, 1));
        // The same ID is asked for again after another level was opened, so attempts at one edited
        // level must not carry over to the next.
        Assert.Equal(0, GameLevelStatsManager.Instance.GetLevelNumberOfAttempts(GameIntentFactory.LevelId));
        AssertNothingFailed();

        // Starts the ordinary program after the editor: it must find neither a counted game nor an
        // unfinished one to resume.
        Restart();
        Program.Start();
        Assert.Equal(0, SavesManager.UserInfo.Value.CountOfGames);
        Assert.False(Scene.Container.Resolve<ISavedValue<GameStateVexo>>().Value!.IsActiveState());
    }

    [Fact]
    public void A_test_game_cannot_be_restarted_and_leaving_it_returns_to_the_editor()
    {
        Player.Click("Play");
        Host.Run(2);
        Player.Move();

        Player.Click("Menu");
        Player.Click("NewGame");
        Player.Click("Yes");
        Host.Run(2);
        PressEscape();
        Assert.IsType<GameScreen>(Assert.Single(Navigation.Stack));
        // The new level has an empty board, so the occupied cells come from the move above. A
        // restart would have removed them.
        Assert.Contains(Player.Game.FieldController.Sockets, static cell => cell.IsOccupied);

        PressEscape();
        Assert.Empty(Navigation.Stack);
        AssertNothingFailed();
    }

    /// <summary>End-of-game steps lock the input while they run.</summary>
    [Fact]
    public void Locking_the_input_has_no_effect()
    {
        // The lock is held until the using statement ends, so the property is read while it is in
        // force.
        using (Navigation.LockInput("step")) Assert.True(Navigation.InputEnabled);
    }
}
