/*
 * Checks the board itself: its geometry, holes, tiles of four cells, overlays such as ice and
 * bubbles, saving, and the search for full rows and columns. A test shows a board, puts tiles on
 * it with Fill or SpawnTile, then clears, merges or loads and looks at the sockets.
 * CheckFieldMatches only finds the cells to clear; CollectSockets does the clearing, so the two
 * are tested apart. Coordinates start at the lower left.
 */
using RemoteConfig = Zorvane.Scripts.Installers.RemoteConfig;
using System.Numerics;
using Newtonsoft.Json;

namespace Zorvane.Game.Tests;

public sealed class FieldControllerTests : BoardTest
{
    /// <summary>A big tile covers four cells. It is placed on the upper left one, which also stores its data.</summary>
    static readonly Coord upperLeft = new(3, 5);
    static readonly Coord lowerRight = new(4, 4);
    /// <summary>
    /// Listed in the order in which FilledCells returns them, as the tests compare the two
    /// directly.
    /// </summary>
    static readonly Coord[] coveredByBigTile = [new(3, 4), upperLeft, lowerRight, new(4, 5)];

    /// <summary>
    /// Only asks and places nothing. The given cell is the lower left one of the figure.
    /// </summary>
    bool Fits(string figure, Coord at) => Board.TryFillPlaceFigure([], new FigureItem(0, figure), at);

    [Theory]
    [InlineData(540, 960)]
    [InlineData(900, 1200)]
    [InlineData(450, 1000)]
    [InlineData(1600, 900)]
    public void World_positions_map_to_the_right_cells_at_any_window_size(int width, int height)
    {
        Show("11111\n12221\n11111");
        Host.Resize(width, height);
        foreach (var cell in Board.Sockets)
        {
            var expected = new Vector2(cell.Coordinate.X, cell.Coordinate.Y);
            var found = Grid.GetCoordsByGlobal(cell.Rectangle.WorldPosition);
            // Positions pass through scaled transforms in floating point, so a deviation of a
            // thousandth of a cell is accepted.
            Assert.Equal(expected, found, static (a, b) => Vector2.Distance(a, b) < 0.001f);
        }
    }

    /// <summary>
    /// Nine cells of 104 and twelve of 78 both make 936, so larger boards keep that width by
    /// shrinking their cells. Seven cells stay at 104 and make a smaller board.
    /// </summary>
    [Theory]
    [InlineData(7, 104)]
    [InlineData(9, 104)]
    [InlineData(12, 78)]
    public void Cells_shrink_on_large_boards_only(int cellsPerSide, float cellSize)
    {
        Show(cellsPerSide, cellsPerSide);
        Assert.Equal(new Vector2(cellSize), Board.TileSize);
    }

    [Fact]
    public void A_hole_accepts_no_tile_and_has_no_background()
    {
        var hole = ShowBoardWithHole();
        Assert.False(Fits("11", hole));
        // The end of a slab's name is its column and row, not its size: "1x2" is the hole at (1,
        // 2).
        Assert.DoesNotContain(Board.boardBackgroundView.Object.Children, static slab => slab.Name.EndsWith("1x2"));
    }

    [Fact]
    public void A_row_with_a_hole_clears_when_its_other_cells_are_full()
    {
        var hole = ShowBoardWithHole();
        Coord[] row = [new(0, 2), new(2, 2), new(3, 2)];
        Coord tileInOtherRow = new(0, 0);
        Fill(row[0], row[1], tileInOtherRow);
        // The last cell is still free and only assumed to be filled. The hole neither prevents the
        // match nor appears in the result.
        Assert.Equal(row, CellsToClear(filled: [row[2]]));

        Fill(row[2]);
        // The hole is passed along on purpose: clearing it must do no harm and must not open it
        // for tiles.
        Board.CollectSockets([.. row, hole]);
        Assert.Equal([tileInOtherRow], FilledCells());
        Assert.False(Fits("1", hole));
    }

    Coord ShowBoardWithHole()
    {
        Show("""
            1111
            1011
            1111
            1111
            """);
        // The hole is in the second of four rows from the top, which is y = 2 when counted from
        // below.
        return new(1, 2);
    }

    [Fact]
    public void A_big_tile_covers_four_cells()
    {
        Show();
        var tile = new MultiCollect2X2TileData { ClearsLeft = 3 };
        Board.SpawnTile(upperLeft, tile);

        Assert.Equal(coveredByBigTile, FilledCells());
        var view = Board.GetSocket(upperLeft)!.Tile!;
        // Without an offset, the position of the upper right cell is its lower left corner, the
        // point where the four covered cells meet.
        var commonCorner = Board.GetTilePosition(new(4, 5), offset: default);
        Assert.Equal(commonCorner, view.Rectangle.AnchoredPosition);
        foreach (var cell in coveredByBigTile)
        {
            Assert.Same(view, Board.GetSocket(cell)!.Tile);
            Assert.False(Fits("1", cell));
            // All four sockets share one view, but the data is stored once. Otherwise a saved
            // board would hold the tile four times.
            Assert.Equal(cell == upperLeft ? tile : null, Board.GetFieldData().GetSocketData(cell).TileData);
        }
    }

