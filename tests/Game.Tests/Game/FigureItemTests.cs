using Newtonsoft.Json;

namespace Zorvane.Game.Tests;

public sealed class FigureItemTests
{
    static string Cells(FigureItem figure) =>
        string.Join(' ', figure.AsCoordsWithRotation()!.Select(c => $"{c.X}{c.Y}"));

    [Fact]
    public void Figures_rotate_clockwise_and_are_back_at_the_start_after_four_turns()
    {
        var figure = new FigureItem(0, "100\n111");
        List<string> seen = [];
        for (var turn = 0; turn <= 4; turn++)
        {
            seen.Add($"{figure.GetFigureRotation()}: {Cells(figure)}");
            figure.RotateFigure();
        }

        Assert.Equal(
        [
            "Rotate0: 01 00 10 20",
            "Rotate270: 02 12 01 00",
            "Rotate180: 01 11 21 20",
            "Rotate90: 12 11 00 10",
            "Rotate0: 01 00 10 20",
        ], seen);
        Assert.Equal(new(2, 3), figure.GetSize(Rotation.Rotate90));
    }

    [Theory]
    [InlineData(0f)]
    [InlineData(90f)]
    [InlineData(180f)]
    [InlineData(270f)]
    public void Cells_and_coordinates_are_listed_in_the_same_order_at_every_rotation(float initial)
    {
        var figure = new FigureItem(initial, "1100\n0111");
        for (var turn = 0; turn < 4; turn++)
        {
            List<SocketData> cells = [];
            figure.LoadSocketsDataOrderedByRotation(cells);

            var turned = Rotate<SocketData>.DoRotate(figure.Sockets!, figure.GetFigureRotation())!;
            var coords = figure.AsCoordsWithRotation()!;
            Assert.Equal(coords.Select(c => turned[c.X, c.Y]), cells);

            figure.RotateFigure();
        }
    }

    [Theory]
    [InlineData("10\n11", true)]
    [InlineData("11\n1", false)]
    [InlineData("00", false)]
    [InlineData("1x", false)]
    [InlineData("", false)]
    public void Invalid_remote_shapes_are_ignored(string shape, bool isValid)
    {
        var shapes = new Dictionary<string, string> { ["a"] = shape, ["b"] = "1" };
        var json = JsonConvert.SerializeObject(new { figures_shapes = shapes });
        var map = JsonConvert.DeserializeObject<FiguresShapeMap>(json)!;

        Assert.Equal(isValid ? shape : null, map.GetFigureShape("a"));
        Assert.Equal("1", map.GetFigureShape("b"));
    }

    [Fact]
    public void A_saved_figure_keeps_its_tiles()
    {
        var figure = new FigureItem(90, "110\n011") { Name = "zigzag" };
        figure.Sockets![1, 1].SetTileData(new GemTileData { Id = 7 });

        var json = JsonConvert.SerializeObject(figure);
        var back = JsonConvert.DeserializeObject<FigureItem>(json)!;

        Assert.Equal(json, JsonConvert.SerializeObject(back));
        Assert.Equal(7, Assert.IsType<GemTileData>(back.Sockets![1, 1].TileData).Id);
        Assert.Equal(Rotation.Rotate90, back.InitialRotation);
        Assert.Equal(Cells(figure), Cells(back));
    }

    [Fact]
    public void A_damaged_figure_loads_with_plain_tiles_or_as_empty()
    {
        var figure = JsonConvert.DeserializeObject<FigureItem>(
            """{"Value":"11","Rotation":90.0,"saveVersionNumber":1}""")!;
        Assert.Equal(1, figure.Sockets!.GetLength(0));
        Assert.Equal(2, figure.Sockets.GetLength(1));
        Assert.IsType<SimpleTileData>(figure.Sockets[0, 1].TileData);

        var ragged = JsonConvert.DeserializeObject<FigureItem>("""{"Value":"11\n1","Rotation":0.0}""")!;
        Assert.True(ragged.IsFigureItemEmpty);
    }

    [Theory]
    [InlineData(""" "Marks": [{ "x": 1, "y": 0, "info": { "Value": 1, "GemType": 4 } }] """)]
    [InlineData(""" "Marks": [], "Tiles": [[null], [{ "Id": 4, "Type": 1 }]] """)]
    public void Figures_in_old_saves_keep_their_gems(string tiles)
    {
        var figure = JsonConvert.DeserializeObject<FigureItem>(
            $$"""{ "Value": "11", "Rotation": 0.0, "saveVersionNumber": 0, {{tiles}} }""")!;

        Assert.IsType<SimpleTileData>(figure.Sockets![0, 0].TileData);
        Assert.Equal(4, Assert.IsType<GemTileData>(figure.Sockets[1, 0].TileData).Id);
        Assert.Contains("\"saveVersionNumber\":1", JsonConvert.SerializeObject(figure));
    }
}
