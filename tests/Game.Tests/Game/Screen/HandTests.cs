/*
 * Drives the pointer over a running classic game, and in one case over a minigame, and checks
 * where the figure of the first slot ends up. A test opens a prepared board, presses on the slot
 * or lets the player hold the figure, moves the pointer and releases it. Host.Run and Host.Frame
 * let the game react between these steps. The result is then read from the slot, the board's
 * sockets or the score label.
 */
using System.Numerics;

namespace Zorvane.Game.Tests;

/// <summary>What the player's hand does to a classic game, and what it does not.</summary>
public sealed class HandTests : GameTest
{
    /// <summary>
    /// Nine rows of nine free cells, joined without a line break at the end.
    /// </summary>
    static readonly string empty = string.Join('\n', Enumerable.Repeat(".........", 9));

    /// <summary>
    /// Looked up on each access, so it belongs to the game that is open at that moment. A game must
    /// be open before it is used.
    /// </summary>
    static FigureController Slot => Player.Game.figureControllers[0];

    /// <summary>
    /// Moves before pressing, so that the press begins on the given pixel. The pointer stays down
    /// afterwards, and the caller has to release it if the test needs that.
    /// </summary>
    void Press(Vector2 pixel, double wait)
    {
        InputFeed.Move(pixel);
        InputFeed.Press();
        Host.Run(wait);
    }

    /// <summary>
    /// Opens an empty board with a score of 5. The figure in the first slot is a column of four
    /// tiles, on which the expected cells and positions in the tests depend.
    /// </summary>
    void Open()
    {
        Program.Start();
        PreparedGame.OpenClassic(5, empty, "1\n1\n1\n1", "1", "1");
        Host.Run(1.5);
    }

    /// <summary>From the upper edge of its slot a figure rides over the board as soon as it is picked up.</summary>
    [Theory, InlineData(0.02), InlineData(0.4)]
    public void A_click_places_nothing(double seconds)
    {
        Open();
        var area = Slot.Rectangle.Parent!.WorldArea();
        // World Y grows upwards, so 97 percent of the height is just below the upper edge of the
        // slot.
        Press(Pixel.Of(new Vector3(area.X + area.Width / 2, area.Y + area.Height * 0.97f, 0)), seconds);
        InputFeed.Release();
        Host.Run(0.5);
        Assert.False(Slot.IsEmpty);
        Assert.DoesNotContain(Player.Game.FieldController.Sockets, static cell => cell.IsOccupied || cell.IsHighlighted);
    }

    [Fact]
    public void A_figure_that_is_carried_off_faster_than_it_is_picked_up_lands_where_the_pointer_is()
    {
        Open();
        // 0.02 seconds is little more than one frame at 60 frames per second, so the pointer
        // leaves while the figure is still being picked up.
        Press(Pixel.Of(Slot.Rectangle), 0.02);
        InputFeed.Move(Pixel.Of(Player.Game.FieldController.GetSocket(new(4, 3))!.Rectangle));
        Host.Frame();
        InputFeed.Release();
        Host.Run(0.5);
        Assert.True(Slot.IsEmpty);
        // The lowest tile lands on (4, 3), so the four tiles cover rows 3 to 6 of column 4.
        // Comparing both values for each cell also proves that no other cell was filled.
        Assert.All(Player.Game.FieldController.Sockets,
            static cell => Assert.Equal(cell.IsOccupied, cell.Coordinate is { X: 4, Y: >= 3 and <= 6 }));
    }

    [Fact]
    public void A_figure_in_hand_is_seen_while_the_pointer_is_beside_the_window()
    {
        Open();
        Player.Hold(Slot, new(4, 3));
        // Left of the window, right of it, and beyond its edge at y = 0.
        foreach (var beside in new[] { new Vector2(-900, 700), new Vector2(Screen.Width + 900, 700), new Vector2(500, -900) })
        {
            InputFeed.Move(beside);
            Host.Run(0.1);
            var middle = Pixel.Of(Slot.Rectangle);
            Assert.InRange(middle.X, -1, Screen.Width + 1);
            Assert.InRange(middle.Y, 0, Screen.Height);
        }
        InputFeed.Release();
        Host.Run(0.5);
        // Released outside the board, the figure must be back in its slot and not lost.
        Assert.False(Slot.IsEmpty);
    }

