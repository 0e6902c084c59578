namespace Zorvane.Scripts.Utils;

/// <summary>One pool for each template, known by the name of its object: items are given back under the name they came with.</summary>
public abstract class AbstractComponentPoolsManager<TItem, TItemKey>(SceneObject parent) where TItem : Component
{
    readonly Dictionary<string, ComponentObjectsPool<TItem>> objectsPools = [];

    protected SceneObject Parent => parent;

    /// <summary>An item that shows what the key stands for.</summary>
    public abstract TItem? GetItem(TItemKey key);

    public void ReleaseItem(TItem item) => objectsPools[GetItemKey(item)].Release(item);

    protected ComponentObjectsPool<TItem> GetPoolForItem(TItem itemTemplate)
    {
        var key = GetItemKey(itemTemplate);
        if (!objectsPools.TryGetValue(key, out var pool)) objectsPools.Add(key, pool = CreatePoolForItem(itemTemplate));
        return pool;
    }

    protected virtual ComponentObjectsPool<TItem> CreatePoolForItem(TItem itemTemplate) => new(itemTemplate, Parent);

    static string GetItemKey(TItem item) => item.Object.Name.Trim().Replace("(Clone)", "");
}
