/*
 * Plays a classic game through simulated clicks, drags and raw pointer input, and checks how
 * figures of the bank turn, how they are placed afterwards and what happens to the tokens. A test
 * begins with Open, which starts the program and prepares the board and three known figures; the
 * static shortcuts then look up the running game. Tap and Shape address a figure by its slot: Tap
 * clicks the slot, and Shape draws the figure as text that can be compared with the constants.
 * Host.Run lets game time pass between an input and the assertions about its effect.
 */
using System.Numerics;
using Zorvane.Scripts.UI;

namespace Zorvane.Game.Tests;

public sealed class RotateTests : GameTest
{
    /// <summary>
    /// A raw string takes its line breaks from the source text, whereas Shape joins rows with '\n',
    /// so this file has to keep LF line ends for the comparisons to hold.
    /// </summary>
    const string Corner = """
        10
        10
        11
        """;
    /// <summary>
    /// Corner after one clockwise quarter turn: its left column, read from the bottom up, gives the
    /// top row 111, and its right column gives 100.
    /// </summary>
    const string TurnedCorner = """
        111
        100
        """;
    const string Bar = """
        1
        1
        1
        """;
    const string TurnedBar = "111";

    /// <summary>
    /// These shortcuts are properties, not fields, so each use looks the object up again and finds
    /// the one that belongs to the game opened by the current test.
    /// </summary>
    static GameControllerVexo Game => Player.Game;
    static EconomyManager Economy => SingleInstance<EconomyManager>.Instance!;
    /// <summary>
    /// The result is null while the feature is disabled, so use this only in a test that has it
    /// enabled.
    /// </summary>
    static RotateTokenStates Tokens => Scene.Find<RotateTokenStates>()!;

    /// <summary>
    /// The switch and the token count are set before the game is opened, because the game creates
    /// its token objects on opening and leaves them out if the feature is disabled.
    /// </summary>
    void Open(int tokens, bool isOn = true, string? board = null)
    {
        Program.Start();
        DebugOptions.RotatesEnabled.Value = isOn;
        Economy.DebugSetAmount<RotatePowerUpData>(tokens);
        // Slot 0 gets Corner, slot 1 gets Bar and slot 2 a single tile.
        PreparedGame.OpenClassic(score: 0, board ?? PreparedGame.EmptyBoard, Corner, Bar, "1");
        Host.Run(3);
    }

    void Tap(int slot) => Player.Click(Game.figureControllers[slot].Rectangle.Parent!);

    /// <summary>Draws a figure of the bank as it is rotated now.</summary>
    static string Shape(int slot)
    {
        // Y grows upwards, so the rows are reversed to draw the highest first. The cells (0,0),
        // (0,1), (1,1) and (2,1) give columns 0 to 2 and rows 1 and 0, hence "111" and "100".
        var cells = Game.FigureBank.FigureItems()[slot].AsCoordsWithRotation()!;
        var columns = Enumerable.Range(0, cells.Max(static at => at.X) + 1);
        var rows = Enumerable.Range(0, cells.Max(static at => at.Y) + 1).Reverse();
        return string.Join(
            '\n', rows.Select(y => string.Concat(columns.Select(x => cells.Contains(new(x, y)) ? '1' : '0'))));
    }

    [Fact]
    public void A_tap_rotates_a_figure_only_in_rotation_mode()
    {
        Open(tokens: 1);
        Tap(0);
        Assert.Equal(Corner, Shape(0));

        Player.Click("Rotate");
        Tap(0);
        Assert.Equal(TurnedCorner, Shape(0));

        // Leaves rotation mode again, so the tap on the still unturned Bar must have no effect.
        Player.Click("Check");
        Tap(1);
        Assert.Equal(Bar, Shape(1));
        // Exactly one event may have this text, so neither the taps nor the click on Check may log
        // it again.
        Assert.Single(Events, static e => $"{e}" == "Screen_Interaction screen_element powerup_rotate Game_Screen");
        AssertNothingFailed();
    }

