using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Scripts.Managers.ProgressEvents.NewConfig;

/// <summary>The initial board of a level: a fixed layout, or randomly scattered tiles.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class BoardStart
{
    /// <summary>The cells of the board, row by row from the top left.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    public sealed class LayoutData
    {
        [JsonProperty("board")] SocketTiles[] board = [];

        public LayoutData() { }
        public LayoutData(IEnumerable<SocketTiles> cells) => board = [.. cells];

        public int BoardSize => board.Length;
        public SocketTiles GetSocket(int index) => board[index];
        /// <summary>The tiles of each cell, keyed by tile ID.</summary>
        public IEnumerable<IReadOnlyDictionary<int, BaseTileData>> TilesInSockets =>
            board.Select(static cell => cell.Convert());
    }

    JRaw? layoutJson;
    LayoutData? layout;

    /// <summary>
    /// The fixed layout, or an empty one if the JSON is missing or invalid. Parsed lazily, because a journey has many
    /// levels.
    /// </summary>
    public LayoutData Layout
    {
        get => layout ??= JSON.DeserializeWithExplicitDefaultValue<LayoutData>(layoutJson?.ToString(), null) ?? new();
        set => layout = value;
    }

    [JsonProperty("layout")]
    JRaw? LayoutJson
    {
        get => layout is null ? layoutJson : new(JSON.Serialize(layout));
        set
        {
            layoutJson = value;
            layout = null;
        }
    }

    /// <summary>The tiles to scatter, with the number of each. If there are any, the layout is ignored.</summary>
    public OrderedDictionary<BaseTileData, int> GenerateTiles { get; } = [];
    /// <summary>Whether scattered tiles are mirrored onto the other half of the board.</summary>
    public bool Symmetrical { get; set; }
}

/// <summary>The tiles that a level places in one cell. In JSON, they are keyed by tile ID.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class SocketTiles
{
    /// <summary>Null for empty cells, to save memory.</summary>
    [JsonExtensionData] Dictionary<string, JToken>? tiles;

    /// <summary>Adds a tile with all its properties.</summary>
    public SocketTiles SetTile(BaseTileData tile)
    {
        tiles ??= [];
        tiles[$"{tile.Id}"] = JObject.FromObject(tile);
        return this;
    }

    public void Clear() => tiles = null;

    public bool Has(int id) => tiles?.ContainsKey($"{id}") ?? false;

    /// <summary>Returns the tiles by ID, ready to be placed on a board. Skips unknown IDs.</summary>
    public IReadOnlyDictionary<int, BaseTileData> Convert()
    {
        var converted = new OrderedDictionary<int, BaseTileData>();
        if (tiles is null) return converted;

        foreach (var (name, json) in tiles)
        {
            if (!int.TryParse(name, out var id)) continue;
            if (TilesConfig.TilesDataFactory.CreateTileData(id, json) is { } tile) converted[id] = tile;
        }
        return converted;
    }
}
