namespace Zorvane.Scripts.Utils;

/// <summary>Reuses instances of one template instead of creating and destroying them.</summary>
public class ComponentObjectsPool<TItem> : IObjectPool<TItem> where TItem : Component
{
    public const int DefaultCapacity = 10;
    public const int DefaultMaxSize = 20;

    readonly TItem template;
    readonly ObjectPool<TItem> objectsPool;

    /// <param name="parent">The parent object of new and unused items.</param>
    /// <param name="maxSize">The maximum number of unused items; further released items are destroyed.</param>
    public ComponentObjectsPool(
        TItem template, SceneObject parent, int capacity = DefaultCapacity, int maxSize = DefaultMaxSize)
    {
        this.template = template;
        Parent = parent;
        objectsPool = new(CreateItem, ActivateItem, DeactivateItem, DestroyItem, capacity, maxSize);
    }

    protected SceneObject Parent { get; }

    public int CountInactive => objectsPool.CountInactive;

    public TItem Get() => objectsPool.Get();
    public Lease<TItem> Get(out TItem item) => objectsPool.Get(out item);
    public void Release(TItem item) => objectsPool.Release(item);
    public void Clear() => objectsPool.Clear();

    protected virtual TItem CreateItem() => template.Instantiate(Parent);

    protected virtual void ActivateItem(TItem item) => item.Object.SetActive(true);

    protected virtual void DeactivateItem(TItem item)
    {
        item.Object.SetActive(false);
        item.Object.SetParent(Parent);
    }

    static void DestroyItem(TItem item) => item.Object.Destroy();
}