    [Fact]
    public void Quick_taps_do_not_enlarge_a_figure()
    {
        Open(tokens: 1);
        Player.Click("Rotate");
        var slot = Game.figureControllers[0].Rectangle.Parent!;
        InputFeed.Move(Pixel.Of(slot));
        // A new tap begins 0.15 seconds after the previous one, which leaves little time for an
        // animation to end. If a tap started from an enlarged scale, the error would add up and
        // remain after the final second.
        for (var tap = 0; tap < 4; tap++)
        {
            InputFeed.Press();
            Host.Run(0.05);
            InputFeed.Release();
            Host.Run(0.1);
        }

        Host.Run(1);
        Assert.Equal(1, slot.LocalScale.X, 0.001f);
    }

    [Fact]
    public void A_figure_keeps_its_rotation_when_placed_and_uses_up_no_token()
    {
        Open(tokens: 1);
        Player.Click("Rotate");
        Tap(0);
        Player.Drag(Game.figureControllers[0], new(3, 5));
        Host.Run(1);

        var filled = Game.FieldController.Sockets
            .Where(static cell => cell.IsOccupied)
            .Select(static cell => cell.Coordinate)
            .OrderBy(static at => (at.X, at.Y));
        // The turned corner has its lower left tile at the drop cell (3, 5); adding its offsets
        // (0,1), (1,1) and (2,1) gives the other three cells. The sorting by X and then Y makes
        // the order predictable.
        Assert.Equal([new(3, 5), new(3, 6), new(4, 6), new(5, 6)], filled);
        Assert.Equal(1, Economy.GetItemAmount<RotatePowerUpData>());
        AssertNothingFailed();
    }

    /// <summary>Opens a game whose only free cells are three next to each other, in the top left corner.</summary>
    void OpenWithRoomForTurnedBar()
    {
        const string fullRow = "\n#########";
        // The leading line break in fullRow turns the eight repetitions into eight more rows below
        // the first, nine in all. As Y grows upwards, the free cells are (0,8), (1,8) and (2,8).
        Open(tokens: 1, board: "...######" + string.Concat(Enumerable.Repeat(fullRow, 8)));
    }

    [Fact]
    public void A_grey_figure_can_be_placed_once_it_is_rotated_so_that_it_fits()
    {
        OpenWithRoomForTurnedBar();
        var bar = Game.figureControllers[1];
        Assert.True(bar.Inactive);

        Player.Click("Rotate");
        Tap(1);
        Assert.False(bar.Inactive);
        Assert.InRange(bar.Rectangle.LocalScale.X, 0.4f, 0.6f);   // back in its slot

        // Hold keeps the figure in the hand over the cell, so the highlighting can be checked
        // before anything is placed.
        Player.Hold(bar, new(0, 8));
        Assert.All(bar.Tiles, static tile => Assert.True(tile.Highlighted.Value));
    }

    [Fact]
    public void A_rotated_figure_is_dragged_with_its_tiles_side_by_side_above_the_pointer()
    {
        OpenWithRoomForTurnedBar();
        var bar = Game.figureControllers[1];
        Player.Click("Rotate");
        Tap(1);

        Player.Hold(bar, new(0, 8));
        var columns = bar.Tiles.Select(static tile => Game.TilesGrid.GetCoordsByGlobal(tile.Rectangle.WorldCenter).X);
        // The order of the tiles within the figure does not matter here, so the columns are
        // sorted, and rounding removes small deviations from the grid.
        Assert.Equal([0, 1, 2], columns.Order().Select(static x => (int)MathF.Round(x)));

        Vector2 pointer = new(Screen.Width / 2, Screen.Height / 2);
        InputFeed.Move(pointer);
        Host.Run(0.1);
        const float PixelsPerUnit = 0.5f;
        // The offset has to stay vertical on the screen although the figure is turned. One tile is
        // enough for the check, because the turned bar has its tiles at the same height.
        Assert.Equal(bar.VerticalOffset * PixelsPerUnit, Pixel.Of(bar.Tiles[0].Rectangle).Y - pointer.Y, 1f);
    }

    [Fact]
    public void A_new_bank_ends_rotation_mode()
    {
        Open(tokens: 1);
        Player.Click("Rotate");
        // Three moves use up the three figures, which brings a new bank.
        for (var i = 0; i < 3; i++) Assert.True(Player.Move());
        Host.Run(1);

        // The test does not choose the figures of the new bank, so it compares the rotation before
        // and after the tap instead of a known shape.
        var figure = Game.FigureBank.FigureItems()[0];
        var rotation = figure.GetFigureRotation();
        Tap(0);
        Assert.Equal(rotation, figure.GetFigureRotation());
        AssertNothingFailed();
    }

