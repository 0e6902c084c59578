using Newtonsoft.Json;

namespace Zorvane.Scripts.Game;

/// <summary>A tile that takes several clears.</summary>
public interface IMultiCollectTileData
{
    int NumberOfClearsLeft { get; }
}

/// <summary>The plain tile.</summary>
public sealed class SimpleTileData() : BaseTileData(TileType.Simple)
{
    /// <summary>Whether the tile shows the icon of the current collection event, and counts towards it when cleared.</summary>
    [JsonProperty("is_collectible")] public bool IsCollectible { get; set; }
}

/// <summary>A gem, whose month follows from its id.</summary>
public sealed class GemTileData() : BaseTileData(TileType.Gem)
{
    /// <summary>Returns the month of a gem. Ids above 12 start again with January.</summary>
    public static int MonthOf(int id) => (id - 1) % 12 + 1;
}

/// <summary>The base of tiles that contain a number of items.</summary>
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

/// <summary>Gives a letter with each clear and stays for the whole game.</summary>
public sealed class LetterBoxTileData() : MultiClearTileData(TileType.LetterBox);

/// <summary>The big tile, which covers two by two cells. Its data is stored in the upper left one.</summary>
public sealed class MultiCollect2X2TileData() : MultiClearTileData(TileType.Big);

public sealed class ToyBlockTileData() : MultiClearTileData(TileType.ToyBlock);

public sealed class BubbleTileData() : BaseTileData(TileType.Bubble, TileLayer.Overlay);

public sealed class BlockerTileData() : BaseTileData(TileType.Blocker)
{
    public override bool IsCollectable => false;
}

/// <summary>Lies on another tile and protects it from the next clear.</summary>
public sealed class IceTileData() : BaseTileData(TileType.Ice, TileLayer.Overlay)
{
    static readonly HashSet<TileType> none = [];
    public override IReadOnlySet<TileType> RequiredTileTypes => TileTypesByLayer.GetValueOrDefault(TileLayer.Base, none);
}
