using System.Numerics;
using Newtonsoft.Json;

namespace Zorvane.Game.Tests;

public sealed class FigureBankTests : BoardTest
{
    readonly List<Coord> places = [];
    Coord target;
    int returned;

    /// <summary>
    /// Deals figures that land on the board or return to their slot when they are released, as in the real game.
    /// </summary>
    FigureBank Deal(params string[] shapes)
    {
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
        target = new((int)MathF.Round(at.X), (int)MathF.Round(at.Y));

        places.Clear();
        Board.DisableSocketsHighLights();
        var fits = Board.TryFillPlaceFigure(places, figure.FigureItem!, target);
        if (fits) Board.SetMultipleSocketHighlights(places, true);
    }

    void PlaceOrReturn(FigureController figure)
    {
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
        Host.Run(0.3);
    }

    [Fact]
    public void A_released_figure_lands_on_the_cells_below_it()
    {
        var bank = Deal("111", "1", "11\n11");

        PickUp(0);
        DragOver(new(4, 4));
        LetGo();

        Assert.Equal([new(3, 4), new(4, 4), new(5, 4)], FilledCells());
        Assert.True(Slots[0].IsEmpty);
        Assert.False(bank.IsAllFiguresEmpty());

        PickUp(0);
        Assert.False(Slots[0].IsDragging);
    }

    [Fact]
    public void A_dragged_figure_casts_one_shadow_per_tile()
    {
        var bank = Deal("111", "1", "1");
        foreach (var shape in (string[])["111", "11"])
        {
            bank.SpawnNextFigureBank([new(0, shape), new(0, "1"), new(0, "1")], []);
            PickUp(0);

            var effects = Scene.FindAll<DraggedFigureEffect>().Where(static effect => effect.Object.ActiveInHierarchy);
            var shadows = Assert.Single(effects).shadows.Children;
            Assert.Equal(shape.Length, shadows.Count(static shadow => shadow.ActiveSelf));
            LetGo();
        }
    }

    [Fact]
    public void Tiles_in_the_bank_show_whether_they_are_still_needed()
    {
        var bank = Deal("1", "1", "1");
        FigureItem figure = new(0, "11");
        figure.Sockets![0, 0].TileData = new LetterBoxTileData { Id = 200 };
        figure.Sockets[1, 0].TileData = new GemTileData { Id = 5 };

        bank.SpawnNextFigureBank([figure, new(0, "1"), new(0, "1")], uncollectedTilesIds: [5]);

        var tiles = Slots[0].Tiles.Cast<FakeTileView>();
        Assert.Equal([true, false], tiles.Select(static tile => tile.IsGoalReached));
    }

    [Fact]
    public void Large_figures_shrink_to_avoid_overlapping_other_objects()
    {
        Deal("11111", "1", "1");
        var other = SceneObject.Create("Other").Rectangle;
        var slot = Slots[0];
        slot.DontOverlapWithRects.Add(other);
        other.SizeDelta = new(0.1f);

        other.WorldPosition = slot.Rectangle.Parent!.WorldCenter;
        Assert.Equal(0.4f, Scale());

        other.WorldPosition += new Vector3(0, 5, 0);
        Assert.Equal(0.5f, Scale());

        other.WorldPosition -= new Vector3(0, 5, 0);
        other.Object.SetActive(false);
        Assert.Equal(0.5f, Scale());

        float Scale()
        {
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
        var corner = Pixel.Of(new Vector3(area.X + area.Width / 20, area.Y + area.Height / 20, 0));

        for (var i = 0; i < 2; i++)
        {
            InputFeed.Move(corner);
            InputFeed.Press();
            Host.Run(0.2);
            Assert.True(Slots[1].IsDragging);
            LetGo();
        }
    }

    [Theory]
    [InlineData("pause")]
    [InlineData("focus")]
    [InlineData("input")]
    [InlineData("hidden")]
    public void An_interrupted_drag_returns_the_figure_to_its_slot(string interruption)
    {
        Deal("111", "1", "11");
        PickUp(1);
        DragOver(new(4, 4));

        switch (interruption)
        {
            case "pause":
                Host.SetState(focused: false, paused: true);
                Host.SetState(focused: true, paused: false);
                break;
            case "focus":
                Host.SetState(focused: false, paused: false);
                break;
            case "input":
                Assert.True(Slots[1].DropDragging());
                break;
            default:
                Slots[1].Object.SetActive(false);
                break;
        }

        Assert.False(Slots[1].IsDragging);
        Assert.Equal(Slots[1].Rectangle.Parent!.WorldPosition, Slots[1].Rectangle.WorldPosition);

        LetGo();
        Assert.Empty(FilledCells());
        Assert.Equal(1, returned);
    }

    [Fact]
    public void Releasing_a_figure_that_was_removed_during_the_drag_does_nothing()
    {
        Deal("111", "1", "11");

        PickUp(0);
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
        Host.Frame();
        InputFeed.Move(Pixel.Of(Board.GetSocket(new(4, 0))!.Rectangle));
        Host.Run(0.2);

        var seen = Grid.GetCoordsByGlobal(Slots[1].GetMinimumCoordinate());
        Assert.Equal(new Coord(4, (int)MathF.Round(seen.Y)), target);
    }

    [Fact]
    public void Dragging_allocates_nothing()
    {
        Deal("111\n010", "1", "11");
        PickUp(0);
        var from = Pixel.Of(Board.GetSocket(new(1, 2))!.Rectangle);
        Sweep();
        Sweep();

        var before = GC.GetAllocatedBytesForCurrentThread();
        Sweep();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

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
    public void A_saved_bank_restores_its_empty_slot_and_rotated_figure()
    {
        var bank = Deal("100\n111", "1", "11");
        var special = Slots[0].FigureItem!.Sockets![0, 1];
        special.TileData = new GemTileData { Id = 5 };
        special.OverlayTileData = new IceTileData();
        Slots[0].FigureItem!.RotateFigure();

        PickUp(1);
        DragOver(new(8, 7));
        LetGo();
        var saved = JsonConvert.DeserializeObject<FigureItem[]>(JsonConvert.SerializeObject(bank.GetSaveData()))!;

        var next = NewBank();
        next.LoadFigures(saved, []);
        Assert.Equal(0, next.BankNumber);
        Assert.Equal([5, 0, 2], Slots.Select(static slot => slot.Tiles.Count));
        Assert.True(next.IsAnyFigurePlaceable());
        Assert.False(next.IsAllFiguresEmpty());

        // Within the same run, the figure also keeps the rotation chosen by the player.
        next.LoadFigures(bank.GetSaveData(), []);
        Board.Clear();
        places.Clear();
        Assert.True(Board.TryFillPlaceFigure(places, Slots[0].FigureItem!, new(2, 2)));
        Board.PlaceFigureToField(Slots[0], new(2, 2));
        Assert.Equal(places.ToHashSet(), FilledCells().ToHashSet());
        var placed = Board.GetFieldData().GetSocketData(new(3, 4));
        Assert.IsType<GemTileData>(placed.TileData);
        Assert.IsType<IceTileData>(placed.OverlayTileData);
    }
}
