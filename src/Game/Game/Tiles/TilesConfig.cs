using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Scripts.Configs;

/// <summary>
/// The tile catalogue. All tiles except gems are loaded from the resource "TilesConfig"; gems are created from their
/// id.
/// </summary>
public static class TilesConfig
{
    const int FirstSpecialId = 100;
    const int AppleBushId = 100;
    const int BlockerId = 400;
    const int IceId = 500;
    const int BigTileId = 600;

    public sealed class Config
    {
        [JsonProperty("tiles_config")] public TilesData? Tiles;
    }

    public sealed class TilesData
    {
        [JsonProperty("tiles")] public List<BaseTileData> Tiles = [];
        /// <summary>The rules for editing tiles, by tile id.</summary>
        [JsonProperty("validation")] public Dictionary<int, ValidationConfig?> Validation = [];
    }

    /// <summary>Creates tiles as defined in the catalogue, and ignores their JSON.</summary>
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

    /// <summary>
    /// Creates tiles from the JSON of levels. Levels can set values such as "clears" only for tiles that have a factory
    /// here. All other tiles are created as defined in the catalogue.
    /// </summary>
    public static readonly ITileDataFactory TilesDataFactory = new TilesDataFactory(
        factories: new Dictionary<int, ITileDataFactory>
        {
            [AppleBushId] = new AppleBushTileDataFactory(),
            [BigTileId] = new MultiCollect2X2TileDataFactory(),
        },
        fallback: new SimpleTilesDataFactory());

    /// <summary>Loads the catalogue when called for the first time.</summary>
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

    /// <summary>
    /// Returns a tile from the catalogue, or null if there is none. Do not modify it: the instance may be shared.
    /// </summary>
    public static BaseTileData? FindTileDataById(int tileId)
    {
        if (IsGem(tileId)) return new GemTileData { Id = tileId };

        var tile = tilesInfo.Tiles.Find(tile => tile.Id == tileId);
        if (tile is null && tileId >= FirstSpecialId)
        {
            ZorvaneLogger.LogError($"Tile id {tileId} doesn't exist", ZorvaneLogger.Context.Config);
        }
        return tile;
    }

    /// <summary>
    /// Returns a copy of a tile from the catalogue, or null if there is none. The copy can be modified and shown on a
    /// board.
    /// </summary>
    public static BaseTileData? GetTileById(int tileId)
    {
        var tile = FindTileDataById(tileId);
        if (tile is null) return null;
        return (BaseTileData)JObject.FromObject(tile).ToObject(tile.GetType())!;
    }

    /// <summary>Returns the rules for editing a tile, or null if all values are allowed.</summary>
    public static ValidationConfig? FindValidation(int tileId) => tilesInfo.Validation.GetValueOrDefault(tileId);

    public static TileType GetTileTypeById(int tileId) =>
        FindTileDataById(tileId)?.Type
        ?? throw new NotImplementedException($"Tile id {tileId} is not in the catalogue");

    /// <summary>
    /// Returns the ids of all special tiles, and of the given number of gems, for the level editor and debug tools.
    /// </summary>
    public static List<int> GetDebugTileIds(int gemTypesCount) =>
    [
        .. tilesInfo.Tiles.Select(static tile => tile.Id).Where(static id => id >= FirstSpecialId),
        .. Enumerable.Range(1, Math.Max(0, gemTypesCount)),
    ];

    /// <summary>
    /// Returns the ids of the special tiles and gems that can be goals, which are all except blockers and ice.
    /// </summary>
    public static List<int> GetDebugTilesForGoals() =>
        GetDebugTileIds(gemTypesCount: 12).FindAll(static id => id is not (BlockerId or IceId));
}
