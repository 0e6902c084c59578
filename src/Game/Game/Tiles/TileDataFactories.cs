using Newtonsoft.Json.Linq;

namespace Zorvane.Scripts.Game;

/// <summary>Creates a tile of a level from its id and its JSON.</summary>
public interface ITileDataFactory
{
    BaseTileData? CreateTileData(int id, JToken json);
}

/// <summary>
/// Uses the factory for the tile's id, if there is one and the level specifies properties for the tile. Otherwise, uses
/// the fallback.
/// </summary>
public sealed class TilesDataFactory(
    IReadOnlyDictionary<int, ITileDataFactory> factories, ITileDataFactory fallback) : ITileDataFactory
{
    public BaseTileData? CreateTileData(int id, JToken json)
    {
        var factory = json.HasValues ? factories.GetValueOrDefault(id, fallback) : fallback;
        return factory.CreateTileData(id, json);
    }
}

/// <summary>Creates a tile by deserializing its JSON and setting its id.</summary>
public abstract class BaseTileDataFactory : ITileDataFactory
{
    protected abstract BaseTileData CreateTIle(JToken json);

    public BaseTileData CreateTileData(int id, JToken json)
    {
        var tile = CreateTIle(json);
        tile.Id = id;
        return tile;
    }
}

public sealed class AppleBushTileDataFactory : BaseTileDataFactory
{
    protected override BaseTileData CreateTIle(JToken json) => json.ToObject<AppleBushTileData>()!;
}

public sealed class MultiCollect2X2TileDataFactory : BaseTileDataFactory
{
    protected override BaseTileData CreateTIle(JToken json) => json.ToObject<MultiCollect2X2TileData>()!;
}
