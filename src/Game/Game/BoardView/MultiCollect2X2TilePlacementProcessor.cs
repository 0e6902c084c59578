namespace Zorvane.Scripts.Game;

/// <summary>
/// Makes a 2x2 tile cover its own cell and the ones to the right, below, and diagonally below to the right. All four
/// cells are locked and share the same tile view.
/// </summary>
public sealed class MultiCollect2X2TilePlacementProcessor : ITilePlacementProcessor
{
    static readonly Coord[] offsets = [new(0, 0), new(1, 0), new(0, -1), new(1, -1)];

    /// <summary>Returns the cells that a tile covers when it is placed at the given position.</summary>
    public static IEnumerable<Coord> CellsOf(BaseTileData tile, Coord at) =>
        tile.Type == TileType.Big ? offsets.Select(offset => at + offset) : [at];

    public void Process(FieldController fieldController, BaseTile tile, Coord placementCoordinates)
    {
        if (tile.GetData().Type != TileType.Big) return;

        foreach (var offset in offsets)
        {
            var cell = placementCoordinates + offset;
            fieldController.SetSocketPlacementLock(cell, true);
            fieldController.SetSocketTile(cell, tile, setTileDataToSocket: false);
        }
        if (tile is MultiCollect2X2Tile big)
        {
            big.Cells = [.. offsets.Select(offset => fieldController.GetSocket(placementCoordinates + offset)!)];
        }

        tile.Rectangle.SizeDelta = 2 * fieldController.TileSize;
        tile.Rectangle.AnchoredPosition = fieldController.GetTilePosition(placementCoordinates, new(1, 0));
    }
}