    [Fact]
    public void A_big_tile_loses_one_clear_per_cleared_cell_and_disappears_with_the_last()
    {
        Show();
        var tile = new MultiCollect2X2TileData { ClearsLeft = 3 };
        Board.SpawnTile(upperLeft, tile);

        // Neither cell stores the data itself, yet both clears count against the shared tile: 3 -
        // 2 = 1.
        Board.CollectSockets([new(3, 4), new(4, 4)]);
        Assert.Equal(1, tile.ClearsLeft);
        Assert.Equal(coveredByBigTile, FilledCells());

        Board.CollectSockets([upperLeft]);
        Assert.Empty(FilledCells());
        Assert.True(Fits("11\n11", new(3, 4)));
    }

    [Fact]
    public void A_row_containing_a_big_tile_can_be_cleared()
    {
        Show(width: 4, height: 3);
        // Covers columns 1 and 2 of rows 1 and 2. With both ends of row 1 filled that row is
        // complete, while row 2 still lacks its ends.
        Board.SpawnTile(new(1, 2), new MultiCollect2X2TileData { ClearsLeft = 3 });
        Fill(new(0, 1), new(3, 1));

        Assert.Equal([new(0, 1), new(1, 1), new(2, 1), new(3, 1)], CellsToClear());
    }

    [Fact]
    public void A_used_up_big_tile_frees_all_its_cells_even_under_ice()
    {
        Show();
        Board.SpawnTile(upperLeft, new MultiCollect2X2TileData { ClearsLeft = 1 });
        Board.SpawnTile(lowerRight, new IceTileData());

        // Clears a cell without ice. The tile is used up and has to release the iced cell too,
        // where only the ice remains, and that does not keep a figure out.
        Board.CollectSockets([upperLeft]);

        Assert.NotNull(Board.GetSocket(lowerRight)!.OverlayTile);
        Assert.True(Fits("11\n11", new(3, 4)));
    }

    /// <summary>
    /// The given cell is the upper left one, so the tile also needs x + 1 and y - 1. On the board
    /// of nine, (8, 5) would need column 9 and (3, 0) row -1.
    /// </summary>
    [Theory]
    [InlineData(8, 5)]   // extends beyond the right edge
    [InlineData(3, 0)]   // extends beyond the lower edge
    [InlineData(9, 9)]   // lies outside the board
    public void A_tile_that_does_not_fit_on_the_board_is_logged_and_skipped(int x, int y)
    {
        Show();
        Board.SpawnTile(new(x, y), new MultiCollect2X2TileData { ClearsLeft = 3 });
        Assert.Empty(FilledCells());
        Assert.Contains(Logged, static line => line.Type == LogType.Error);
    }

    [Fact]
    public void The_first_clear_of_an_icy_tile_removes_only_the_ice()
    {
        var cell = ShowIcyTile();
        // Remembered before the clear, to prove that the very same view survives and was not
        // replaced by a new one.
        var tile = cell.Tile;

        Board.CollectSockets([cell.Coordinate]);

        Assert.Same(tile, cell.Tile);
        Assert.Null(cell.OverlayTile);
        Assert.Null(cell.Data.OverlayTileData);
    }

    [Fact]
    public void Two_clears_in_one_move_remove_an_icy_tile_with_its_ice()
    {
        var cell = ShowIcyTile();

        // A cell listed twice is cleared twice, as happens where a full row crosses a full column.
        // The list must not be reduced to distinct cells.
        Board.CollectSockets([cell.Coordinate, cell.Coordinate]);

        Assert.Null(cell.Tile);
        Assert.Null(cell.OverlayTile);
    }

    [Fact]
    public void An_icy_tile_is_collected_by_the_second_clear_of_a_move()
    {
        var cell = ShowIcyTile();
        Dictionary<BaseTile, GameControllerVexo.MergingTiles> collected = [];

        Board.MergeTilesInSocket(cell.Coordinate, collected, tileDistanceSqr: 4);
        Assert.Equal<BaseTile>([cell.OverlayTile!], collected.Keys);

        // The first call left the ice in its socket, as the check below still finds it there. The
        // dictionary is what tells this call that the ice is taken and the tile is next.
        Board.MergeTilesInSocket(cell.Coordinate, collected, tileDistanceSqr: 9);
        Assert.Equal<BaseTile>([cell.OverlayTile!, cell.Tile!], collected.Keys);
        Assert.All(collected.Values, static tile => Assert.Equal(1, tile.CollectiblesAmount));
    }

    Socket ShowIcyTile()
    {
        Coord at = new(2, 2);
        Show();
        Fill(at);
        // The ice goes into the overlay layer, so it does not replace the tile below it.
        Board.SpawnTile(at, new IceTileData());
        return Board.GetSocket(at)!;
    }

