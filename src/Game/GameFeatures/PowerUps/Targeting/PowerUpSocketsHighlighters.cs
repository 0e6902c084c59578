namespace Zorvane.Scripts.Game;

/// <summary>
/// Highlights the cells that a power-up would affect, while the player drags it over the board or presses a cell.
/// </summary>
/// <param name="targeting">The dragged power-up, which reports the cell that it is over.</param>
public abstract class BasePowerUpSocketsHighlighter(FieldController board, ISocketTargetingProvider targeting)
{
    /// <summary>The cell that the player pressed last.</summary>
    Socket? pressedSocket;

    protected FieldController Board => board;

    /// <summary>Starts highlighting. Called when the player begins to choose a cell.</summary>
    public void Enable()
    {
        targeting.SocketTargeted += OnSocketTargeted;
        foreach (var cell in board.Sockets)
        {
            cell.OnSocketDowned += OnSocketDowned;
            cell.OnSocketExited += OnSocketExited;
        }
    }

    public void Disable()
    {
        targeting.SocketTargeted -= OnSocketTargeted;
        foreach (var cell in board.Sockets)
        {
            cell.OnSocketDowned -= OnSocketDowned;
            cell.OnSocketExited -= OnSocketExited;
        }
        pressedSocket = null;
        ClearHighlights();
    }

    /// <summary>Highlights the cells that the power-up would affect if the player chose the target.</summary>
    protected abstract void Highlight(Socket target);

    protected virtual void ClearHighlights() => board.DisableSocketsHighLights();

    /// <summary>Called when the player drags the power-up to another cell, or off the board.</summary>
    void OnSocketTargeted(Socket? cell)
    {
        ClearHighlights();
        if (cell is not null) Highlight(cell);
    }

    void OnSocketDowned(PointerEvent e, Socket cell)
    {
        pressedSocket = cell;
        Highlight(cell);
    }

    void OnSocketExited(PointerEvent e, Socket cell)
    {
        // The pointer also leaves cells while it drags the power-up. This must not clear the highlights of its target.
        if (cell == pressedSocket) ClearHighlights();
    }
}

/// <summary>Highlights the region that the power-up would clear.</summary>
public abstract class BaseClearRegionPowerUpSocketsHighlighter(
    FieldController board, ISocketTargetingProvider targeting, LayoutConfigProvider layouts, string layoutType)
    : BasePowerUpSocketsHighlighter(board, targeting)
{
    protected override void Highlight(Socket target)
    {
        var region = layouts.GetCollectCoords(
            target.Coordinate, Board.BoardBounds, layoutType, LayoutConfigType.Regions);
        foreach (var cell in region) Board.SetSingleSocketHighlight(cell, true);
    }
}

public sealed class ArrowPowerUpSocketsHighlighter(
    FieldController board, ArrowSocketProvidingDraggableImage targeting, LayoutConfigProvider layouts)
    : BaseClearRegionPowerUpSocketsHighlighter(board, targeting, layouts, LayoutConfigProvider.Row);

public sealed class CannonPowerUpSocketsHighlighter(
    FieldController board, CannonSocketProvidingDraggableImage targeting, LayoutConfigProvider layouts)
    : BaseClearRegionPowerUpSocketsHighlighter(board, targeting, layouts, LayoutConfigProvider.Column);

/// <summary>
/// Highlights the targeted free cell and all cells that a tile there would clear. If there are any, also highlights the
/// dragged image of the tile.
/// </summary>
public sealed class SingleTilePowerUpSocketsHighlighter(
    FieldController board,
    SingleTileSocketProvidingDraggableImage targeting,
    SingleTileDraggableImageEffects imageEffects) : BasePowerUpSocketsHighlighter(board, targeting)
{
    protected override void Highlight(Socket target)
    {
        if (target.IsOccupied) return;

        using var _ = Borrow.List<Coord>(out var cellsToClear);
        using var __ = Borrow.List<Coord>(out var placed);
        placed.Add(target.Coordinate);
        Board.CheckFieldMatches(cellsToClear, placed, socketDataSorted: null, result: null);

        imageEffects.Highlighted = cellsToClear.Count > 0;
        Board.SetSingleSocketHighlight(target.Coordinate, true);
        Board.SetMultipleSocketHighlights(cellsToClear, true);
    }

    protected override void ClearHighlights()
    {
        base.ClearHighlights();
        imageEffects.Highlighted = false;
    }
}
