namespace Zorvane;

/// <summary>Describes the tiles to scatter over a new board. Each of them is a copy of <paramref name="tileData"/>.</summary>
/// <param name="isSymmetrical">Whether to mirror tiles left of the middle column to the right.</param>
/// <param name="maximumAlignedTiles">The maximum number of filled cells in a row, column or box. Large tiles can exceed it.</param>
public sealed record BoardInfo(
    int numberOfTiles, BaseTileData tileData, bool isSymmetrical = false, int maximumAlignedTiles = int.MaxValue);

/// <summary>Scatters tiles over a new board. The same seed and settings always produce the same board.</summary>
public sealed class Board(IFieldAdapter fieldAdapter, Random randomGenerator)
{
    const int BoxSide = 3;

    readonly BoardBounds bounds = fieldAdapter.BoardBounds;

    /// <summary>Places the tiles, or fewer if there are not enough suitable positions.</summary>
    public void Prepare(BoardInfo info)
    {
        var middle = fieldAdapter.GetAllEmptyCellsPositions(bounds.BoundsForMiddleOnly);
        var area = info.isSymmetrical ? bounds.BoundsForLeftWithoutMiddle : bounds.BoundsForAll;
        // Without symmetry the middle column is listed twice. Do not change this: the boards of existing levels depend on it.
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

    /// <summary>Returns how many cells are filled in the position's row, column or box, whichever is fullest. Holes count too.</summary>
    public int GetAlignedTilesCount(Coord position)
    {
        var (x, y) = position;
        var (boxX, boxY) = (x / BoxSide * BoxSide, y / BoxSide * BoxSide);
        var row = bounds.Size.X - CountEmpty(new(0, y, bounds.Size.X, y + 1));
        var column = bounds.Size.Y - CountEmpty(new(x, 0, x + 1, bounds.Size.Y));
        var box = BoxSide * BoxSide - CountEmpty(new(boxX, boxY, boxX + BoxSide, boxY + BoxSide));
        return Math.Max(Math.Max(row, column), box);
    }

    /// <returns>The number of tiles placed: 0 if any cell that the tile would cover is not empty, otherwise 1.</returns>
    int Spawn(BaseTileData tile, Coord at)
    {
        var cells = MultiCollect2X2TilePlacementProcessor.CellsOf(tile, at);
        if (cells.Any(cell => CountEmpty(new(cell.X, cell.Y, cell.X + 1, cell.Y + 1)) == 0)) return 0;
        fieldAdapter.SpawnTile(at, UIHelpers.CloneSerializedValues(tile));
        return 1;
    }

    int CountEmpty(CellRange area) => fieldAdapter.GetAllEmptyCellsPositions(area).Count;
}
