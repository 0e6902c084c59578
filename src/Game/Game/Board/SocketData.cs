using Newtonsoft.Json;

namespace Zorvane.Scripts.Game;

/// <summary>The data of a cell: up to one tile per layer, and a lock that prevents placement.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class SocketData
{
    readonly BaseTileData?[] tilesData = new BaseTileData?[2];

    [JsonProperty] public BaseTileData? TileData { get; set; }
    [JsonProperty] public BaseTileData? OverlayTileData { get; set; }

    /// <summary>
    /// Whether the cell is locked against placement, for example because a tile that spans several cells covers it.
    /// </summary>
    public bool IsPlacementLocked { get; set; }

    public bool IsEmpty => TileData is null && OverlayTileData is null;

    /// <summary>The tiles, indexed by layer.</summary>
    public BaseTileData?[] TilesData
    {
        get
        {
            UpdateTilesData();
            return tilesData;
        }
    }

    public void UpdateTilesData()
    {
        tilesData[0] = TileData;
        tilesData[1] = OverlayTileData;
    }

    public void SetTileData(BaseTileData tile)
    {
        if (tile.Layer == TileLayer.Base) TileData = tile;
        else if (tile.Layer == TileLayer.Overlay) OverlayTileData = tile;
        else throw new NotImplementedException();
    }

    /// <summary>Adds the tiles of another cell, replacing existing tiles on the same layers.</summary>
    public void JoinSocketData(SocketData other)
    {
        if (other.TileData is { } tile) SetTileData(tile);
        if (other.OverlayTileData is { } overlay) SetTileData(overlay);
    }

    /// <summary>
    /// Returns whether the tiles of both cells fit into a single cell, with at most one tile per layer.
    /// </summary>
    public bool CanJoin(SocketData other)
    {
        var fitsOnBase = TileData is null || other.TileData is null;
        var fitsOnOverlay = OverlayTileData is null || other.OverlayTileData is null;
        return fitsOnBase && fitsOnOverlay;
    }

    /// <summary>Replaces all tiles with a single plain tile.</summary>
    public void ResetToBaseTile()
    {
        OverlayTileData = null;
        TileData = TilesConfig.GetTileById(0) ?? new SimpleTileData();
    }

    /// <summary>Removes the tiles but keeps the placement lock.</summary>
    public void Clear()
    {
        TileData = null;
        OverlayTileData = null;
    }
}
