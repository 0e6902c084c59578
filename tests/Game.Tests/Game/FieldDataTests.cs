/*
 * Checks the rules of the board data without a running game: where tiles and figures fit, and what
 * survives saving. Cells are addressed by column and row, and each holds a base tile, an overlay
 * tile and a placement lock that are set separately. The save tests pass a field through JSON and
 * look at the copy.
 */
using Newtonsoft.Json;

namespace Zorvane.Game.Tests;

public sealed class FieldDataTests
{
    /// <summary>
    /// SetTileData sorts a tile into its layer by type, so a gem and ice given together end up as
    /// base and overlay of one cell.
    /// </summary>
    static SocketData Cell(params BaseTileData[] tiles)
    {
        var cell = new SocketData();
        foreach (var tile in tiles) cell.SetTileData(tile);
        return cell;
    }

    [Fact]
    public void A_plain_tile_fits_into_unlocked_cells_without_a_base_tile()
    {
        Coord empty = new(0, 0), filled = new(0, 1), withBubble = new(1, 0), locked = new(1, 1);
        var field = new FieldData(new(2, 2));
        field.GetSocketData(filled).SetTileData(new SimpleTileData());
        field.GetSocketData(withBubble).SetTileData(new BubbleTileData());
        field.SetPlacementLock(locked, true);

        Assert.True(Fits(empty));
        // A bubble leaves the base layer free.
        Assert.True(Fits(withBubble));
        Assert.False(Fits(filled));
        Assert.False(Fits(locked));

        bool Fits(Coord at) => field.CanPlaceTile(Cell(new SimpleTileData()), at);
    }

    [Fact]
    public void Only_a_figure_that_fits_adds_its_cells_to_the_result()
    {
        var field = new FieldData(new(3, 3));
        field.GetSocketData(new(2, 1)).SetTileData(new SimpleTileData());
        var bar = new FigureItem(0, "111");
        Coord earlierResult = new(9, 9);
        List<Coord> result = [earlierResult];

        Assert.False(field.TryFillFigurePlace(result, bar, new(0, 1)));   // a tile is in the way
        Assert.False(field.TryFillFigurePlace(result, bar, new(1, 0)));   // one cell would be outside the board
        // The failed attempts leave no partial cells behind, and the entry that was there before
        // is kept.
        Assert.Equal([earlierResult], result);

        Assert.True(field.TryFindFigurePlace(result, bar));
        // The tile at (2, 1) blocks row 1, so the first place found is row 0. Its cells are
        // appended to the list, which is not cleared.
        Assert.Equal([earlierResult, new(0, 0), new(1, 0), new(2, 0)], result);
    }

    [Fact]
    public void A_saved_field_keeps_its_tiles_but_not_its_locks()
    {
        Coord locked = new(0, 0), withIcyGem = new(1, 0);
        var field = new FieldData(new(2, 1));
        field.SetPlacementLock(locked, true);
        field.GetSocketData(withIcyGem).JoinSocketData(Cell(new GemTileData { Id = 3 }, new IceTileData { Id = 500 }));

        var back = JsonConvert.DeserializeObject<FieldData>(JsonConvert.SerializeObject(field))!;

        Assert.Equal(new(2, 1), back.Size);
        Assert.Equal(3, back.GetSocketData(withIcyGem).TileData!.Id);
        Assert.IsType<IceTileData>(back.GetSocketData(withIcyGem).OverlayTileData);
        Assert.False(back.GetSocketData(locked).IsPlacementLocked);
    }

    [Fact]
    public void A_cell_that_is_missing_in_a_save_is_created_once()
    {
        var field = JsonConvert.DeserializeObject<FieldData>("""{"socketField":[[null]],"size":{"x":1,"y":1}}""")!;

        var created = field.GetSocketData(new(0, 0));

        // A cell created on reading must be stored in the field, or changes made to it would be
        // lost at the next read.
        Assert.Same(created, field.GetSocketData(new(0, 0)));
    }
}