    [Fact]
    public void Loading_a_saved_board_restores_its_tiles_and_locks()
    {
        Show();
        Coord icy = new(6, 6);
        Coord onlyBubble = new(7, 6);
        Fill(new(0, 0), new(8, 8), icy);
        Board.SpawnTile(icy, new IceTileData());
        Board.SpawnTile(onlyBubble, new BubbleTileData());
        Board.SpawnTile(upperLeft, new MultiCollect2X2TileData { ClearsLeft = 2 });
        // Passing through text makes sure that the loaded board shares no objects with the one
        // that is cleared below.
        var saved = JsonConvert.DeserializeObject<FieldData>(JsonConvert.SerializeObject(Board.GetFieldData()))!;
        // Copied now, because the sequence is evaluated late and would be empty after Clear.
        var before = FilledCells().ToArray();

        Board.Clear();
        Assert.Empty(FilledCells());

        Board.LoadSavedState(saved);
        Assert.Equal(before, FilledCells());
        Assert.NotNull(Board.GetSocket(icy)!.OverlayTile);
        Assert.NotNull(Board.GetSocket(onlyBubble)!.OverlayTile);
        // This cell stores no data of its own, so loading has to block it again from the big
        // tile's data at the upper left.
        Assert.False(Fits("1", lowerRight));
    }

    [Fact]
    public void Sorting_puts_overlays_on_top_of_all_other_tiles()
    {
        Show();
        Coord icy = new(6, 6);
        // The ice is created before the other tiles and so comes earlier among the children. It
        // can only end up last through sorting.
        Board.SpawnTile(icy, new IceTileData());
        Fill(icy, new(8, 8));

        Board.SortTiles([]);

        Assert.Same(Board.GetSocket(icy)!.OverlayTile!.Object, Board.FieldTransform.Object.Children[^1]);
    }

    [Fact]
    public void The_board_background_has_gaps_between_light_and_dark_cells()
    {
        Show("11122");
        Assert.Equal(104, WidthOfSlab(1, 0));
        // Cell 2 is light and borders on dark cell 3, so it gives up 11/128 of its width: 104 -
        // 8.9375 = 95.0625. Cell 1 has light neighbours and keeps the full 104.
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
        Show(width: 3, height: 2);
        Coord middle = new(1, 0);
        foreach (var cell in (Coord[])[new(0, 0), middle, new(2, 0)]) Board.SpawnTile(cell, new BlockerTileData());
        Assert.Empty(CellsToClear());

        Board.ClearSocket(middle);
        // The middle cell is free now and only assumed to be filled. Without data for it, it
        // counts as an ordinary tile, which is enough to clear the two blockers beside it.
        Assert.Equal(3, CellsToClear(filled: [middle]).Count);
    }

    [Fact]
    public void A_bubble_in_a_gap_does_not_complete_the_row()
    {
        Show(width: 3, height: 2);
        Coord gap = new(2, 0);
        Fill(new(0, 0), new(1, 0));

        // While a figure with the bubble is held over the gap.
        List<Coord> toClear = [];
        // The data belongs to the cell at the same place in the list. It has an overlay but no
        // tile, so the gap still counts as open.
        Board.CheckFieldMatches(toClear, [gap], [new() { OverlayTileData = new BubbleTileData() }], result: null);
        Assert.Empty(toClear);

        Board.SpawnTile(gap, new BubbleTileData());
        Assert.Empty(CellsToClear());
    }

    [Theory, InlineData(2, 2), InlineData(5, 3), InlineData(3, 5)]
    public void Only_complete_rows_and_columns_clear_and_each_is_counted(int width, int height)
    {
        Show(width, height);
        // The bottom row and the left column share the cell (0, 0).
        Coord[] row = [.. Enumerable.Range(0, width).Select(static x => new Coord(x, 0))];
        Coord[] column = [.. Enumerable.Range(0, height).Select(static y => new Coord(0, y))];
        var score = new ScoreChanging(1, new RemoteConfig());
        List<Coord> toClear = [];

        // Both still lack their last cell. Their first one is the same.
        Fill([.. row[..^1], .. column[1..^1]]);
        Board.CheckFieldMatches(toClear, tileCoords: null, socketDataSorted: null, score);
        Assert.Empty(toClear);

        Fill(row[^1], column[^1]);
        Board.CheckFieldMatches(toClear, tileCoords: null, socketDataSorted: null, score);
        // The shared corner appears twice, once for the row and once for the column. On the board
        // of 5 by 3 that makes 8 entries for 7 cells.
        Assert.Equal([.. row, .. column], toClear);
        // The same score object went through both checks, so a count of one also shows that the
        // incomplete lines added nothing.
        Assert.Equal(1, score.Rows);
        Assert.Equal(1, score.Columns);
    }
}
