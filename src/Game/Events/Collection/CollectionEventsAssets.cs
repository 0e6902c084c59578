namespace Zorvane.Scripts.Managers.CollectionEvents;

/// <summary>How what an event collects looks on a tile, and alone.</summary>
public readonly record struct TileSet(Sprite Tile, Sprite Icon);

/// <summary>The art of the collection events. Events may use more ids than there are pictures: these repeat in turn.</summary>
public sealed class CollectionEventsAssets(IReadOnlyDictionary<TileId, TileSet> tileSets) : Asset
{
    /// <summary>What ships with the game.</summary>
    public static CollectionEventsAssets Create() =>
        new(Look.Tiles.Finds.Index()
            .ToDictionary(static find => new TileId(find.Index + 1), static find => new TileSet(find.Item, find.Item)));

    public bool TryGetTileSet(TileId tileId, out TileSet tileSet) =>
        tileSets.TryGetValue(new(GetLoopableId(tileId.Id, tileSets.Count)), out tileSet);

    public static int GetLoopableId(int id, int count) => count == 0 ? id : (id - 1) % count + 1;
}
