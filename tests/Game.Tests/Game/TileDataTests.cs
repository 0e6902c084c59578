using Newtonsoft.Json;

namespace Zorvane.Game.Tests;

public sealed class TileDataTests
{
    [Theory]
    [InlineData("""{"Id":3}""", typeof(SimpleTileData), """{"Id":3,"Type":0,"is_collectible":false}""")]
    [InlineData("""{"Id":3,"Type":42}""", typeof(SimpleTileData), """{"Id":3,"Type":0,"is_collectible":false}""")]
    [InlineData("""{"Id":3,"Type":"Gem"}""", typeof(SimpleTileData), """{"Id":3,"Type":0,"is_collectible":false}""")]
    [InlineData("""{"Id":5,"Type":1,"IsAlive":false}""", typeof(GemTileData), """{"Id":5,"Type":1}""")]
    [InlineData(
        """{"Id":600,"Type":7,"clears":6}""", typeof(MultiCollect2X2TileData), """{"Id":600,"Type":7,"clears":6}""")]
    [InlineData("""{"Id":500,"Type":6}""", typeof(IceTileData), """{"Id":500,"Type":6}""")]
    public void Tiles_are_deserialized_by_their_type_and_serialized_back(string json, Type type, string written)
    {
        var tile = JsonConvert.DeserializeObject<BaseTileData>(json)!;
        Assert.IsType(type, tile);
        Assert.True(tile.IsAlive);
        Assert.Equal(written, JsonConvert.SerializeObject(tile));
    }

    [Fact]
    public void Tiles_in_a_cell_keep_their_types()
    {
        var cell = JsonConvert.DeserializeObject<SocketData>(
            """{"TileData":{"Id":100,"Type":2,"clears":3},"OverlayTileData":{"Id":500,"Type":6}}""")!;
        Assert.Equal(3, Assert.IsType<AppleBushTileData>(cell.TileData).ClearsLeft);
        Assert.IsType<IceTileData>(cell.OverlayTileData);
    }

    [Theory]
    [InlineData("11\n01", new[] { 0, 1, 1, 1, 1, 0 })]
    [InlineData("11\r\n01", new int[0])]
    [InlineData("1201", new[] { 0, 1, 1, 0 })]
    public void Filled_cells_of_old_shapes_are_listed_column_by_column(string field, int[] cells)
    {
        var filled = TileDataMigration.GetFilledSocketsCoords(field, new(2, 2));
        Assert.Equal(cells, filled.SelectMany(static cell => new[] { cell.X, cell.Y }));
    }
}
