namespace Zorvane.Scripts.Screens;

/// <summary>Base class for screens that list the awards the player has collected.</summary>
public abstract class CollectionsScreen<TIntent, TCollectionCell, TCollectionItem> : BackwardScreen<TIntent>
    where TCollectionCell : CollectionCell<TCollectionItem>
    where TCollectionItem : CollectionItem
{
    public sealed class CollectionsList : SimpleListView<TCollectionCell, CollectionItem>;

    public TCollectionCell cell = null!;
    /// <summary>The parent of the cells.</summary>
    public Rectangle content = null!;

    protected CollectionsList? list;
    protected IReadOnlyList<TCollectionItem> items = [];
    /// <summary>Whether the collection contains any items.</summary>
    protected bool available;

    public override void OnScreenLoaded()
    {
        base.OnScreenLoaded();
        SetItems();
    }

    /// <summary>Recreates the cells.</summary>
    public virtual void SetItems()
    {
        items = GetItems();
        var limit = GetLimit();
        if (limit > 0) items = [.. items.Take(limit)];

        list = new() { content = content.Object, cellTemplate = cell };
        list.SetItems(items);
        available = list.Cells.Count > 0;
    }

    /// <summary>The maximum number of items to show; 0 for no limit.</summary>
    protected virtual int GetLimit() => 0;
    protected abstract IReadOnlyList<TCollectionItem> GetItems();
}
