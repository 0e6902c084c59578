namespace Zorvane.Scripts.Game;

/// <summary>Decides whether a region of the board is cleared.</summary>
public interface IBoardRegionController
{
    /// <summary>
    /// If the region is to be cleared, adds its cells to <paramref name="tilesToDestroy"/> and counts it in the result.
    /// </summary>
    void RefreshMatches(List<Coord> tilesToDestroy, ScoreChanging? result);

    /// <summary>
    /// Like <see cref="RefreshMatches"/>, but checks the region as if a figure had been placed on
    /// <paramref name="tileCoords"/>. <paramref name="socketDataSorted"/> contains the figure's own cells, in the same
    /// order.
    /// </summary>
    void CheckMatches(
        List<Coord> tileCoords, List<Coord> tilesToDestroy, List<SocketData>? socketDataSorted, ScoreChanging? result);
}

/// <summary>
/// A region of the current board. It is cleared if every cell has a base tile and at least one of these tiles can be
/// collected. Holes are not part of the region, and a region that consists only of holes is never cleared.
/// </summary>
public sealed class BoardRegionController : IBoardRegionController
{
    readonly IRegionSequence sequence;
    readonly FieldData field;
    readonly Coord[] cells;

    public BoardRegionController(IRegionSequence sequence, FieldData field, Func<Coord, bool> hasCell)
    {
        this.sequence = sequence;
        this.field = field;
        cells = [.. sequence.Coordinates.Where(hasCell)];
    }

    public void RefreshMatches(List<Coord> tilesToDestroy, ScoreChanging? result)
    {
        foreach (var cell in cells)
        {
            if (!IsOccupied(cell)) return;
        }
        HandleFoundMatches(tilesToDestroy, result);
    }

    public void CheckMatches(
        List<Coord> tileCoords, List<Coord> tilesToDestroy, List<SocketData>? socketDataSorted, ScoreChanging? result)
    {
        foreach (var cell in cells)
        {
            if (!IsOccupied(cell) && !IsFilledBy(cell, tileCoords, socketDataSorted)) return;
        }
        HandleFoundMatches(tilesToDestroy, result);
    }

    void HandleFoundMatches(List<Coord> tilesToDestroy, ScoreChanging? result)
    {
        if (!IsAnyCollectable()) return;

        tilesToDestroy.AddRange(cells);
        if (result is not null) sequence.IncrementScore(result);
    }

    /// <summary>
    /// Returns whether a base tile covers the cell. A large tile locks all its cells, but only stores data in one.
    /// </summary>
    bool IsOccupied(Coord cell)
    {
        var data = field.GetSocketData(cell);
        return data.TileData is not null || data.IsPlacementLocked;
    }

    bool IsAnyCollectable()
    {
        foreach (var cell in cells)
        {
            var tile = field.GetSocketData(cell).TileData;
            if (tile is null || tile.IsCollectable) return true;
        }
        return false;
    }

    /// <summary>
    /// Returns whether the figure would fill the cell. A figure cell that contains only an overlay does not fill it.
    /// </summary>
    static bool IsFilledBy(Coord cell, List<Coord> tileCoords, List<SocketData>? socketDataSorted)
    {
        var index = tileCoords.IndexOf(cell);
        if (index < 0) return false;
        return socketDataSorted is null || socketDataSorted[index].TileData is not null;
    }
}
