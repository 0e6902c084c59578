/*
 * Checks how figures are parsed, rotated, saved and loaded. A shape is text with one line per row
 * from the top, while coordinates count rows from the bottom. AsCoordsWithRotation and
 * LoadSocketsDataOrderedByRotation must agree in their order at each rotation, because placement
 * pairs the two lists by index. Loading also has to cope with invalid shapes, missing tiles and
 * the layouts of older saves.
 */
using Newtonsoft.Json;

namespace Zorvane.Game.Tests;

public sealed class FigureItemTests
{
    [Theory]
    [InlineData(0, "100\n111", Rotation.Rotate0)]
    [InlineData(1, "11\n10\n10", Rotation.Rotate270)]
    [InlineData(2, "111\n001", Rotation.Rotate180)]
    [InlineData(3, "01\n01\n11", Rotation.Rotate90)]
    [InlineData(4, "100\n111", Rotation.Rotate0)]
    public void Figures_rotate_clockwise(int quarterTurns, string shape, Rotation counterClockwise)
    {
        var figure = new FigureItem(0, "100\n111");
        for (var i = 0; i < quarterTurns; i++) figure.RotateFigure();

        // The expected shape is drawn already turned and read without rotation. RotateFigure turns
        // clockwise but Rotation counts the other way, so one turn gives Rotate270 and four give
        // Rotate0.
        Assert.Equal(new FigureItem(0, shape).AsCoordsWithRotation(), figure.AsCoordsWithRotation());
        Assert.Equal(counterClockwise, figure.GetFigureRotation());
    }

    [Fact]
    public void The_cells_of_a_figure_are_listed_from_top_to_bottom()
    {
        var figure = new FigureItem(0, "100\n111");
        // The single tile of the upper line has y 1 and comes first, followed by the lower line
        // from left to right.
        Assert.Equal([new(0, 1), new(0, 0), new(1, 0), new(2, 0)], figure.AsCoordsWithRotation()!);
    }

    [Fact]
    public void A_quarter_turn_swaps_the_width_and_height_of_a_figure()
    {
        var figure = new FigureItem(0, "100\n111");
        Assert.Equal(new(2, 3), figure.GetSize(Rotation.Rotate90));
    }

    /// <summary>
    /// When a figure is placed, its tiles are matched to the cells of the board by their order in these two lists.
    /// </summary>
    [Theory]
    [InlineData(0f)]
    [InlineData(90f)]
    [InlineData(180f)]
    [InlineData(270f)]
    public void Cells_and_coordinates_are_listed_in_the_same_order_at_every_rotation(float initialRotation)
    {
        // This shape looks different after each quarter turn, so a list made for the wrong
        // rotation would not match.
        var figure = new FigureItem(initialRotation, "1100\n0111");
        for (var quarterTurns = 0; quarterTurns < 4; quarterTurns++)
        {
            var rotated = Rotate<SocketData>.DoRotate(figure.Sockets!, figure.GetFigureRotation())!;
            // The expected order comes from looking up each coordinate in the rotated grid,
            // independently of the method under test.
            var cellsByCoordinate = figure.AsCoordsWithRotation()!.Select(at => rotated[at.X, at.Y]);

            List<SocketData> cells = [];
            figure.LoadSocketsDataOrderedByRotation(cells);

            Assert.Equal(cellsByCoordinate, cells);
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
        // The second, valid shape shows that an invalid entry is dropped alone and does not spoil
        // the rest of the map. Rows of unequal length, a shape with no filled cell and characters
        // other than 0 and 1 are invalid.
        var shapes = new Dictionary<string, string> { ["tested"] = shape, ["other"] = "1" };
        var json = JsonConvert.SerializeObject(new { figures_shapes = shapes });
        var map = JsonConvert.DeserializeObject<FiguresShapeMap>(json)!;

        Assert.Equal(isValid ? shape : null, map.GetFigureShape("tested"));
        Assert.Equal("1", map.GetFigureShape("other"));
    }

    [Fact]
    public void A_saved_figure_keeps_its_tiles()
    {
        var figure = new FigureItem(90, "110\n011") { Name = "zigzag" };
        figure.Sockets![1, 1].SetTileData(new GemTileData { Id = 7 });

        var json = JsonConvert.SerializeObject(figure);
        var back = JsonConvert.DeserializeObject<FigureItem>(json)!;

        // Comparing the JSON of both figures covers whatever is saved, including the name.
        Assert.Equal(json, JsonConvert.SerializeObject(back));
        Assert.Equal(7, Assert.IsType<GemTileData>(back.Sockets![1, 1].TileData).Id);
        Assert.Equal(Rotation.Rotate90, back.InitialRotation);
        Assert.Equal(figure.AsCoordsWithRotation(), back.AsCoordsWithRotation());
    }

    [Fact]
    public void A_figure_without_saved_tiles_gets_plain_ones()
    {
        var uprightBar = JsonConvert.DeserializeObject<FigureItem>(
            """{"Value":"11","Rotation":90.0,"saveVersionNumber":1}""")!;

        // The grid is built with the initial rotation applied: a bar two wide, turned by 90
        // degrees, is one wide and two high.
        Assert.Equal(1, uprightBar.Sockets!.GetLength(0));
        Assert.Equal(2, uprightBar.Sockets.GetLength(1));
        Assert.IsType<SimpleTileData>(uprightBar.Sockets[0, 1].TileData);
    }

    [Fact]
    public void A_figure_with_an_invalid_shape_loads_as_an_empty_slot()
    {
        // The second row is shorter than the first. Loading must not throw, or one bad figure
        // would make the whole save unreadable.
        var figure = JsonConvert.DeserializeObject<FigureItem>("""{"Value":"11\n1","Rotation":0.0}""")!;
        Assert.True(figure.IsFigureItemEmpty);
    }

    [Theory]
    [InlineData(""" "Marks": [{ "x": 1, "y": 0, "info": { "Value": 1, "GemType": 4 } }] """)]
    [InlineData(""" "Marks": [], "Tiles": [[null], [{ "Id": 4, "Type": 1 }]] """)]
    public void Figures_in_old_saves_keep_their_gems(string tiles)
    {
        // Both layouts describe a gem with id 4 in the second cell, one as a mark with coordinates
        // and the other as a grid of tiles. The first cell has no mark or is null and becomes a
        // plain tile.
        var figure = JsonConvert.DeserializeObject<FigureItem>(
            $$"""{ "Value": "11", "Rotation": 0.0, "saveVersionNumber": 0, {{tiles}} }""")!;

        Assert.IsType<SimpleTileData>(figure.Sockets![0, 0].TileData);
        Assert.Equal(4, Assert.IsType<GemTileData>(figure.Sockets[1, 0].TileData).Id);
        // Saving again writes version 1, so the figure is converted only once.
        Assert.Contains("\"saveVersionNumber\":1", JsonConvert.SerializeObject(figure));
    }
}
