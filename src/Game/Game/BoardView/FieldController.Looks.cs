namespace Zorvane.Scripts.Game;

// What the player is shown of cells and tiles without a change to either.
public partial class FieldController
{
    /// <summary>How a cell shrinks for a moment, each one later than the one before it on the way.</summary>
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

    /// <summary>Points at a cell: at its tile if there is one.</summary>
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

    /// <summary>Takes back the grey of an ended game.</summary>
    public void ResetSocketMaterials()
    {
        foreach (var cell in cells) cell.ResetImageMaterials();
    }

    /// <summary>Marks the tiles that no goal asks for any more.</summary>
    public void SetTilesGoalReachedUIState(IReadOnlyCollection<int> idsToCollect, bool collectAnim)
    {
        foreach (var cell in cells) cell.SetTileGoalReached(idsToCollect, collectAnim);
    }

    /// <summary>A wave runs over the board from its upper left corner, and the tiles appear that have to.</summary>
    public void PlayStartAnimation()
    {
        foreach (var cell in cells)
        {
            var delay = (cell.Coordinate.X + Size.Y - 1 - cell.Coordinate.Y) * WaveDelay;
            Dip(cell.Rectangle);
            if (cell is { Tile: { } tile, Data.TileData: not null }) Dip(tile.Rectangle);   // one over several cells has its model in one
            cell.PlayTilesStartAnimation();

            void Dip(Rectangle part)
            {
                if (!Tweens.IsTweening(part)) Tweens.Scale(part, WaveScale, WaveSeconds).Delay(delay).Ease(wave);   // or it still grows
            }
        }
    }
}
