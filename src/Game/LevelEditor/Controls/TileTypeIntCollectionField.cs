using Line = Zorvane.Scripts.LevelEditor.TileTypeIntCollectionItem.TileTypeIntCollectionItemData;

namespace Zorvane.Scripts.LevelEditor;

/// <summary>A list of tiles, each with a number.</summary>
public abstract class TileTypeIntCollectionField : BaseDynamicCollectionField<TileTypeIntCollectionItem>
{
    LevelEditorTilesSelection tileTypeSelector = null!;

    [Inject]
    void Construct(LevelEditorTilesSelection tileTypeSelector) => this.tileTypeSelector = tileTypeSelector;

    protected override void InitCollectionItem(TileTypeIntCollectionItem newItem) =>
        newItem.tileTypeSelector = tileTypeSelector;

    protected void SetData(IEnumerable<Line> lines)
    {
        RemoveAll();
        foreach (var line in lines) CollectionItemsPool.Get().SetData(line);
    }
}

/// <summary>The tiles that the player has to collect, and how many of each.</summary>
public sealed class GoalsCollectionField : TileTypeIntCollectionField
{
    public void SetData(WinConditions conditions) =>
        SetData((conditions.Collect ?? []).Select(static goal => new Line(goal.Key, goal.Value)));
}

/// <summary>The tiles that can appear in new figures, with the weight of each.</summary>
public sealed class TileProbabilitiesCollectionField : TileTypeIntCollectionField
{
    public void SetData(IEnumerable<TileProbability> probabilities) =>
        SetData(probabilities.Select(static tile => new Line(tile.Id, tile.Weight)));
}
