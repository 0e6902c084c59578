using RemoteConfig = Zorvane.Scripts.Installers.RemoteConfig;
using System.Numerics;
using Newtonsoft.Json;

namespace Zorvane.Game.Tests;

public sealed class FieldControllerTests : BoardTest
{
    [Fact]
    public void World_positions_map_to_the_right_cells_at_any_window_size()
    {
        Show("11111\n12221\n11111");
        foreach (var (width, height) in new[] { (540, 960), (900, 1200), (450, 1000), (1600, 900) })
        {
            Host.Resize(width, height);
            foreach (var cell in Board.Sockets)
            {
                var expected = new Vector2(cell.Coordinate.X, cell.Coordinate.Y);
                var found = Grid.GetCoordsByGlobal(cell.Rectangle.WorldPosition);
                Assert.Equal(expected, found, static (a, b) => Vector2.Distance(a, b) < 0.001f);
            }
        }
    }

    [Theory]
    [InlineData(7, 104)]
    [InlineData(9, 104)]
    [InlineData(12, 78)]
    public void Cells_shrink_on_large_boards_only(int side, float expected)
    {
        Show(string.Join('\n', Enumerable.Repeat(new string('1', side), side)));
        Assert.Equal(new Vector2(expected), Board.TileSize);
    }

    [Fact]
    public void A_hole_accepts_no_tile_and_does_not_prevent_its_row_from_clearing()
    {
        Show("1111\n1011\n1111\n1111");
        Assert.False(Board.TryFillPlaceFigure([], new FigureItem(0, "11"), new(1, 2)));
        Assert.DoesNotContain(Board.boardBackgroundView.Object.Children, static slab => slab.Name.EndsWith("1x2"));

        Fill(new(0, 2), new(2, 2));
        Assert.Equal([new(0, 2), new(2, 2), new(3, 2)], CellsToClear([new(3, 2)]));

        Fill(new(3, 2), new(0, 0));
        Board.CollectSockets([new(0, 2), new(1, 2), new(2, 2), new(3, 2)]);
        Assert.Equal([new(0, 0)], FilledCells());
        Assert.False(Board.TryFillPlaceFigure([], new FigureItem(0, "1"), new(1, 2)));
    }

    [Fact]
    public void A_big_tile_covers_four_cells_and_loses_one_clear_per_cleared_cell()
    {
        Show();
        var big = new MultiCollect2X2TileData { ClearsLeft = 3 };
        Board.SpawnTile(new(3, 5), big);

        Coord[] covered = [new(3, 4), new(3, 5), new(4, 4), new(4, 5)];
        Assert.Equal(covered, FilledCells());
        var view = Board.GetSocket(new(3, 5))!.Tile!;
        Assert.Equal(Board.GetTilePosition(new(4, 5), default), view.Rectangle.AnchoredPosition);

        foreach (var cell in covered)
        {
            Assert.Same(view, Board.GetSocket(cell)!.Tile);
            Assert.False(Board.TryFillPlaceFigure([], new FigureItem(0, "1"), cell));
            Assert.Equal(cell == new Coord(3, 5) ? big : null, Board.GetFieldData().GetSocketData(cell).TileData);
        }

        Board.CollectSockets([new(3, 4), new(4, 4)]);
        Assert.Equal(1, big.ClearsLeft);
        Assert.Equal(covered, FilledCells());

        Board.CollectSockets([new(3, 5)]);
        Assert.Empty(FilledCells());
        Assert.True(Board.TryFillPlaceFigure([], new FigureItem(0, "11\n11"), new(3, 4)));
    }

    [Fact]
    public void A_row_containing_a_big_tile_can_be_cleared()
    {
        Show("1111\n1111\n1111");
        Board.SpawnTile(new(1, 2), new MultiCollect2X2TileData { ClearsLeft = 3 });
        Fill(new(0, 1), new(3, 1));

        Assert.Equal([new(0, 1), new(1, 1), new(2, 1), new(3, 1)], CellsToClear());
    }

    [Fact]
    public void A_used_up_big_tile_frees_all_its_cells_even_under_ice()
    {
        Show();
        Board.SpawnTile(new(3, 5), new MultiCollect2X2TileData { ClearsLeft = 1 });
        Board.SpawnTile(new(4, 4), new IceTileData());

        Board.CollectSockets([new(3, 5)]);

        Assert.NotNull(Board.GetSocket(new(4, 4))!.OverlayTile);
        Assert.True(Board.TryFillPlaceFigure([], new FigureItem(0, "11\n11"), new(3, 4)));
    }

    [Theory]
    [InlineData(8, 5)]
    [InlineData(3, 0)]
    [InlineData(9, 9)]
    public void A_tile_that_does_not_fit_on_the_board_is_logged_and_skipped(int x, int y)
    {
        Show();
        Board.SpawnTile(new(x, y), new MultiCollect2X2TileData { ClearsLeft = 3 });
        Assert.Empty(FilledCells());
        Assert.Contains(Logged, static line => line.Type == LogType.Error);
    }

