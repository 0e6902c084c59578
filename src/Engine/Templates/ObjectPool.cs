namespace Zorvane.Engine;

/// <summary>Keeps released items for reuse.</summary>
public interface IObjectPool<T> where T : class
{
    int CountInactive { get; }
    T Get();
    /// <summary>Gets an item that is released automatically at the end of a <c>using</c> block.</summary>
    Lease<T> Get(out T item);
    void Release(T item);
    /// <summary>Discards all unused items. Items in use are not affected.</summary>
    void Clear();
}

/// <summary>
/// A pool that reuses the most recently released item first, and discards items beyond its maximum size.
/// </summary>
public sealed class ObjectPool<T>(
    Func<T> create,
    Action<T>? onGet = null,
    Action<T>? onRelease = null,
    Action<T>? onDestroy = null,
    int capacity = 10,
    int max = 10000) : IObjectPool<T> where T : class
{
    readonly Stack<T> unusedItems = new(capacity);
    readonly HashSet<T> unusedItemSet = new(capacity, ReferenceEqualityComparer.Instance);
    Action<T>? release;

    public int CountInactive => unusedItems.Count;

    public T Get()
    {
        var item = TakeUnused() ?? create();
        onGet?.Invoke(item);
        return item;
    }

    public Lease<T> Get(out T item)
    {
        item = Get();
        return new(item, release ??= Release);
    }

    public void Release(T item)
    {
        if (unusedItemSet.Contains(item))
        {
            throw new InvalidOperationException($"'{item}' was released to its pool twice");
        }

        onRelease?.Invoke(item);
        if (unusedItems.Count >= max)
        {
            onDestroy?.Invoke(item);
            return;
        }

        unusedItems.Push(item);
        unusedItemSet.Add(item);
    }

    public void Clear()
    {
        if (onDestroy is not null)
        {
            foreach (var item in unusedItems) onDestroy(item);
        }
        unusedItems.Clear();
        unusedItemSet.Clear();
    }

    /// <summary>Takes the most recently released item that is still alive. Returns null if there is none.</summary>
    T? TakeUnused()
    {
        while (unusedItems.TryPop(out var item))
        {
            unusedItemSet.Remove(item);
            if (item.Alive()) return item;
        }
        return null;
    }
}
