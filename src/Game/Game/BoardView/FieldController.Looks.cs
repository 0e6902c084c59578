namespace Zorvane.Scripts.Game;

// What the player is shown of cells and tiles without a change to either.
public partial class FieldController
{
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

    /// <summary>Every tile appears.</summary>
    public void PlayStartAnimation()
    {
        foreach (var cell in cells) cell.PlayTilesStartAnimation();
    }
}
