/*
 * Plays the figure bank with a simulated pointer on a real board. Deal comes first: it shows the
 * board, fills the slots and hooks two handlers to them. While a figure is dragged,
 * HighlightTarget works out the cell below it and stores it in target; on release, PlaceOrReturn
 * reads target and either fills the board or sends the figure back. Tests go through PickUp,
 * DragOver and LetGo in this order, and each of them runs the frames in which the input takes
 * effect.
 */
using System.Numerics;
using Newtonsoft.Json;

namespace Zorvane.Game.Tests;

public sealed class FigureBankTests : BoardTest
{
    /// <summary>
    /// Kept as a field and reused for each drag event, because a new list per frame would break the
    /// test that dragging allocates nothing.
    /// </summary>
    readonly List<Coord> places = [];
    /// <summary>
    /// Keeps its last value after a release, so PlaceOrReturn depends on a drag event having set it
    /// during the current drag.
    /// </summary>
    Coord target;
    /// <summary>
    /// Counts releases that PlaceOrReturn answered by sending the figure back. Tests use it to tell
    /// one return from none or two.
    /// </summary>
    int returned;

    /// <summary>
    /// Deals figures that land on the board or return to their slot when they are released, as in the real game.
    /// </summary>
    FigureBank Deal(params string[] shapes)
    {
        // Show assigns Slots and Board, which NewBank and the loop below need.
        Show();
        var bank = NewBank();
        bank.SpawnNextFigureBank([.. shapes.Select(static shape => new FigureItem(0, shape))], []);
        foreach (var slot in Slots)
        {
            slot.Dragging += HighlightTarget;
            slot.PointerUp += PlaceOrReturn;
        }
        Host.Run(0.5);
        return bank;
    }

    void HighlightTarget(FigureController figure)
    {
        var at = Grid.GetCoordsByGlobal(figure.GetMinimumCoordinate());
        // The grid gives fractions of cells, and rounding picks the nearest cell: (3.4, 4.6)
        // becomes (3, 5). This is the figure's lower left cell, not the one below the pointer.
        target = new((int)MathF.Round(at.X), (int)MathF.Round(at.Y));

        places.Clear();
        // The highlights of the previous position go first, or they would stay lit as the figure
        // moves on or stops fitting.
        Board.DisableSocketsHighLights();
        var fits = Board.TryFillPlaceFigure(places, figure.FigureItem!, target);
        if (fits) Board.SetMultipleSocketHighlights(places, true);
    }

    void PlaceOrReturn(FigureController figure)
    {
        // The fit is tested again at the moment of release. The cells themselves are not needed
        // here, so the list is thrown away.
        var fits = Board.TryFillPlaceFigure([], figure.FigureItem!, target);
        if (fits)
        {
            Board.PlaceFigureToField(figure, target);
            figure.FigureItem!.Value = "";
        }
        else
        {
            returned++;
            figure.ReturnFigureToFigureBank();
        }
    }

    void PickUp(int slot)
    {
        // The pointer has to be over the slot before the button goes down, or the press would not
        // hit it.
        InputFeed.Move(Pixel.Of(Slots[slot].Rectangle));
        InputFeed.Press();
        Host.Run(0.2);
    }

    void DragOver(Coord cell)
    {
        InputFeed.Move(Pixel.Of(Board.GetSocket(cell)!.Rectangle));
        Host.Frame();
    }

    void LetGo()
    {
        InputFeed.Release();
        // Leaves time for a figure to travel back, as tests compare its position and scale right
        // after this call.
        Host.Run(0.3);
    }

    void Place(int slot, Coord over)
    {
        PickUp(slot);
        DragOver(over);
        LetGo();
    }

