namespace Zorvane.Scripts.Managers.CollectionEvents;

/// <summary>The sprites of a collectible item: one for tiles, and one for showing the item on its own.</summary>
public readonly record struct TileSet(Sprite Tile, Sprite Icon);

/// <summary>The template of a plant.</summary>
/// <param name="Template">The name of the template.</param>
public readonly record struct PlantSet(string Template)
{
    /// <summary>The template object, which contains all stages of the plant.</summary>
    public SceneObject ProgressTemplate => Templates.Find(Template)!;
}

/// <summary>The assets for collection events. IDs past the last asset wrap around to the first.</summary>
public sealed class CollectionEventsAssets(
    IReadOnlyDictionary<TileId, TileSet> tileSets,
    IReadOnlyDictionary<PlantId, PlantSet> plantSets) : Asset
{
    /// <summary>Creates the assets shipped with the game.</summary>
    public static CollectionEventsAssets Create()
    {
        Dictionary<TileId, TileSet> tiles = [];
        foreach (var (index, sprite) in Look.Tiles.CollectionEventItems.Index())
        {
            tiles.Add(new(index + 1), new(Tile: sprite, Icon: sprite));
        }

        Dictionary<PlantId, PlantSet> plants = [];
        foreach (var (index, kind) in PlantKinds.All.Index()) plants.Add(new(index + 1), new(kind.Name));

        return new(tiles, plants);
    }

    /// <summary>Registers the templates used by <see cref="Create"/>.</summary>
    public static void RegisterTemplates()
    {
        foreach (var kind in PlantKinds.All)
        {
            Templates.Register<PlantProgressView>(kind.Name, () => PlantProgressView.Build(kind));
        }
    }

    public int PlantCount => plantSets.Count;

    public bool TryGetTileSet(TileId tileId, out TileSet tileSet) =>
        tileSets.TryGetValue(new(GetLoopableId(tileId.Id, tileSets.Count)), out tileSet);

    public bool TryGetPlantSet(PlantId plantId, out PlantSet plantSet) =>
        plantSets.TryGetValue(new(GetLoopableId(plantId.Id, plantSets.Count)), out plantSet);

    public static int GetLoopableId(int id, int count) => count == 0 ? id : (id - 1) % count + 1;
}
