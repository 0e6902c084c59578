namespace Zorvane;

/// <summary>What to scatter over a new board. Every tile is a copy of the given one.</summary>
/// <param name="isSymmetrical">Tiles left of the middle column get a twin on the other side.</param>
/// <param name="maximumAlignedTiles">No tile may make a row, column or box fuller than this.</param>
public sealed record BoardInfo(
    int numberOfTiles, BaseTileData tileData, bool isSymmetrical = false, int maximumAlignedTiles = int.MaxValue);

/// <summary>Scatters tiles over a new board. The same generator gives the same board: one draw for each place that is looked at.</summary>
public sealed class Board(IFieldAdapter fieldAdapter, Random randomGenerator)
{
    const int BoxSide = 3;

    readonly BoardBounds bounds = fieldAdapter.BoardBounds;

    /// <summary>Places fewer tiles when the places run out.</summary>
    public void Prepare(BoardInfo info)
    {
        var middle = fieldAdapter.GetAllEmptyCellsPositions(bounds.BoundsForMiddleOnly);
        var area = info.isSymmetrical ? bounds.BoundsForLeftWithoutMiddle : bounds.BoundsForAll;
        // Without symmetry the middle column is listed twice; the boards of levels depend on it.
        List<Coord> positions = [.. fieldAdapter.GetAllEmptyCellsPositions(area), .. middle];
        for (var placed = 0; placed < info.numberOfTiles;)
        {
            var source = info.isSymmetrical && placed == info.numberOfTiles - 1 ? middle : positions;
            if (source.Count == 0) return;
            var position = source.PopRandomElementBroken(randomGenerator);
            middle.Remove(position);
            positions.Remove(position);
            var hasTwin = info.isSymmetrical && position.X != bounds.Half;
            if (GetAlignedTilesCount(position) + (hasTwin ? 2 : 1) > info.maximumAlignedTiles) continue;
            placed += Spawn(info.tileData, position);
            if (hasTwin) placed += Spawn(info.tileData, position with { X = bounds.Size.X - 1 - position.X });
        }
    }

    /// <summary>The number of filled cells in the fullest of the position's row, column and box. Holes count as filled.</summary>
    public int GetAlignedTilesCount(Coord position)
    {
        var (x, y) = position;
        var (boxX, boxY) = (x / BoxSide * BoxSide, y / BoxSide * BoxSide);
        var row = bounds.Size.X - CountEmpty(new(0, y, bounds.Size.X, y + 1));
        var column = bounds.Size.Y - CountEmpty(new(x, 0, x + 1, bounds.Size.Y));
        var box = BoxSide * BoxSide - CountEmpty(new(boxX, boxY, boxX + BoxSide, boxY + BoxSide));
        return Math.Max(Math.Max(row, column), box);
    }

    /// <returns>0 where not every cell that the tile takes up is empty.</returns>
    int Spawn(BaseTileData tile, Coord at)
    {
        var cells = MultiCollect2X2TilePlacementProcessor.CellsOf(tile, at);
        if (cells.Any(cell => CountEmpty(new(cell.X, cell.Y, cell.X + 1, cell.Y + 1)) == 0)) return 0;
        fieldAdapter.SpawnTile(at, UIHelpers.CloneSerializedValues(tile));
        return 1;
    }

    int CountEmpty(CellRange area) => fieldAdapter.GetAllEmptyCellsPositions(area).Count;
}
