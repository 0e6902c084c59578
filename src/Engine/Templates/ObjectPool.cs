namespace Zorvane.Engine;

/// <summary>Keeps released items for the next use.</summary>
public interface IObjectPool<T> where T : class
{
    int CountInactive { get; }
    T Get();
    /// <summary>Lends an item for the length of a <c>using</c>.</summary>
    Lent<T> Get(out T item);
    void Release(T item);
    /// <summary>Destroys the waiting items; those in use stay.</summary>
    void Clear();
}

/// <summary>A pool that hands out the item released last and destroys what exceeds its maximum.</summary>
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

    public Lent<T> Get(out T item)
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
