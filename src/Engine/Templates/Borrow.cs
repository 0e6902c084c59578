namespace Zorvane.Engine;

/// <summary>Lends empty lists and maps for the duration of a <c>using</c> block, to avoid allocations.</summary>
public static class Borrow
{
    public static Lease<List<T>> List<T>(out List<T> list) => Pool<List<T>, T>.Rent(out list);

    public static Lease<Dictionary<K, V>> Map<K, V>(out Dictionary<K, V> map) where K : notnull =>
        Pool<Dictionary<K, V>, KeyValuePair<K, V>>.Rent(out map);

    /// <summary>The unused collections of one type on the current thread.</summary>
    static class Pool<TCollection, T> where TCollection : ICollection<T>, new()
    {
        static readonly Action<TCollection> returnItem = static collection =>
        {
            collection.Clear();
            UnusedCollections.Push(collection);
        };

        [ThreadStatic] static Stack<TCollection>? unusedCollections;

        static Stack<TCollection> UnusedCollections => unusedCollections ??= [];

        public static Lease<TCollection> Rent(out TCollection collection)
        {
            collection = UnusedCollections.TryPop(out var spare) ? spare : new();
            return new(collection, returnItem);
        }
    }
}
