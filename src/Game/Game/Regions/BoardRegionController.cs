namespace Zorvane.Scripts.Game;

/// <summary>Tells when one region of the board is full.</summary>
public interface IBoardRegionController
{
    /// <summary>After a move: adds the region's cells when it is full, and counts it into the move.</summary>
    void RefreshMatches(List<Coord> tilesToDestroy, ScoreChanging? result);

    /// <summary>The same as if a figure lay on <paramref name="tileCoords"/>, with its cells in the same order.</summary>
    void CheckMatches(List<Coord> tileCoords, List<Coord> tilesToDestroy, List<SocketData>? socketDataSorted, ScoreChanging? result);
}

/// <summary>
/// A region over the live board: full when every cell holds a base tile and at least one of them can be collected. Holes of the
/// board do not belong to it; a region of holes alone is never full.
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
            if (!IsOccupied(cell)) return;
        HandleFoundMatches(tilesToDestroy, result);
    }

    public void CheckMatches(List<Coord> tileCoords, List<Coord> tilesToDestroy, List<SocketData>? socketDataSorted, ScoreChanging? result)
    {
        foreach (var cell in cells)
            if (!IsOccupied(cell) && !IsFilledBy(cell, tileCoords, socketDataSorted)) return;
        HandleFoundMatches(tilesToDestroy, result);
    }

    void HandleFoundMatches(List<Coord> tilesToDestroy, ScoreChanging? result)
    {
        if (!IsAnyCollectable()) return;
        tilesToDestroy.AddRange(cells);
        if (result is not null) sequence.IncrementScore(result);
    }

    /// <summary>A tile over several cells keeps its model in one of them and locks the others.</summary>
    bool IsOccupied(Coord cell)
    {
        var data = field.GetSocketData(cell);
        return data.TileData is not null || data.IsPlacementLocked;
    }

    bool IsAnyCollectable()
    {
        foreach (var cell in cells)
            if (field.GetSocketData(cell).TileData is null or { IsCollectable: true }) return true;
        return false;
    }

    /// <summary>A cell of the figure that carries an overlay alone fills nothing.</summary>
    static bool IsFilledBy(Coord cell, List<Coord> tileCoords, List<SocketData>? socketDataSorted)
    {
        var index = tileCoords.IndexOf(cell);
        return index >= 0 && (socketDataSorted is null || socketDataSorted[index].TileData is not null);
    }
}
