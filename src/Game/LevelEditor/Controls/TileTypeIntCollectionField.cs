using Line = Zorvane.Scripts.LevelEditor.TileTypeIntCollectionItem.TileTypeIntCollectionItemData;

namespace Zorvane.Scripts.LevelEditor;

/// <summary>A list of tiles, each with a number.</summary>
public abstract class TileTypeIntCollectionField : BaseDynamicCollectionField<TileTypeIntCollectionItem>
{
    LevelEditorTilesSelection tileTypeSelector = null!;

    [Inject]
    void Construct(LevelEditorTilesSelection tileTypeSelector) => this.tileTypeSelector = tileTypeSelector;

    /// <summary>The tiles that make sense in the list.</summary>
    protected abstract IEnumerable<int> FittingTiles { get; }

    protected override void InitCollectionItem(TileTypeIntCollectionItem newItem) =>
        (newItem.tileTypeSelector, newItem.chooseFirstTile) = (tileTypeSelector, ChooseFirstTile);

    /// <summary>The one that is laid on the board just now, or else the first that is not in the list yet.</summary>
    int ChooseFirstTile()
    {
        int[] free = [.. FittingTiles.Order().Except(Items.Select(static item => item.TileId))];
        return Array.Find(free, tile => tile == tileTypeSelector.SelectedTileId) is > 0 and var laid ? laid : free.FirstOrDefault();
    }

    protected void SetData(IEnumerable<Line> lines)
    {
        RemoveAll();
        foreach (var line in lines) CollectionItemsPool.Get().SetData(line);
    }
}

/// <summary>How many tiles of which kind the player is to collect.</summary>
public sealed class GoalsCollectionField : TileTypeIntCollectionField
{
    protected override IEnumerable<int> FittingTiles => TilesConfig.GetDebugTilesForGoals();

    public void SetData(WinConditions conditions) =>
        SetData((conditions.Collect ?? []).Select(static goal => new Line(goal.Key, goal.Value)));
}

/// <summary>Which tiles new figures can carry, and with what weight each.</summary>
public sealed class TileProbabilitiesCollectionField : TileTypeIntCollectionField
{
    /// <summary>A big tile is larger than a cell of a figure.</summary>
    protected override IEnumerable<int> FittingTiles =>
        TilesConfig.GetDebugTileIds(LevelEditorTilesSelection.GemKinds).Where(static id => TilesConfig.GetTileTypeById(id) != TileType.Big);

    public void SetData(IEnumerable<TileProbability> probabilities) =>
        SetData(probabilities.Select(static tile => new Line(tile.Id, tile.Weight)));
}
