using Newtonsoft.Json;

namespace Zorvane.Scripts.Game;

/// <summary>The data of a tile. Each tile type has its own subclass.</summary>
[JsonObject(MemberSerialization.OptIn), JsonConverter(typeof(TileDataConverter))]
public abstract class BaseTileData(TileType type)
{
    /// <summary>The order of properties that are written to JSON before those of the subclasses.</summary>
    const int BeforeSubclass = -2;

    /// <summary>All tile types, by layer.</summary>
    public static readonly IReadOnlyDictionary<TileLayer, HashSet<TileType>> TileTypesByLayer =
        Enum.GetValues<TileType>()
            .GroupBy(LayerOf)
            .ToDictionary(static layer => layer.Key, static layer => layer.ToHashSet());

    /// <summary>
    /// The id in the tile catalogue, which also selects the tile's view. Set by <see cref="TilesConfig.GetTileById"/>.
    /// Ids from 1 to 99 are gems.
    /// </summary>
    [JsonProperty(Order = BeforeSubclass)] public int Id { get; set; }

    [JsonProperty(Order = BeforeSubclass)] public TileType Type => type;

    /// <summary>Whether the tile is still in play. False once clears have used it up.</summary>
    public bool IsAlive { get; set; } = true;

    public TileLayer Layer => LayerOf(type);

    /// <summary>
    /// Whether a clear can collect the tile. A full region is not cleared if none of its base tiles is collectable.
    /// </summary>
    public virtual bool IsCollectable => true;

    /// <summary>
    /// The types of tiles that this tile can lie on in a figure, or null if it does not need a tile below it.
    /// </summary>
    public virtual IReadOnlySet<TileType>? RequiredTileTypes => null;

    static TileLayer LayerOf(TileType type) =>
        type is TileType.Bubble or TileType.Ice ? TileLayer.Overlay : TileLayer.Base;
}