    [Fact]
    public void A_released_figure_lands_on_the_cells_below_it()
    {
        var bank = Deal("111", "1", "11\n11");

        Place(slot: 0, over: new(4, 4));

        // The three tiles are centred on column 4 and so cover columns 3 to 5. The order is that
        // of the board's sockets, column by column.
        Assert.Equal([new(3, 4), new(4, 4), new(5, 4)], FilledCells());
        Assert.True(Slots[0].IsEmpty);
        Assert.False(bank.IsAllFiguresEmpty());
    }

    [Fact]
    public void Nothing_can_be_picked_up_from_an_empty_slot()
    {
        Deal("111", "1", "11\n11");
        Place(slot: 0, over: new(4, 4));

        PickUp(0);

        Assert.False(Slots[0].IsDragging);
    }

    [Fact]
    public void A_dragged_figure_casts_one_shadow_per_tile()
    {
        var bank = Deal("111", "1", "1");
        foreach (var shape in (string[])["111", "11"])   // the second needs fewer shadows than the first
        {
            // The same bank is filled again, so anything the first drag left behind is present in
            // the second.
            bank.SpawnNextFigureBank([new(0, shape), new(0, "1"), new(0, "1")], []);
            PickUp(0);

            var effects = Scene.FindAll<DraggedFigureEffect>().Where(static effect => effect.Object.ActiveInHierarchy);
            var shadows = Assert.Single(effects).shadows.Children;
            // Counts active shadows, not children, since spare ones may stay in the list as long
            // as they are switched off: 3 for the first shape, 2 for the second.
            Assert.Equal(shape.Length, shadows.Count(static shadow => shadow.ActiveSelf));
            LetGo();
        }
    }

    [Fact]
    public void Tiles_in_the_bank_show_whether_they_are_still_needed()
    {
        var bank = Deal("1", "1", "1");
        LetterBoxTileData letterBox = new() { Id = 200 };
        GemTileData gem = new() { Id = 5 };
        FigureItem figure = new(0, "11");
        figure.Sockets![0, 0].TileData = letterBox;
        figure.Sockets[1, 0].TileData = gem;

        // Only the gem's id 5 is listed as still to be collected. The letter box with id 200 is
        // missing from the list, so its view must be told that the goal is reached.
        bank.SpawnNextFigureBank([figure, new(0, "1"), new(0, "1")], uncollectedTilesIds: [gem.Id]);

        Assert.True(ViewOf(letterBox).IsGoalReached);
        Assert.False(ViewOf(gem).IsGoalReached);

        // Finds the view by the data it was given, and fails unless exactly one tile in the slot
        // carries it.
        FakeTileView ViewOf(BaseTileData tile) =>
            Assert.IsType<FakeTileView>(Assert.Single(Slots[0].Tiles, view => view.GetData() == tile));
    }

    [Fact]
    public void Large_figures_shrink_to_avoid_overlapping_other_objects()
    {
        const float usual = 0.5f;
        const float reduced = 0.4f;
        Deal("11111", "1", "1");
        var other = SceneObject.Create("Other").Rectangle;
        var slot = Slots[0];
        slot.DontOverlapWithRects.Add(other);
        // Small enough that its position alone decides whether it overlaps the figure.
        other.SizeDelta = new(0.1f);

        other.WorldPosition = slot.Rectangle.Parent!.WorldCenter;
        Assert.Equal(reduced, Scale());

        other.WorldPosition += new Vector3(0, 5, 0);
        Assert.Equal(usual, Scale());

        // Back at the place that caused the reduced scale, but switched off, so it must not count
        // as an obstacle.
        other.WorldPosition -= new Vector3(0, 5, 0);
        other.Object.SetActive(false);
        Assert.Equal(usual, Scale());

        float Scale()
        {
            // The slot adapts its scale as frames run, so one has to pass between moving the
            // obstacle and reading the result.
            Host.Frame();
            return slot.Rectangle.LocalScale.X;
        }
    }