    [Fact]
    public void Ice_shields_its_tile_from_the_first_clear_of_a_move_only()
    {
        Show();
        Fill(new Coord(2, 2));
        Board.SpawnTile(new(2, 2), new IceTileData());
        var cell = Board.GetSocket(new(2, 2))!;
        var tile = cell.Tile!;
        var ice = cell.OverlayTile!;

        Dictionary<BaseTile, GameControllerVexo.MergingTiles> merged = [];
        Board.MergeTilesInSocket(new(2, 2), merged, 4);
        Assert.Equal<BaseTile>([ice], merged.Keys);

        Board.MergeTilesInSocket(new(2, 2), merged, 9);
        Assert.Equal<BaseTile>([ice, tile], merged.Keys);
        Assert.All(merged.Values, static taken => Assert.Equal(1, taken.CollectiblesAmount));

        Board.CollectSockets([new(2, 2)]);
        Assert.Same(tile, cell.Tile);
        Assert.Null(cell.OverlayTile);
        Assert.Null(cell.Data.OverlayTileData);

        Board.SpawnTile(new(2, 2), new IceTileData());
        Board.CollectSockets([new(2, 2), new(2, 2)]);
        Assert.Null(cell.Tile);
        Assert.Null(cell.OverlayTile);
    }

    [Fact]
    public void Loading_a_saved_board_restores_its_locks_and_sorting_puts_overlays_on_top()
    {
        Show();
        Board.SpawnTile(new(6, 6), new IceTileData());
        Fill(new(0, 0), new(8, 8), new(6, 6));
        Board.SpawnTile(new(3, 3), new MultiCollect2X2TileData { ClearsLeft = 2 });
        var saved = JsonConvert.DeserializeObject<FieldData>(JsonConvert.SerializeObject(Board.GetFieldData()))!;
        var before = FilledCells().ToArray();

        Board.Clear();
        Assert.Empty(FilledCells());

        Board.LoadSavedState(saved);
        Board.SortTiles([]);

        Assert.Equal(before, FilledCells());
        Assert.False(Board.TryFillPlaceFigure([], new FigureItem(0, "1"), new(4, 2)));
        Assert.Same(Board.GetSocket(new(6, 6))!.OverlayTile!.Object, Board.FieldTransform.Object.Children[^1]);
    }

    [Fact]
    public void The_board_background_has_gaps_between_light_and_dark_cells()
    {
        Show();
        Assert.Equal(104, WidthOfSlab(1, 0));
        Assert.Equal(104 * (1 - 11 / 128f), WidthOfSlab(2, 0), 0.001f);

        float WidthOfSlab(int x, int y)
        {
            var name = $"BoardUnderlaySlabView_matrix{x}x{y}";
            var slab = Board.boardBackgroundView.Object.Children.First(slab => slab.Name == name);
            return slab.Rectangle.Size.X;
        }
    }

    [Fact]
    public void A_row_of_blockers_clears_only_if_it_contains_another_tile()
    {
        Show("111\n111");
        for (var x = 0; x < 3; x++) Board.SpawnTile(new(x, 0), new BlockerTileData());
        Assert.Empty(CellsToClear());

        Board.ClearSocket(new(1, 0));
        Assert.Equal(3, CellsToClear([new(1, 0)]).Count);
    }

    [Fact]
    public void A_bubble_in_a_gap_does_not_complete_the_row()
    {
        Show("111\n111");
        Fill(new(0, 0), new(1, 0));
        List<Coord> full = [];

        Board.CheckFieldMatches(full, [new(2, 0)], [new() { OverlayTileData = new BubbleTileData() }], result: null);
        Assert.Empty(full);

        Board.SpawnTile(new(2, 0), new BubbleTileData());
        Assert.Empty(CellsToClear());
    }

    [Theory, InlineData(2, 2), InlineData(5, 3), InlineData(3, 5)]
    public void Only_complete_rows_and_columns_clear_and_each_is_counted(int width, int height)
    {
        Show(string.Join('\n', Enumerable.Repeat(new string('1', width), height)));
        Coord[] row = [.. Enumerable.Range(0, width).Select(static x => new Coord(x, 0))];
        Coord[] column = [.. Enumerable.Range(0, height).Select(static y => new Coord(0, y))];
        var score = new ScoreChanging(1, new RemoteConfig());
        List<Coord> full = [];

        Fill([.. row[..^1], .. column[1..^1]]);
        Board.CheckFieldMatches(full, tileCoords: null, socketDataSorted: null, score);
        Assert.Empty(full);

        Fill(row[^1], column[^1]);
        Board.CheckFieldMatches(full, tileCoords: null, socketDataSorted: null, score);
        Assert.Equal([.. row, .. column], full);
        Assert.Equal(1, score.Rows);
        Assert.Equal(1, score.Columns);
    }
}
