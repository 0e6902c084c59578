using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Zorvane.Scripts.Game;

/// <summary>One tile: what it is, where it lies, and whether clears have used it up.</summary>
[JsonObject(MemberSerialization.OptIn), JsonConverter(typeof(TileDataConverter))]
public abstract class BaseTileData(TileType type, TileLayer layer = TileLayer.Base)
{
    /// <summary>The tile types read since the start of the program, by layer.</summary>
    public static readonly Dictionary<TileLayer, HashSet<TileType>> TileTypesByLayer = [];

    /// <summary>The id in the tile catalogue; 1 to 99 are gems.</summary>
    [JsonProperty(Order = -2)] public int Id { get; set; }

    [JsonProperty(Order = -2)] public TileType Type => type;

    /// <summary>False once the last clear that the tile can take was applied.</summary>
    public bool IsAlive { get; set; } = true;

    public TileLayer Layer => layer;

    /// <summary>A region of tiles that cannot be collected never clears.</summary>
    public virtual bool IsCollectable => true;

    /// <summary>The types that must lie under this tile; null when it asks for nothing.</summary>
    public virtual IReadOnlySet<TileType>? RequiredTileTypes => null;

    [OnDeserialized]
    void OnDeserialized(StreamingContext context)
    {
        if (!TileTypesByLayer.TryGetValue(layer, out var types)) TileTypesByLayer.Add(layer, types = []);
        types.Add(type);
    }
}
