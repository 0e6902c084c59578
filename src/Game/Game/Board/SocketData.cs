using Newtonsoft.Json;

namespace Zorvane.Scripts.Game;

/// <summary>One cell of a board or a figure: a tile on each layer, and a lock against placing.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class SocketData
{
    readonly BaseTileData?[] tilesData = new BaseTileData?[2];

    [JsonProperty] public BaseTileData? TileData { get; set; }
    [JsonProperty] public BaseTileData? OverlayTileData { get; set; }

    /// <summary>The cell refuses every figure, as under a tile that covers several cells.</summary>
    public bool IsPlacementLocked { get; set; }

    public bool IsEmpty => TileData is null && OverlayTileData is null;

    /// <summary>The tiles by layer.</summary>
    public BaseTileData?[] TilesData
    {
        get
        {
            UpdateTilesData();
            return tilesData;
        }
    }

    public void UpdateTilesData() => (tilesData[0], tilesData[1]) = (TileData, OverlayTileData);

    public void SetTileData(BaseTileData tile)
    {
        switch (tile.Layer)
        {
            case TileLayer.Base: TileData = tile; break;
            case TileLayer.Overlay: OverlayTileData = tile; break;
            default: throw new NotImplementedException();
        }
    }

    /// <summary>Takes over the tiles of another cell.</summary>
    public void JoinSocketData(SocketData other)
    {
        if (other.TileData is { } tile) SetTileData(tile);
        if (other.OverlayTileData is { } overlay) SetTileData(overlay);
    }

    /// <summary>True when no layer would hold two tiles.</summary>
    public bool CanJoin(SocketData other) =>
        (OverlayTileData is null || other.OverlayTileData is null) && (TileData is null || other.TileData is null);

    /// <summary>Leaves nothing but the catalogue's plain tile.</summary>
    public void ResetToBaseTile()
    {
        OverlayTileData = null;
        TileData = TilesConfig.GetTileById(0) ?? new SimpleTileData();
    }

    /// <summary>Removes the tiles; the lock stays.</summary>
    public void Clear() => TileData = OverlayTileData = null;
}