    /// <summary>
    /// With one coin, the coin is exchanged for a token, which is still there after the turn. With
    /// no coin, the shape and both amounts stay as they were.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 1, TurnedBar)]
    [InlineData(0, 0, 0, Bar)]   // not enough coins
    public void Rotating_without_a_token_requires_buying_one(int coins, int coinsLeft, int tokens, string shape)
    {
        Open(tokens: 0);
        Economy.DebugSetAmount<CoinsData>(coins);

        Player.Click("Rotate");
        Tap(1);

        Assert.Equal(shape, Shape(1));
        Assert.Equal(coinsLeft, Economy.GetItemAmount<CoinsData>());
        Assert.Equal(tokens, Economy.GetItemAmount<RotatePowerUpData>());
        AssertNothingFailed();
    }

    [Fact]
    public void A_held_figure_is_not_rotated_when_the_window_loses_focus()
    {
        Open(tokens: 1);
        Player.Click("Rotate");

        InputFeed.Move(Pixel.Of(Game.figureControllers[0].Rectangle));
        // The pointer is not released, so losing the focus ends the press. That must not count as
        // a tap.
        InputFeed.Press();
        Host.Run(0.05);
        Host.SetState(focused: false, paused: false);
        Host.Run(0.5);

        Assert.Equal(Corner, Shape(0));
    }

    [Fact]
    public void The_debug_switch_enables_and_disables_rotation_in_a_running_game()
    {
        Program.BuiltInServer.TreatsAllAsTesters = true;
        Open(tokens: 1, isOn: false);
        Assert.Null(Scene.Find<RotateTokenStates>());   // not even created while the feature is disabled

        ToggleRotation();
        Player.Click("Rotate");
        Tap(1);
        Assert.Equal(TurnedBar, Shape(1));

        ToggleRotation();
        Tap(1);
        // Another quarter turn would draw the bar upright again, so the unchanged shape proves
        // that the tap was ignored.
        Assert.Equal(TurnedBar, Shape(1));
        AssertNothingFailed();
    }

    /// <summary>Toggles the feature in the debug menu, which is opened from the settings.</summary>
    void ToggleRotation()
    {
        Player.Click("Menu");
        Player.Click(Scene.Find<SettingsScreen>()!.versionText.Rectangle);
        foreach (var row in (string[])["Game", "Rotates enabled"])
        {
            // A click on the first row leads to the screen with the second one, so the current
            // screen is read anew for each row.
            var screen = (DebugScreen)RunningGame.CurrentScreen!;
            Player.Click(screen.list.Cells.First(cell => cell.Model!.Title == row).Rectangle);
        }
        Player.CloseUntil<GameScreen>();
        Host.Run(1);
    }

    [Fact]
    public void Tokens_travel_to_a_figure_and_back()
    {
        Open(tokens: 2);
        Player.Click("Rotate");
        var token = Tokens.tokens[1];
        var arrivals = 0;

        // The counter shows which calls run their callback: the first placement makes it 1, the
        // first return makes it 2, and the ignored calls add nothing.
        Tokens.PlaceTokenShapeBank(1, () => arrivals++);
        Tokens.PlaceTokenShapeBank(1, () => arrivals++);   // ignored, because the token is already on its way
        Host.Run(0.5);
        var slot = Game.figureControllers[1].Rectangle.Parent!;
        Assert.Equal(1, arrivals);
        Assert.Equal(1, Tokens.TokensOnFigures());
        Assert.True(slot.WorldArea().Overlaps(token.Rectangle.WorldArea()));

        Tokens.ReturnToken(1, () => arrivals++);
        Host.Run(0.5);
        Tokens.ReturnToken(1, () => arrivals++);   // ignored, because the token is already back
        Assert.Equal(2, arrivals);
        Assert.Equal(0, Tokens.TokensOnFigures());
        Assert.Equal(1, token.factor);
        AssertNothingFailed();
    }
}
