/*
 * Checks how a board is filled with tiles before play begins. Show puts a board on the screen and
 * must run first; Scatter then empties it, prepares it with a generator built from the seed, and
 * returns the filled cells, so that runs can be compared by their coordinates. The big tile test
 * calls Prepare itself, because Scatter would clear the tiles it has placed beforehand.
 */
namespace Zorvane.Game.Tests;

public sealed class PrefillTests : BoardTest
{
    Coord[] Scatter(int seed, BoardInfo info)
    {
        Board.Clear();
        new Board(Board, new SerializableRandom(seed)).Prepare(info);
        return [.. FilledCells()];
    }

    [Fact]
    public void The_same_seed_gives_the_same_board()
    {
        Show();
        var info = new BoardInfo(12, new GemTileData { Id = 4 });

        var first = Scatter(5, info);

        Assert.Equal(12, first.Length);
        Assert.Equal(4, Board.GetFieldData().GetSocketData(first[0]).TileData!.Id);
        Assert.Equal(first, Scatter(5, info));
        Assert.NotEqual(first, Scatter(6, info));
    }

    [Fact]
    public void Collecting_a_prefilled_tile_leaves_the_others_on_the_board()
    {
        Show();
        var filled = Scatter(5, new(12, new GemTileData { Id = 4 }));
        Board.CollectSockets(filled.Take(1));
        // The lists are compared in order, so this relies on FilledCells listing the remaining
        // cells in the same order as before.
        Assert.Equal(filled.Skip(1), FilledCells());
    }

    [Fact]
    public void A_symmetrical_board_is_its_own_mirror_image()
    {
        Show();
        var filled = Scatter(3, new(9, new SimpleTileData(), isSymmetrical: true));
        Assert.Equal(9, filled.Length);
        // Columns run from 0 to 8, so 1 mirrors to 7 and 4 to itself, which lets an odd count such
        // as 9 be symmetrical. Mirroring changes the order, hence the sets.
        Assert.Equal(filled.ToHashSet(), filled.Select(static at => at with { X = 8 - at.X }).ToHashSet());
    }

    [Fact]
    public void Symmetrical_boards_skip_mirror_cells_that_are_holes()
    {
        Show("110\n110\n110");
        var filled = Scatter(1, new(6, new SimpleTileData(), isSymmetrical: true));
        // Column 0 mirrors onto column 2, which consists of holes here.
        Assert.All(filled, static at => Assert.InRange(at.X, 0, 1));
        AssertNothingFailed();
    }

    [Fact]
    public void Big_tiles_do_not_overlap_existing_tiles()
    {
        Show();
        Coord[] diagonal = [.. Enumerable.Range(0, 9).Select(static i => new Coord(i, i))];
        Fill(diagonal);

        new Board(Board, new SerializableRandom(1)).Prepare(new(5, new MultiCollect2X2TileData { ClearsLeft = 6 }));

        // Five tiles of 2 by 2 cells add 20 to the 9 on the diagonal. An overlap would make the
        // total less than 29.
        Assert.Equal(9 + 5 * 4, FilledCells().Count());
        Assert.All(diagonal, at =>
        {
            var cell = Board.GetSocket(at)!;
            Assert.IsType<SimpleTileData>(cell.Data.TileData);
            Assert.Same(cell.Data.TileData, cell.Tile!.GetData());
        });
    }

    [Fact]
    public void No_region_exceeds_the_tile_limit()
    {
        Show();
        var filled = Scatter(2, new(50, new SimpleTileData(), maximumAlignedTiles: 1));
        // One tile per row allows nine at most, far below the 50 requested. Random placement can
        // block itself sooner, so the count is a range.
        Assert.InRange(filled.Length, 3, 9);
        Assert.Distinct(filled.Select(static at => at.X));
        Assert.Distinct(filled.Select(static at => at.Y));
        Assert.Distinct(filled.Select(static at => (at.X / 3, at.Y / 3)));
    }
}
