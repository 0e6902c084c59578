namespace Zorvane.Scripts.Game;

// Visual effects on cells and tiles. They do not change any data.
public partial class FieldController
{
    /// <summary>The wave of the start animation, in which the cells briefly shrink, one diagonal after the other.</summary>
    const float WaveScale = 0.8f, WaveSeconds = 0.36f, WaveDelay = 0.016f;
    static readonly Curve wave = new(new(0, 0), new(0.35f, 1), new(1, 0));

    public void SetSingleSocketHighlight(Coord position, bool on)
    {
        if (GetSocket(position) is { } cell) cell.IsHighlighted = on;
    }

    public void SetMultipleSocketHighlights(List<Coord> positions, bool on)
    {
        foreach (var position in positions) SetSingleSocketHighlight(position, on);
    }

    public void DisableSocketsHighLights()
    {
        foreach (var cell in cells) cell.IsHighlighted = false;
    }

    /// <summary>Shows or hides a hint on a cell. If the cell has a base tile, the hint appears on its tiles instead.</summary>
    public void SetSocketHint(Coord position, bool on)
    {
        if (GetSocket(position) is not { } cell) return;
        cell.SetHint(on && !cell.IsOccupied);
        cell.SetTilesHint(on && cell.IsOccupied);
    }

    public void DisableSocketsHints()
    {
        foreach (var cell in cells) SetSocketHint(cell.Coordinate, false);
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

    /// <summary>Sends a wave across the board from its upper left corner, and plays the start animation of every tile.</summary>
    public void PlayStartAnimation()
    {
        foreach (var cell in cells)
        {
            var delay = (cell.Coordinate.X + Size.Y - 1 - cell.Coordinate.Y) * WaveDelay;
            Dip(cell.Rectangle);
            if (cell is { Tile: { } tile, Data.TileData: not null }) Dip(tile.Rectangle);   // once per tile: only one cell has its data
            cell.PlayTilesStartAnimation();

            void Dip(Rectangle part)
            {
                // In the tutorial, tiles may still be growing.
                if (!Tweens.IsTweening(part)) Tweens.Scale(part, WaveScale, WaveSeconds).Delay(delay).Ease(wave);
            }
        }
    }
}
