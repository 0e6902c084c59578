namespace Zorvane.Scripts.Screens;

/// <summary>A screen that shows what the player has collected, a cell for each item.</summary>
public abstract class CollectionsScreen<TIntent, TCollectionCell, TCollectionItem> : BackwardScreen<TIntent>
    where TCollectionCell : CollectionCell<TCollectionItem> where TCollectionItem : CollectionItem
{
    public sealed class CollectionsList : SimpleListView<TCollectionCell, CollectionItem>;

    public TCollectionCell cell = null!;
    /// <summary>Holds the cells.</summary>
    public Rectangle content = null!;

    protected CollectionsList? list;
    protected IReadOnlyList<TCollectionItem> items = [];
    /// <summary>There is anything to see.</summary>
    protected bool available;

    public override void OnScreenLoaded()
    {
        base.OnScreenLoaded();
        SetItems();
    }

    /// <summary>Makes the cells anew.</summary>
    public virtual void SetItems()
    {
        items = GetItems();
        if (GetLimit() is > 0 and var limit) items = [.. items.Take(limit)];
        list = new() { content = content.Object, cellTemplate = cell };
        list.SetItems(items);
        available = list.Cells.Count > 0;
    }

    /// <summary>How many items are shown at most; 0 for all.</summary>
    protected virtual int GetLimit() => 0;
    protected abstract IReadOnlyList<TCollectionItem> GetItems();
}
