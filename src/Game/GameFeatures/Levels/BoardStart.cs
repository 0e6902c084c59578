using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Scripts.Managers.ProgressEvents.NewConfig;

/// <summary>How the board of a level begins: as a layout gives it, or with tiles scattered over it.</summary>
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
        /// <summary>The tiles of every cell by their ids.</summary>
        public IEnumerable<IReadOnlyDictionary<int, BaseTileData>> TilesInSockets => board.Select(static cell => cell.Convert());
    }

    JRaw? written;
    LayoutData? layout;

    /// <summary>
    /// A season has hundreds of boards, so each stays a text until it is first looked at. One that cannot be read is empty.
    /// </summary>
    public LayoutData Layout
    {
        get => layout ??= JSON.DeserializeWithExplicitDefaultValue<LayoutData>(written?.ToString(), null) ?? new();
        set => layout = value;
    }

    [JsonProperty("layout")]
    JRaw? Written
    {
        get => layout is null ? written : new(JSON.Serialize(layout));
        set => (written, layout) = (value, null);
    }

    /// <summary>Tiles to scatter in place of the layout, and how many of each.</summary>
    public OrderedDictionary<BaseTileData, int> GenerateTiles { get; } = [];
    /// <summary>Scattered tiles get twins on the other half of the board.</summary>
    public bool Symmetrical { get; set; }
}

/// <summary>What a level puts into one cell: for each tile id what it says of that tile, which may be nothing.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class SocketTiles
{
    /// <summary>Missing in most cells, of which a season has thousands.</summary>
    [JsonExtensionData] Dictionary<string, JToken>? tiles;

    /// <summary>Adds a tile with all that it says of itself.</summary>
    public SocketTiles SetTile(BaseTileData tile)
    {
        (tiles ??= [])[$"{tile.Id}"] = JObject.FromObject(tile);
        return this;
    }

    public void Clear() => tiles = null;

    public bool Has(int id) => tiles?.ContainsKey($"{id}") ?? false;

    /// <summary>The tiles by their ids, ready for a board. Ids that the catalogue lacks are left out.</summary>
    public IReadOnlyDictionary<int, BaseTileData> Convert()
    {
        var converted = new OrderedDictionary<int, BaseTileData>();
        if (tiles is null) return converted;
        foreach (var (name, json) in tiles)
            if (int.TryParse(name, out var id) && TilesConfig.TilesDataFactory.CreateTileData(id, json) is { } tile) converted[id] = tile;
        return converted;
    }
}
