namespace Zorvane.Scripts.Game;

/// <summary>
/// Highlights the cells that a power-up would affect, while the player drags it over the board or presses a cell.
/// </summary>
public abstract class BasePowerUpSocketsHighlighter(FieldController board, ISocketTargetingProvider targeting)
{
    Socket? currentlyDownedSocket;

    protected FieldController Board => board;

    public virtual void Enable()
    {
        targeting.SocketTargeted += OnSocketTargeted;
        foreach (var cell in board.Sockets) cell.OnSocketDowned += OnSocketDowned;
    }

    public virtual void Disable()
    {
        board.DisableSocketsHighLights();
        targeting.SocketTargeted -= OnSocketTargeted;
        foreach (var cell in board.Sockets) cell.OnSocketDowned -= OnSocketDowned;
        ResetCurrentlyDownedSocketData();
    }

    /// <summary>Makes the highlights disappear when the pointer leaves the pressed cell.</summary>
    protected virtual void OnSocketDowned(PointerEvent e, Socket cell)
    {
        ResetCurrentlyDownedSocketData();
        currentlyDownedSocket = cell;
        cell.OnSocketExited += OnSocketExited;
    }

    protected abstract void OnSocketTargeted(Socket? cell);

    void OnSocketExited(PointerEvent e, Socket cell)
    {
        board.DisableSocketsHighLights();
        ResetCurrentlyDownedSocketData();
    }

    void ResetCurrentlyDownedSocketData()
    {
        if (currentlyDownedSocket is not null) currentlyDownedSocket.OnSocketExited -= OnSocketExited;
        currentlyDownedSocket = null;
    }
}

/// <summary>Highlights the region that the power-up would clear.</summary>
public abstract class BaseClearRegionPowerUpSocketsHighlighter(
    FieldController board, ISocketTargetingProvider targeting, LayoutConfigProvider layouts)
    : BasePowerUpSocketsHighlighter(board, targeting)
{
    Socket? lastValidTargetedSocket;

    protected abstract string LayoutType { get; }

    /// <summary>Whether both cells belong to the same region.</summary>
    protected abstract bool IsSameRegion(Coord one, Coord other);

    public override void Disable()
    {
        base.Disable();
        lastValidTargetedSocket = null;
    }

    protected override void OnSocketDowned(PointerEvent e, Socket cell)
    {
        HighlightMatchingRegion(cell.Coordinate);
        base.OnSocketDowned(e, cell);
    }

    protected override void OnSocketTargeted(Socket? cell)
    {
        if (!CanSocketBeTargeted(cell)) return;

        Board.DisableSocketsHighLights();
        lastValidTargetedSocket = cell;
        if (cell is not null) HighlightMatchingRegion(cell.Coordinate);
    }

    /// <summary>Whether the highlights must change. They are the same for all cells of a region.</summary>
    bool CanSocketBeTargeted(Socket? cell)
    {
        if (lastValidTargetedSocket is null || cell is null) return true;
        return !IsSameRegion(lastValidTargetedSocket.Coordinate, cell.Coordinate);
    }

    void HighlightMatchingRegion(Coord at)
    {
        foreach (var cell in layouts.GetCollectCoords(at, Board.BoardBounds, LayoutType, LayoutConfigType.Regions))
        {
            Board.SetSingleSocketHighlight(cell, true);
        }
    }
}

public sealed class ArrowPowerUpSocketsHighlighter(
    FieldController board, ArrowSocketProvidingDraggableImage targeting, LayoutConfigProvider layouts)
    : BaseClearRegionPowerUpSocketsHighlighter(board, targeting, layouts)
{
    protected override string LayoutType => LayoutConfigProvider.Row;
    protected override bool IsSameRegion(Coord one, Coord other) => one.Y == other.Y;
}

public sealed class CannonPowerUpSocketsHighlighter(
    FieldController board, CannonSocketProvidingDraggableImage targeting, LayoutConfigProvider layouts)
    : BaseClearRegionPowerUpSocketsHighlighter(board, targeting, layouts)
{
    protected override string LayoutType => LayoutConfigProvider.Column;
    protected override bool IsSameRegion(Coord one, Coord other) => one.X == other.X;
}

/// <summary>
/// Highlights all cells that a tile on the targeted free cell would clear, or just that cell if it would clear nothing.
/// </summary>
public sealed class SingleTilePowerUpSocketsHighlighter(
    FieldController board,
    SingleTileSocketProvidingDraggableImage targeting,
    SingleTileDraggableImageEffects imageEffects) : BasePowerUpSocketsHighlighter(board, targeting)
{
    protected override void OnSocketTargeted(Socket? cell)
    {
        imageEffects.Highlighted = false;
        Board.DisableSocketsHighLights();
        TryHighlightMatchingSockets(cell);
    }

    protected override void OnSocketDowned(PointerEvent e, Socket cell)
    {
        if (TryHighlightMatchingSockets(cell)) base.OnSocketDowned(e, cell);
    }

    bool TryHighlightMatchingSockets(Socket? cell)
    {
        if (cell is null || cell.IsOccupied) return false;

        using var _ = Borrow.List<Coord>(out var matching);
        using var __ = Borrow.List<Coord>(out var placed);
        placed.Add(cell.Coordinate);
        Board.CheckFieldMatches(matching, placed, null, null);

        imageEffects.Highlighted = matching.Count > 0;
        if (matching.Count == 0) Board.SetSingleSocketHighlight(cell.Coordinate, true);
        else Board.SetMultipleSocketHighlights(matching, true);
        return true;
    }
}
