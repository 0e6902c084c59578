using Newtonsoft.Json.Linq;

namespace Zorvane.Scripts.Game;

/// <summary>Creates a tile from its id in the tile catalogue, and from its JSON in a level file.</summary>
public interface ITileDataFactory
{
    BaseTileData? CreateTileData(int id, JToken json);
}

/// <summary>Lets levels override the properties of some tiles. All others are created as defined in the tile catalogue.</summary>
public sealed class TilesDataFactory(IReadOnlyDictionary<int, ITileDataFactory> factories, ITileDataFactory fallback) : ITileDataFactory
{
    public BaseTileData? CreateTileData(int id, JToken json) =>
        json.HasValues && factories.TryGetValue(id, out var factory) ? factory.CreateTileData(id, json) : fallback.CreateTileData(id, json);
}

/// <summary>Creates a tile by deserializing the level's JSON and setting the tile's id.</summary>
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
