namespace Zorvane.Scripts.Game;

// Visual effects on cells and tiles. They do not change any data.
public partial class FieldController
{
    /// <summary>The scale to which cells and tiles briefly shrink in the start animation.</summary>
    const float DipScale = 0.8f;
    const float DipSeconds = 0.36f;
    /// <summary>The time from one diagonal of cells to the next in the start animation, in seconds.</summary>
    const float DiagonalDelay = 0.016f;
    /// <summary>Leads to the smallest scale and back.</summary>
    static readonly Curve dipCurve = new(new(0, 0), new(0.35f, 1), new(1, 0));

    public void SetSingleSocketHighlight(Coord position, bool on) => GetSocket(position)?.IsHighlighted = on;

    public void SetMultipleSocketHighlights(List<Coord> positions, bool on)
    {
        foreach (var position in positions) SetSingleSocketHighlight(position, on);
    }

    public void DisableSocketsHighLights()
    {
        foreach (var cell in cells) cell.IsHighlighted = false;
    }

    /// <summary>
    /// Shows or hides a hint on a cell. If the cell has a base tile, the hint appears on its tiles instead.
    /// </summary>
    public void SetSocketHint(Coord position, bool on)
    {
        var cell = GetSocket(position);
        if (cell is null) return;

        cell.SetHint(on && !cell.IsOccupied);
        cell.SetTilesHint(on && cell.IsOccupied);
    }

    public void DisableSocketsHints()
    {
        foreach (var cell in cells) SetSocketHint(cell.Coordinate, on: false);
    }

    /// <summary>Removes the grey tint that tiles get when a game is lost.</summary>
    public void ResetSocketMaterials()
    {
        foreach (var cell in cells) cell.ResetImageMaterials();
    }

    /// <summary>Closes letter boxes that are not needed for any unfinished goal. Other tiles do not change.</summary>
    public void SetTilesGoalReachedUIState(IReadOnlyCollection<int> idsToCollect, bool collectAnim)
    {
        foreach (var cell in cells) cell.SetTileGoalReached(idsToCollect, collectAnim);
    }

    /// <summary>
    /// Lets all cells briefly shrink, one diagonal after the other from the upper left corner, and plays the start
    /// animation of every tile.
    /// </summary>
    public void PlayStartAnimation()
    {
        foreach (var cell in cells)
        {
            var column = cell.Coordinate.X;
            var row = Size.Y - 1 - cell.Coordinate.Y;
            var delay = (column + row) * DiagonalDelay;
            Dip(cell.Rectangle, delay);

            // A tile may cover several cells, but only one of them has its data.
            if (cell.Tile is { } tile && cell.Data.TileData is not null) Dip(tile.Rectangle, delay);
            cell.PlayTilesStartAnimation();
        }
    }

    /// <summary>Briefly shrinks a cell or a tile.</summary>
    static void Dip(Rectangle part, float delay)
    {
        // In the tutorial, tiles may still be growing.
        if (Tweens.IsTweening(part)) return;

        Tweens.Scale(part, DipScale, DipSeconds).Delay(delay).Ease(dipCurve);
    }
}
