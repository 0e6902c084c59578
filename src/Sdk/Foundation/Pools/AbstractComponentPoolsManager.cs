namespace Zorvane.Scripts.Utils;

/// <summary>
/// Keeps one pool per template name. Do not rename the items, because their names determine the pools that they return
/// to.
/// </summary>
public abstract class AbstractComponentPoolsManager<TItem, TItemKey>(SceneObject parent) where TItem : Component
{
    readonly Dictionary<string, ComponentObjectsPool<TItem>> objectsPools = [];

    protected SceneObject Parent => parent;

    /// <summary>Returns an item for <paramref name="key"/>, or null if there is none.</summary>
    public abstract TItem? GetItem(TItemKey key);

    public void ReleaseItem(TItem item) => objectsPools[GetItemKey(item)].Release(item);

    protected ComponentObjectsPool<TItem> GetPoolForItem(TItem itemTemplate)
    {
        var key = GetItemKey(itemTemplate);
        if (!objectsPools.TryGetValue(key, out var pool))
        {
            pool = CreatePoolForItem(itemTemplate);
            objectsPools.Add(key, pool);
        }
        return pool;
    }

    protected virtual ComponentObjectsPool<TItem> CreatePoolForItem(TItem itemTemplate) => new(itemTemplate, Parent);

    static string GetItemKey(TItem item) => item.Object.Name.Trim().Replace("(Clone)", "");
}