    [Fact]
    public void A_figure_released_outside_the_board_returns_to_its_slot()
    {
        Deal("111", "1", "11");
        var place = Slots[1].Rectangle.WorldPosition;
        var scale = Slots[1].Rectangle.LocalScale;

        PickUp(1);
        // A held figure is shown at full size. In its slot it is smaller, so the scale noted above
        // has to come back after the release.
        Assert.Equal(Vector3.One, Slots[1].Rectangle.LocalScale);

        LetGo();
        Assert.Equal(place, Slots[1].Rectangle.WorldPosition);
        Assert.Equal(scale, Slots[1].Rectangle.LocalScale);
        Assert.Empty(FilledCells());
    }

    [Fact]
    public void A_figure_can_be_picked_up_anywhere_in_its_slot_even_after_returning_to_it()
    {
        Deal("111", "1", "11");
        var area = Slots[1].Rectangle.Parent!.WorldArea();
        // Lies a twentieth of the slot's width and height inside its lower left corner, away from
        // the small figure in the middle. The area to grab is therefore the slot and not the
        // tiles.
        var corner = Pixel.Of(new Vector3(area.X + area.Width / 20, area.Y + area.Height / 20, 0));

        // The second round proves that the area is still there after the figure came back.
        for (var i = 0; i < 2; i++)
        {
            InputFeed.Move(corner);
            InputFeed.Press();
            Host.Run(0.2);
            Assert.True(Slots[1].IsDragging);
            LetGo();
        }
    }

    [Fact]
    public void Pausing_the_program_returns_a_dragged_figure() => AssertReturnsFigure(() =>
    {
        // Focus is already back when the checks run, so the figure has to be returned by the pause
        // itself and must not resume its drag.
        Host.SetState(focused: false, paused: true);
        Host.SetState(focused: true, paused: false);
    });

    [Fact]
    public void Switching_to_another_window_returns_a_dragged_figure() =>
        AssertReturnsFigure(() => Host.SetState(focused: false, paused: false));

    [Fact]
    public void Cancelling_the_drag_returns_the_figure() =>
        AssertReturnsFigure(() => Assert.True(Slots[1].DropDragging()));

    [Fact]
    public void Hiding_the_slot_returns_a_dragged_figure() =>
        AssertReturnsFigure(() => Slots[1].Object.SetActive(false));

    /// <summary>
    /// Interrupts a drag above the middle of an empty board, where the figure would fit, so landing
    /// there would be noticed. It runs no frame between the interruption and the first checks,
    /// which means that the return has to be immediate.
    /// </summary>
    void AssertReturnsFigure(Action interruption)
    {
        Deal("111", "1", "11");
        PickUp(1);
        DragOver(new(4, 4));

        interruption();

        Assert.False(Slots[1].IsDragging);
        Assert.Equal(Slots[1].Rectangle.Parent!.WorldPosition, Slots[1].Rectangle.WorldPosition);

        // The button comes up only after the drag has ended. This late release must neither place
        // the figure nor return it a second time.
        LetGo();
        Assert.Empty(FilledCells());
        Assert.Equal(1, returned);
    }

    [Fact]
    public void Releasing_a_figure_that_was_removed_during_the_drag_does_nothing()
    {
        Deal("111", "1", "11");

        PickUp(0);
        // Takes the tiles away while the figure is held. The release that follows has nothing to
        // place and must not reach the branch that counts returns.
        Slots[0].ClearTiles(destroyObjects: true);
        DragOver(new(4, 4));
        LetGo();

        Assert.False(Slots[0].IsDragging);
        Assert.Equal(0, returned);
        Assert.Empty(FilledCells());
        AssertNothingFailed();
    }

