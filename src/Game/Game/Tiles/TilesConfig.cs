using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Scripts.Configs;

/// <summary>The catalogue of tiles: gems by their number, special tiles from the resource "TilesConfig".</summary>
public static class TilesConfig
{
    const int FirstSpecialId = 100;

    public sealed class Config
    {
        [JsonProperty("tiles_config")] public TilesData? Tiles;
    }

    public sealed class TilesData
    {
        [JsonProperty("tiles")] public List<BaseTileData> Tiles = [];
        /// <summary>By the ids of the tiles.</summary>
        [JsonProperty("validation")] public Dictionary<int, ValidationConfig?> Validation = [];
    }

    /// <summary>Takes the catalogue's tile, whatever the level says of it.</summary>
    public sealed class SimpleTilesDataFactory : ITileDataFactory
    {
        public BaseTileData? CreateTileData(int id, JToken json) => GetTileById(id);
    }

    static TilesData tilesInfo = new();
    static bool initialized;

    static TilesConfig() => Statics.OnReset(static () =>
    {
        tilesInfo = new();
        initialized = false;
    });

    /// <summary>Makes the tiles of level files.</summary>
    public static readonly ITileDataFactory TilesDataFactory = new TilesDataFactory(new Dictionary<int, ITileDataFactory>
    {
        [100] = new AppleBushTileDataFactory(),
        [600] = new MultiCollect2X2TileDataFactory(),
    }, new SimpleTilesDataFactory());

    /// <summary>Reads the resource, once a run.</summary>
    public static void Initialize()
    {
        if (initialized) return;
        initialized = true;
        if (Resources.Text("TilesConfig") is not { } text)
        {
            ZorvaneLogger.LogError("Tiles config is missing!", ZorvaneLogger.Context.Config);
            return;
        }
        tilesInfo = JsonConvert.DeserializeObject<Config>(text)?.Tiles ?? new();
    }

    public static bool IsGem(int tileId) => tileId is > 0 and < FirstSpecialId;

    /// <summary>The catalogue's own record, never to be changed.</summary>
    public static BaseTileData? FindTileDataById(int tileId)
    {
        if (IsGem(tileId)) return new GemTileData { Id = tileId };
        var tile = tilesInfo.Tiles.Find(tile => tile.Id == tileId);
        if (tile is null && tileId >= FirstSpecialId)
            ZorvaneLogger.LogError($"Tile id {tileId} doesn't exist", ZorvaneLogger.Context.Config);
        return tile;
    }

    /// <summary>A copy of the caller's own.</summary>
    public static BaseTileData? GetTileById(int tileId) =>
        FindTileDataById(tileId) is { } tile ? (BaseTileData)JObject.FromObject(tile).ToObject(tile.GetType())! : null;

    /// <summary>Null for tiles that take any value.</summary>
    public static ValidationConfig? FindValidation(int tileId) => tilesInfo.Validation.GetValueOrDefault(tileId);

    public static TileType GetTileTypeById(int tileId) =>
        FindTileDataById(tileId)?.Type ?? throw new NotImplementedException($"Tile id {tileId} has no type");

    /// <summary>Every special tile and, when asked for, the first gems.</summary>
    public static List<int> GetDebugTileIds(int gemTypesCount) =>
        [
            .. tilesInfo.Tiles.Select(static tile => tile.Id).Where(static id => id >= FirstSpecialId),
            .. Enumerable.Range(1, Math.Max(0, gemTypesCount)),
        ];

    /// <summary>Without blocker and ice, which nobody can collect.</summary>
    public static List<int> GetDebugTilesForGoals() => GetDebugTileIds(12).FindAll(static id => id is not (400 or 500));
}
