/*
 * Drives the pointer frame by frame to check how figures are picked up, follow the pointer, land
 * on the board or return to their slot. Most tests open a prepared board, press on the first slot,
 * move to the pixel of a cell and release, then inspect the slot and the board's cells. The waits
 * between these steps are part of each case, since they decide whether an animation is still
 * running when the next input arrives.
 */
using System.Numerics;

namespace Zorvane.Game.Tests;

/// <summary>Picking up, dragging and dropping figures with the pointer.</summary>
public sealed class FigureDraggingTests : GameTest
{
    /// <summary>
    /// Looked up on each access, so it follows the game that is currently open.
    /// </summary>
    static FigureController Slot => Player.Game.figureControllers[0];

    static Vector2 PixelOf(Coord cell) => Pixel.Of(Player.Game.FieldController.GetSocket(cell)!.Rectangle);

    /// <summary>
    /// Moves before pressing, so that the press lands on the target, and leaves the button down;
    /// the caller has to release it.
    /// </summary>
    void Press(Vector2 pixel, double wait)
    {
        InputFeed.Move(pixel);
        InputFeed.Press();
        Host.Run(wait);
    }

    void Open()
    {
        Program.Start();
        PreparedGame.OpenClassic(score: 5, PreparedGame.EmptyBoard, "1\n1\n1\n1", "1", "1");
        Host.Run(1.5);
    }

    /// <summary>
    /// A figure touched at the top edge of its slot is over the board as soon as it has been picked up.
    /// </summary>
    [Theory, InlineData(0.02, false), InlineData(0.4, false), InlineData(0.15, true)]
    public void A_tap_does_not_place_a_figure(double seconds, bool isRotationOn)
    {
        Open();
        Slot.SetHasDelayOnMouseDownEvents(isRotationOn);
        var area = Slot.Rectangle.Parent!.WorldArea();
        // 97 % of the height lies just inside the slot, so the touch still hits it while being as
        // close to the board as possible.
        var topEdge = new Vector3(area.X + area.Width / 2, area.Y + area.Height * 0.97f, 0);

        InputFeed.Move(Pixel.Of(topEdge));
        InputFeed.Touch();
        Host.Run(seconds);
        InputFeed.Release();
        Host.Run(0.5);

        Assert.False(Slot.IsEmpty);
        // Highlights are checked too, since a preview left behind would show that the tap had been
        // treated as a drag.
        Assert.DoesNotContain(
            Player.Game.FieldController.Sockets, static cell => cell.IsOccupied || cell.IsHighlighted);
    }

    [Fact]
    public void A_figure_dragged_faster_than_its_pick_up_animation_lands_under_the_pointer()
    {
        Open();

        Press(Pixel.Of(Slot.Rectangle), wait: 0.02);
        InputFeed.Move(PixelOf(new(4, 3)));
        // One frame lets the game see the new position before the release; the pick-up animation
        // has had no time to finish.
        Host.Frame();
        InputFeed.Release();
        Host.Run(0.5);

        Assert.True(Slot.IsEmpty);
        // Comparing both values in each cell proves that the four expected cells are filled and
        // that the others stayed empty.
        Assert.All(Player.Game.FieldController.Sockets,
            static cell => Assert.Equal(cell.IsOccupied, cell.Coordinate is { X: 4, Y: >= 3 and <= 6 }));
    }

    [Fact]
    public void A_dragged_figure_stays_visible_while_the_pointer_is_outside_the_window()
    {
        Open();
        // Beyond the left edge, the right edge and one of the horizontal edges.
        Vector2[] outside = [new(-900, 700), new(Screen.Width + 900, 700), new(500, -900)];

        Player.Hold(Slot, new(4, 3));
        foreach (var pointer in outside)
        {
            InputFeed.Move(pointer);
            Host.Run(0.1);
            var middle = Pixel.Of(Slot.Rectangle);
            Assert.InRange(middle.X, -1, Screen.Width + 1);
            Assert.InRange(middle.Y, 0, Screen.Height);
        }

        InputFeed.Release();
        Host.Run(0.5);
        // The pointer is still outside when the button is released, so the figure has to go back
        // instead of being placed.
        Assert.False(Slot.IsEmpty);
    }

    /// <summary>Occupied cells highlight their tile instead.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Only_the_cells_and_tiles_that_the_figure_would_fill_or_clear_are_highlighted(bool isReleasedWhileMoving)
    {
        Program.Start();
        var gapInLowestRow = new Coord(8, 0);
        // Eight empty rows and a lowest row that lacks only its last cell, so a single tile there
        // completes it.
        var board = string.Concat(Enumerable.Repeat(".........\n", 8)) + "########.";
        PreparedGame.OpenClassic(score: 5, board, "1", "1", "1");
        Host.Run(1.5);

        Player.Hold(Slot, gapInLowestRow);
        Host.Run(0.3);

        var lit = Player.Game.FieldController.Sockets
            .Where(static cell => cell.highlightAnimation!.Get<Image>()!.Color.A > 0);
        Assert.Equal(gapInLowestRow, Assert.Single(lit).Coordinate);
        // Eight tiles already in the row and the dragged one.
        Assert.Equal(9, CountGoldenTiles());   // including the tile of the figure

        InputFeed.Move(PixelOf(new(4, 4)));
        // At the new cell nothing would be cleared, so the gold has to fade whether the figure is
        // still held or has just been dropped.
        if (isReleasedWhileMoving) InputFeed.Release();
        Host.Run(0.5);
        Assert.Equal(0, CountGoldenTiles());

        static int CountGoldenTiles() =>
            Player.Game.GetAllInChildren<TileStateOverlay>().Count(static overlay => overlay.Get<Image>()!.Enabled);
    }

