using System.Collections.Concurrent;

namespace Zorvane.Balance;

/// <summary>A position that a figure can take on the board.</summary>
/// <param name="Cells">The cells that get a tile.</param>
/// <param name="Overlays">The cells that get an overlay.</param>
/// <param name="Regions">A bit mask of the regions in which the figure places tiles.</param>
/// <param name="Corner">The cell at the lower left corner of the figure's bounding box.</param>
readonly record struct Place(UInt128 Cells, UInt128 Overlays, uint Regions, int Corner);

/// <summary>A figure and all places where it fits on an empty board.</summary>
sealed class Piece
{
    static readonly ConcurrentDictionary<(UInt128 Cells, UInt128 Overlays), Place[]> placesOfShapes = [];

    /// <param name="getGoalNumber">Maps a tile ID to the number of its goal, starting from 1, or 0 for none.</param>
    public Piece(FigureItem figure, Func<int, int> getGoalNumber)
    {
        using var _ = Borrow.List<SocketData>(out var tiles);
        figure.LoadSocketsDataOrderedByRotation(tiles);

        var cells = UInt128.Zero;
        var overlays = UInt128.Zero;
        List<(BaseTileData, int, int)> specialTiles = [];
        foreach (var (i, coord) in figure.AsCoordsWithRotation()!.Index())
        {
            var cell = Grid.IndexOf(coord);
            if (tiles[i].TileData is { } tile)
            {
                cells |= UInt128.One << cell;
                if (tile.Type != TileType.Simple) specialTiles.Add((tile, cell, getGoalNumber(tile.Id)));
            }
            if (tiles[i].OverlayTileData is { } overlay)
            {
                overlays |= UInt128.One << cell;
                specialTiles.Add((overlay, cell, getGoalNumber(overlay.Id)));
            }
        }

        Size = tiles.Count;
        SpecialTiles = [.. specialTiles];
        Places = placesOfShapes.GetOrAdd(
            (cells, overlays), static shape => [.. FindPlaces(shape.Cells, shape.Overlays)]);
    }

    public int Size { get; }
    public Place[] Places { get; }

    /// <summary>
    /// The figure's special tiles, each with its goal and its cell when the figure is in the lower left corner.
    /// </summary>
    public (BaseTileData Tile, int Cell, int Goal)[] SpecialTiles { get; }

    public bool Fits(in BoardState board)
    {
        foreach (ref readonly var place in Places.AsSpan())
        {
            if (board.CanPlace(place)) return true;
        }
        return false;
    }

    static IEnumerable<Place> FindPlaces(UInt128 cells, UInt128 overlays)
    {
        var all = cells | overlays;
        var width = 1;
        var height = 1;
        for (var cell = 0; cell < Grid.CellCount; cell++)
        {
            if (!Grid.Contains(all, cell)) continue;

            width = Math.Max(width, cell % Grid.Side + 1);
            height = cell / Grid.Side + 1;
        }

        for (var y = 0; y <= Grid.Side - height; y++)
        {
            for (var x = 0; x <= Grid.Side - width; x++)
            {
                var corner = y * Grid.Side + x;
                yield return new(cells << corner, overlays << corner, Grid.GetRegions(cells << corner), corner);
            }
        }
    }
}
