namespace Zorvane.Scripts.Managers.CollectionEvents;

/// <summary>How what an event collects looks on a tile, and alone.</summary>
public readonly record struct TileSet(Sprite Tile, Sprite Icon);

/// <summary>How what grows with an event looks.</summary>
/// <param name="Template">Its name.</param>
public readonly record struct PlantSet(string Template)
{
    /// <summary>The plant with all its stages.</summary>
    public SceneObject ProgressTemplate => Templates.Find(Template)!;
}

/// <summary>The art of the collection events. Events may use more ids than there are pictures: these repeat in turn.</summary>
public sealed class CollectionEventsAssets(
    IReadOnlyDictionary<TileId, TileSet> tileSets, IReadOnlyDictionary<PlantId, PlantSet> plantSets) : Asset
{
    /// <summary>What ships with the game.</summary>
    public static CollectionEventsAssets Create() => new(
        Look.Tiles.Finds.Index().ToDictionary(static find => new TileId(find.Index + 1), static find => new TileSet(find.Item, find.Item)),
        PlantKinds.All.Index().ToDictionary(static kind => new PlantId(kind.Index + 1), static kind => new PlantSet(kind.Item.Name)));

    /// <summary>The templates that <see cref="Create"/> names.</summary>
    public static void RegisterTemplates()
    {
        foreach (var kind in PlantKinds.All) Templates.Register<PlantProgressView>(kind.Name, () => PlantProgressView.Build(kind));
    }

    public bool TryGetTileSet(TileId tileId, out TileSet tileSet) =>
        tileSets.TryGetValue(new(GetLoopableId(tileId.Id, tileSets.Count)), out tileSet);

    public bool TryGetPlantSet(PlantId plantId, out PlantSet plantSet) =>
        plantSets.TryGetValue(new(GetLoopableId(plantId.Id, plantSets.Count)), out plantSet);

    public static int GetLoopableId(int id, int count) => count == 0 ? id : (id - 1) % count + 1;
}
