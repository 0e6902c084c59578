using Newtonsoft.Json;

namespace Zorvane.Scripts.Game;

/// <summary>A tile that can be cleared several times.</summary>
public interface IMultiCollectTileData
{
    int NumberOfClearsLeft { get; }
}

/// <summary>A plain tile.</summary>
public sealed class SimpleTileData() : BaseTileData(TileType.Simple)
{
    /// <summary>
    /// Whether the tile shows the icon of the current collection event, and counts towards it when cleared.
    /// </summary>
    [JsonProperty("is_collectible")] public bool IsCollectible { get; set; }
}

/// <summary>A gem. Its month is derived from its id.</summary>
public sealed class GemTileData() : BaseTileData(TileType.Gem)
{
    /// <summary>Returns the month of a gem. Ids above 12 wrap around to January.</summary>
    public static int MonthOf(int id) => (id - 1) % 12 + 1;
}

/// <summary>The base class for tiles that contain several items.</summary>
public abstract class MultiClearTileData(TileType type) : BaseTileData(type), IMultiCollectTileData
{
    [JsonProperty("clears")] public virtual int ClearsLeft { get; set; }
    public int NumberOfClearsLeft => ClearsLeft;
}

public sealed class AppleBushTileData() : MultiClearTileData(TileType.AppleBush)
{
    [EditableProperty(nameof(AppleBushValidationConfig.ValidateClears))]
    public override int ClearsLeft { get; set; }
}

/// <summary>A tile that releases letters until no more are needed. It is never used up.</summary>
public sealed class LetterBoxTileData() : MultiClearTileData(TileType.LetterBox);

/// <summary>A tile that covers 2x2 cells. Its data is stored in the upper left cell.</summary>
public sealed class MultiCollect2X2TileData() : MultiClearTileData(TileType.Big);

public sealed class ToyBlockTileData() : MultiClearTileData(TileType.ToyBlock);

public sealed class BubbleTileData() : BaseTileData(TileType.Bubble);

public sealed class BlockerTileData() : BaseTileData(TileType.Blocker)
{
    public override bool IsCollectable => false;
}

/// <summary>An overlay that protects the tile below it from the next clear.</summary>
public sealed class IceTileData() : BaseTileData(TileType.Ice)
{
    public override IReadOnlySet<TileType> RequiredTileTypes => TileTypesByLayer[TileLayer.Base];
}
