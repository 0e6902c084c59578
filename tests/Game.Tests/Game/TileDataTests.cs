/*
 * Checks how saved tiles and cells are read with Json.NET, and how old text shapes are turned into
 * coordinates. Load asks for the base type only, so the Type number in the JSON must select the
 * concrete class. FindFilledCells passes a shape to TileDataMigration with a fixed size of two by
 * two.
 */
using Newtonsoft.Json;

namespace Zorvane.Game.Tests;

public sealed class TileDataTests
{
    static BaseTileData Load(string json) => JsonConvert.DeserializeObject<BaseTileData>(json)!;

    [Theory]
    [InlineData("""{"Id":5,"Type":1}""", typeof(GemTileData))]
    [InlineData("""{"Id":500,"Type":6}""", typeof(IceTileData))]
    [InlineData("""{"Id":600,"Type":7,"clears":6}""", typeof(MultiCollect2X2TileData))]
    public void A_saved_tile_keeps_its_type_and_values(string json, Type type)
    {
        var tile = Load(json);
        Assert.IsType(type, tile);
        Assert.True(tile.IsAlive);
        // Compares the whole text, so an added, missing or reordered property fails. IsAlive must
        // therefore not be written here.
        Assert.Equal(json, JsonConvert.SerializeObject(tile));
    }

    [Theory]
    [InlineData("""{"Id":3}""")]
    [InlineData("""{"Id":3,"Type":42}""")]
    [InlineData("""{"Id":3,"Type":"Gem"}""")]
    public void A_tile_without_a_valid_type_becomes_a_plain_tile(string json)
    {
        var tile = Load(json);
        Assert.IsType<SimpleTileData>(tile);
        Assert.True(tile.IsAlive);
        // A missing, unknown or textual type is saved again as type 0, while the Id is kept.
        Assert.Equal("""{"Id":3,"Type":0,"is_collectible":false}""", JsonConvert.SerializeObject(tile));
    }

    [Fact]
    public void A_loaded_tile_is_in_play_even_if_it_was_saved_as_used_up() =>
        Assert.True(Load("""{"Id":5,"Type":1,"IsAlive":false}""").IsAlive);

    [Fact]
    public void Tiles_in_a_cell_keep_their_types()
    {
        var cell = JsonConvert.DeserializeObject<SocketData>(
            """{"TileData":{"Id":100,"Type":2,"clears":3},"OverlayTileData":{"Id":500,"Type":6}}""")!;
        Assert.Equal(3, Assert.IsType<AppleBushTileData>(cell.TileData).ClearsLeft);
        Assert.IsType<IceTileData>(cell.OverlayTileData);
    }

    [Fact]
    public void Filled_cells_of_old_shapes_are_listed_column_by_column()
    {
        // The first line is the upper row, y = 1. Column 0 gives (0, 1), then column 1 gives (1,
        // 1) and (1, 0) from top to bottom.
        Assert.Equal([new(0, 1), new(1, 1), new(1, 0)], FindFilledCells("11\n01"));
        Assert.Equal([new(0, 1), new(1, 0)], FindFilledCells("1201"));   // only a 1 fills a cell
    }

    /// <summary>
    /// The carriage return is one character too many for the four cells of a two by two shape.
    /// </summary>
    [Fact]
    public void An_old_shape_that_does_not_match_its_size_has_no_filled_cells() =>
        Assert.Empty(FindFilledCells("11\r\n01"));

    static IEnumerable<Coord> FindFilledCells(string shape) =>
        TileDataMigration.GetFilledSocketsCoords(shape, new(2, 2));
}
