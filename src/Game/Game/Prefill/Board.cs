namespace Zorvane;

/// <summary>
/// Describes the tiles to scatter over a new board. Each of them is a copy of <paramref name="tileData"/>.
/// </summary>
/// <param name="isSymmetrical">Whether to mirror tiles left of the middle column to the right.</param>
/// <param name="maximumAlignedTiles">
/// The maximum number of filled cells in a row, column or box. Large tiles can exceed it.
/// </param>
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
        // Without symmetry the middle column is listed twice. Do not change this: the boards of existing levels depend
        // on it.
        List<Coord> positions = [.. fieldAdapter.GetAllEmptyCellsPositions(area), .. middle];

        var placed = 0;
        while (placed < info.numberOfTiles)
        {
            // The last tile of a symmetrical board can only go into the middle column, because anywhere else it would
            // need a twin.
            var isLast = placed == info.numberOfTiles - 1;
            var candidates = info.isSymmetrical && isLast ? middle : positions;
            if (candidates.Count == 0) return;

            var position = candidates.PopRandomElementBroken(randomGenerator);
            middle.Remove(position);
            positions.Remove(position);

            var hasTwin = info.isSymmetrical && position.X != bounds.Half;
            var newTiles = hasTwin ? 2 : 1;
            if (GetAlignedTilesCount(position) + newTiles > info.maximumAlignedTiles) continue;

            if (TryPlace(info.tileData, position)) placed++;
            if (hasTwin && TryPlace(info.tileData, Mirror(position))) placed++;
        }
    }

    /// <summary>
    /// Returns how many cells are filled in the position's row, column or box, whichever is fullest. Holes count too.
    /// </summary>
    public int GetAlignedTilesCount(Coord position)
    {
        var boxX = position.X / BoxSide * BoxSide;
        var boxY = position.Y / BoxSide * BoxSide;

        var row = CountFilled(0, position.Y, width: bounds.Size.X, height: 1);
        var column = CountFilled(position.X, 0, width: 1, height: bounds.Size.Y);
        var box = CountFilled(boxX, boxY, width: BoxSide, height: BoxSide);
        return Math.Max(Math.Max(row, column), box);
    }

    /// <summary>Places a copy of the tile. Returns false if any cell that it would cover is not empty.</summary>
    bool TryPlace(BaseTileData tile, Coord position)
    {
        var cells = MultiCollect2X2TilePlacementProcessor.CellsOf(tile, position);
        if (!cells.All(IsEmpty)) return false;
        fieldAdapter.SpawnTile(position, UIHelpers.CloneSerializedValues(tile));
        return true;
    }

    bool IsEmpty(Coord cell) => CountFilled(cell.X, cell.Y, width: 1, height: 1) == 0;

    Coord Mirror(Coord position) => position with { X = bounds.Size.X - 1 - position.X };

    int CountFilled(int x, int y, int width, int height)
    {
        var area = new CellRange(x, y, x + width, y + height);
        var empty = fieldAdapter.GetAllEmptyCellsPositions(area);
        return width * height - empty.Count;
    }
}
