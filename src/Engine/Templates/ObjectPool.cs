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

/// <summary>A pool that reuses the most recently released item first, and discards items beyond its maximum size.</summary>
public sealed class ObjectPool<T>(Func<T> create, Action<T>? onGet = null, Action<T>? onRelease = null, Action<T>? onDestroy = null,
    int capacity = 10, int max = 10000) : IObjectPool<T> where T : class
{
    readonly Stack<T> waiting = new(capacity);
    readonly HashSet<T> inside = new(capacity, ReferenceEqualityComparer.Instance);
    Action<T>? release;

    public int CountInactive => waiting.Count;

    public T Get()
    {
        T? item = null;
        while (waiting.Count > 0 && !item.Alive())
        {
            item = waiting.Pop();
            inside.Remove(item);
        }
        if (!item.Alive()) item = create();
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
        if (inside.Contains(item)) throw new InvalidOperationException($"'{item}' was released to its pool twice");
        onRelease?.Invoke(item);
        if (waiting.Count < max)
        {
            waiting.Push(item);
            inside.Add(item);
        }
        else onDestroy?.Invoke(item);
    }

    public void Clear()
    {
        if (onDestroy is not null)
            foreach (var item in waiting) onDestroy(item);
        waiting.Clear();
        inside.Clear();
    }
}