    [Fact]
    public void A_figure_that_fits_nowhere_cannot_be_picked_up_until_there_is_room()
    {
        Program.Start();
        // Free cells never lie side by side in a row, so the two-cell figure has no place. Filling
        // the gap at the lower right clears the lowest row and leaves nine free cells next to each
        // other.
        PreparedGame.OpenClassic(score: 5, """
            #.#.#.#.#
            .#.#.#.#.
            #.#.#.#.#
            .#.#.#.#.
            #.#.#.#.#
            .#.#.#.#.
            #.#.#.#.#
            .#.#.#.#.
            ########.
            """, "11", "1", "1");
        Host.Run(1.5);

        Assert.True(IsGrey());
        Press(Pixel.Of(Slot.Rectangle), wait: 0.1);
        Assert.False(Slot.IsDragging);
        // Ends the refused press; the button has to be up before the next drag begins.
        InputFeed.Release();

        Player.Drag(Player.Game.figureControllers[1], new(8, 0));   // clears the lowest row
        Assert.False(IsGrey());
        Press(Pixel.Of(Slot.Rectangle), wait: 0.1);
        Assert.True(Slot.IsDragging);

        static bool IsGrey() =>
            Slot.Tiles[0].GetAllInChildren<TileStateOverlay>().Any(static overlay => overlay.Get<Image>()!.Enabled);
    }

    /// <summary>The popup with the score to beat is still open when the player starts dragging.</summary>
    [Fact]
    public void A_figure_can_be_dragged_while_the_goal_popup_is_still_open()
    {
        Program.Start();
        // The records are set before the game opens, as they supply the score to beat. The screen
        // check below makes sure that the popup really is open.
        PreparedGame.SetBestScores(allTime: 900, today: 50, week: 80, month: 110, year: 300);
        RunningGame.OpenClassic();
        Host.Run(1);
        Assert.IsAssignableFrom<PopupGameStart>(RunningGame.CurrentScreen);

        Press(Pixel.Of(Slot.Rectangle), wait: 0.05);
        InputFeed.Move(PixelOf(new(4, 4)));
        Host.Run(0.5);
        Assert.True(Slot.IsDragging);

        InputFeed.Release();
        Host.Run(0.5);
        Assert.True(Slot.IsEmpty);
        AssertNothingFailed();
    }

    /// <summary>
    /// A figure in its slot reacts to the pointer hovering over it; a piece lying on the picture must not.
    /// </summary>
    [Fact]
    public void A_misplaced_picture_piece_stays_in_place_until_it_is_pressed()
    {
        Program.Start();
        Scene.Container.Resolve<IMinigamesManager>().OpenNext();
        Host.Run(4);

        Coord wrongPlace = new(3, 5), besidePiece = new(2, 5);
        // Hovers over the slot before the drag, so that a hover reaction left over from the slot
        // would show up later.
        InputFeed.Move(Pixel.Of(Slot.Rectangle));
        Host.Run(0.2);
        Player.Drag(Slot, wrongPlace);
        // Guards the premise: if the piece belonged here, the rest would not test a misplaced one.
        Assert.NotEqual(wrongPlace, Slot.FigureItem!.TargetCoord);

        var position = Slot.Rectangle.WorldPosition;
        // The pointer leaves, crosses the piece and leaves again. The position has to match
        // exactly each time, so even a small hover movement fails.
        foreach (var pointer in new[] { Vector2.One, Pixel.Of(Slot.Tiles[0].Rectangle), Vector2.One })
        {
            InputFeed.Move(pointer);
            Host.Run(0.3);
            Assert.Equal(position, Slot.Rectangle.WorldPosition);
        }

        Press(PixelOf(besidePiece), wait: 0.1);
        Assert.False(Slot.IsDragging);
    }

    [Fact]
    public void A_figure_that_returns_to_its_slot_while_the_window_is_resized_gets_the_new_size()
    {
        Open();
        var originalScales = FindScales();
        Press(Pixel.Of(Slot.Rectangle), wait: 0.3);
        InputFeed.Release();
        // After a single frame the figure is still on its way back when the window changes its
        // size.
        Host.Frame();

        Host.Resize(640, 800);
        Host.Run(0.5);

        // One distinct value means that the returning figure ended at the same scale as the two
        // that never moved. The margin of 0.01 rules out the old scale.
        var commonScale = Assert.Single(FindScales().Distinct());
        Assert.InRange(commonScale, 0, originalScales.Min() - 0.01f);

        InputFeed.Move(Vector2.One);   // a hovered figure would be larger
        Host.Resize(540, 960);
        Host.Run(0.5);
        Assert.Equal(originalScales, FindScales());

        static float[] FindScales() =>
            [.. Player.Game.figureControllers.Select(static slot => slot.Rectangle.LocalScale.X)];
    }

    [Fact]
    public void The_displayed_score_starts_counting_in_the_first_frame_after_a_drop()
    {
        Open();
        Player.Hold(Slot, new(4, 3));
        InputFeed.Release();
        Host.Frame();
        // The four tiles earn a point each. A count that began a frame later would still show 5,
        // and one that jumped would show 9.
        Assert.Equal(6, Scene.Find<GameScoreView>()!.Get<CorvantisValueLabel>()!.DisplayedNumber);   // from 5 to 9
    }
}