    /// <summary>Below a tile that is about to go, the light of a free cell would look out at the edges.</summary>
    [Fact]
    public void Only_the_cells_on_which_the_figure_would_land_are_lit_themselves()
    {
        Program.Start();
        // The last line of the text is row 0, so only (8, 0) is free there. A single tile on it
        // would complete the row, and the eight occupied cells beside it must still stay unlit.
        PreparedGame.OpenClassic(5, string.Concat(Enumerable.Repeat(".........\n", 8)) + "########.", "1", "1", "1");
        Host.Run(1.5);
        Player.Hold(Slot, new(8, 0));
        Host.Run(0.3);
        var lit = Player.Game.FieldController.Sockets.Where(static cell => cell.highlightAnimation!.Get<Image>()!.Color.A > 0);
        Assert.Equal(new Coord(8, 0), Assert.Single(lit).Coordinate);
    }

    [Fact]
    public void A_figure_that_fits_nowhere_cannot_be_taken()
    {
        Program.Start();
        // Each free cell has only occupied cells beside it, so the figure of two tiles fits
        // nowhere, while the single tiles in the other slots still do.
        var chequered = string.Join('\n', Enumerable.Range(0, 9).Select(static y => y % 2 == 0 ? "#.#.#.#.#" : ".#.#.#.#."));
        PreparedGame.OpenClassic(5, chequered, "11", "1", "1");
        Host.Run(1.5);
        Press(Pixel.Of(Slot.Rectangle), 0.1);
        Assert.False(Slot.IsDragging);
    }

    /// <summary>The score to beat is still named when the player drags already.</summary>
    [Fact]
    public void Who_is_faster_than_the_goal_has_the_figure_in_hand()
    {
        Program.Start();
        PreparedGame.SetBestScores(allTime: 900, 50, 80, 110, 300);
        RunningGame.OpenClassic();
        Host.Run(1);
        Assert.IsAssignableFrom<PopupGameStart>(RunningGame.Shown);
        Press(Pixel.Of(Slot.Rectangle), 0.05);
        InputFeed.Move(Pixel.Of(Player.Game.FieldController.GetSocket(new(4, 4))!.Rectangle));
        Host.Run(0.5);
        Assert.True(Slot.IsDragging);
        InputFeed.Release();
        Host.Run(0.5);
        Assert.True(Slot.IsEmpty);
        AssertNothingFailed();
    }

    /// <summary>A figure in its slot answers the pointer over it; a piece that lies elsewhere on the picture must not.</summary>
    [Fact]
    public void A_piece_on_the_picture_stays_there_when_the_pointer_leaves_it_and_comes_back()
    {
        Program.Start();
        Scene.Container.Resolve<IMinigamesManager>().OpenNext();
        Host.Run(4);
        InputFeed.Move(Pixel.Of(Slot.Rectangle));
        Host.Run(0.2);
        Player.Drag(Slot, new(3, 5));
        var there = Slot.Rectangle.WorldPosition;
        // The piece was dropped away from its own place in the picture, so what follows is about a
        // piece that lies wrong but stays.
        Assert.NotEqual(new(3, 5), Slot.FigureItem!.TargetCoord);
        // Away from the piece, onto it, and away again. The position must stay exactly the same
        // after each move.
        foreach (var pixel in new[] { Vector2.One, Pixel.Of(Slot.Tiles[0].Rectangle), Vector2.One })
        {
            InputFeed.Move(pixel);
            Host.Run(0.3);
            Assert.Equal(there, Slot.Rectangle.WorldPosition);
        }
    }

    [Fact]
    public void A_plain_drop_counts_in_the_first_picture()
    {
        Open();
        Player.Hold(Slot, new(4, 3));
        InputFeed.Release();
        Host.Frame();
        // The game opened with a score of 5, so the label must already have moved on to 6 in the
        // one frame after the release.
        Assert.Equal(6, Scene.Find<GameScoreView>()!.Get<CorvantisValueLabel>()!.Shown);
    }
}
