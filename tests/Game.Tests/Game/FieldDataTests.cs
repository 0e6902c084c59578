using Newtonsoft.Json;

namespace Zorvane.Game.Tests;

public sealed class FieldDataTests
{
    static SocketData Cell(params BaseTileData[] tiles)
    {
        var cell = new SocketData();
        foreach (var tile in tiles) cell.SetTileData(tile);
        return cell;
    }

    [Theory]
    [InlineData(false, false, false, true)]
    [InlineData(true, false, false, false)]
    [InlineData(false, true, false, true)]
    [InlineData(false, false, true, false)]
    public void A_plain_tile_fits_into_unlocked_cells_without_a_base_tile(
        bool hasTile, bool hasOverlay, bool isLocked, bool fits)
    {
        var field = new FieldData(new(2, 2));
        if (hasTile) field.GetSocketData(new(1, 1)).SetTileData(new SimpleTileData());
        if (hasOverlay) field.GetSocketData(new(1, 1)).SetTileData(new BubbleTileData());
        field.SetPlacementLock(new(1, 1), isLocked);

        Assert.Equal(fits, field.CanPlaceTile(Cell(new SimpleTileData()), new(1, 1)));
    }

    [Fact]
    public void A_figure_that_does_not_fit_adds_nothing_to_the_result()
    {
        var field = new FieldData(new(3, 3));
        field.GetSocketData(new(2, 1)).SetTileData(new SimpleTileData());
        List<Coord> result = [new(9, 9)];
        var figure = new FigureItem(0, "111");

        Assert.False(field.TryFillFigurePlace(result, figure, new(0, 1)));
        Assert.False(field.TryFillFigurePlace(result, figure, new(1, 0)));
        Assert.Single(result);

        Assert.True(field.TryFindFigurePlace(result, figure));
        Assert.Equal([new(9, 9), new(0, 0), new(1, 0), new(2, 0)], result);
    }

    [Fact]
    public void A_saved_field_keeps_its_tiles_but_not_its_locks()
    {
        var field = new FieldData(new(2, 1));
        field.GetSocketData(new(1, 0)).JoinSocketData(Cell(new GemTileData { Id = 3 }, new IceTileData { Id = 500 }));
        field.SetPlacementLock(new(0, 0), true);

        var back = JsonConvert.DeserializeObject<FieldData>(JsonConvert.SerializeObject(field))!;
        Assert.Equal(new(2, 1), back.Size);
        Assert.Equal(3, back.GetSocketData(new(1, 0)).TileData!.Id);
        Assert.IsType<IceTileData>(back.GetSocketData(new(1, 0)).OverlayTileData);
        Assert.False(back.GetSocketData(new(0, 0)).IsPlacementLocked);

        var holed = JsonConvert.DeserializeObject<FieldData>("""{"socketField":[[null]],"size":{"x":1,"y":1}}""")!;
        Assert.Same(holed.GetSocketData(new(0, 0)), holed.GetSocketData(new(0, 0)));
    }
}