    [Fact]
    public void The_drop_target_follows_the_pick_up_animation_while_the_mouse_rests()
    {
        Deal("111", "1", "11");

        InputFeed.Move(Pixel.Of(Slots[1].Rectangle));
        InputFeed.Press();
        // A single frame, unlike PickUp, so the pick-up animation is still running when the
        // pointer reaches its final position.
        Host.Frame();
        DragOver(new(4, 0));
        Host.Run(0.2);

        var row = Grid.GetCoordsByGlobal(Slots[1].GetMinimumCoordinate()).Y;   // the figure has risen above the pointer
        // The figure moves on while the pointer rests, so the target is right only if drag events
        // keep coming. The expected row is read from the figure's final position and not fixed
        // here.
        Assert.Equal(new Coord(4, (int)MathF.Round(row)), target);
    }

    [Fact]
    public void Dragging_allocates_nothing()
    {
        Deal("111\n010", "1", "11");
        PickUp(0);
        var from = Pixel.Of(Board.GetSocket(new(1, 2))!.Rectangle);
        // Two sweeps go first so that one-time costs, such as compiling methods and growing lists,
        // are not measured.
        Sweep();
        Sweep();

        var before = GC.GetAllocatedBytesForCurrentThread();
        Sweep();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        // Called directly and never turned into a delegate, so using the outer variables costs no
        // allocation on the heap. It moves the pointer up to 199 pixels across and 99.5 along the
        // other axis.
        void Sweep()
        {
            for (var i = 0; i < 200; i++)
            {
                InputFeed.Move(from + new Vector2(i, i / 2f));
                Host.Frame();
            }
        }
    }

    [Fact]
    public void A_saved_bank_restores_its_figures_and_empty_slots()
    {
        var bank = DealRotatedFigureWithIcyGem();
        Place(slot: 1, over: new(8, 7));
        // Goes through text, so the restored figures share no objects with the first bank and hold
        // only what is really saved.
        var saved = JsonConvert.DeserializeObject<FigureItem[]>(JsonConvert.SerializeObject(bank.GetSaveData()))!;

        // The second bank uses the same slots, so loading has to replace the contents left by the
        // first one.
        var restored = NewBank();
        restored.LoadFigures(saved, []);

        Assert.Equal(0, restored.BankNumber);
        Assert.Equal(4 + 1, Slots[0].Tiles.Count);   // including the ice
        Assert.Empty(Slots[1].Tiles);
        Assert.Equal(2, Slots[2].Tiles.Count);
        Assert.True(restored.IsAnyFigurePlaceable());
        Assert.False(restored.IsAllFiguresEmpty());
    }

    /// <summary>The rotation is not saved, so it is only kept until the program ends.</summary>
    [Fact]
    public void A_game_resumed_in_the_same_run_keeps_the_rotation_and_special_tiles_of_a_figure()
    {
        var bank = DealRotatedFigureWithIcyGem();

        // The saved data is handed over as objects, not as text, which is what keeps the rotation
        // here.
        NewBank().LoadFigures(bank.GetSaveData(), []);
        Board.PlaceFigureToField(Slots[0], new(2, 2));

        Coord upperRight = new(3, 4);
        // The shape turned clockwise is two wide and three high: a column of three at x = 2 and
        // the gem's tile at the top of x = 3.
        Assert.Equal([new(2, 2), new(2, 3), new(2, 4), upperRight], FilledCells());
        var placed = Board.GetFieldData().GetSocketData(upperRight);
        Assert.IsType<GemTileData>(placed.TileData);
        Assert.IsType<IceTileData>(placed.OverlayTileData);
    }

    /// <summary>The gem is at the upper left of the first figure, and after the rotation at the upper right.</summary>
    FigureBank DealRotatedFigureWithIcyGem()
    {
        var bank = Deal("100\n111", "1", "11");
        var figure = Slots[0].FigureItem!;
        // Indices are x, then y counted from below, so [0, 1] is the single tile in the upper row
        // of the drawing.
        figure.Sockets![0, 1].TileData = new GemTileData { Id = 5 };
        figure.Sockets[0, 1].OverlayTileData = new IceTileData();
        figure.RotateFigure();
        return bank;
    }
}
