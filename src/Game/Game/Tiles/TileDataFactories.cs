using Newtonsoft.Json.Linq;

namespace Zorvane.Scripts.Game;

/// <summary>Makes a tile for a catalogue id from what a level says of it.</summary>
public interface ITileDataFactory
{
    BaseTileData? CreateTileData(int id, JToken json);
}

/// <summary>Lets a level give some kinds their own numbers; everything else is as the catalogue defines it.</summary>
public sealed class TilesDataFactory(IReadOnlyDictionary<int, ITileDataFactory> factories, ITileDataFactory fallback) : ITileDataFactory
{
    public BaseTileData? CreateTileData(int id, JToken json) =>
        json.HasValues && factories.TryGetValue(id, out var factory) ? factory.CreateTileData(id, json) : fallback.CreateTileData(id, json);
}

/// <summary>Reads the tile from the level; the id always is the catalogue's.</summary>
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
