namespace Zorvane.Engine;

/// <summary>Lends empty lists and maps for the duration of a <c>using</c> block, to avoid allocations.</summary>
public static class Borrow
{
    public static Lent<List<T>> List<T>(out List<T> list) => Spare<List<T>, T>.Lend(out list);

    public static Lent<Dictionary<K, V>> Map<K, V>(out Dictionary<K, V> map) where K : notnull =>
        Spare<Dictionary<K, V>, KeyValuePair<K, V>>.Lend(out map);

    /// <summary>The collections of one type that are free for reuse on this thread.</summary>
    static class Spare<TCollection, T> where TCollection : ICollection<T>, new()
    {
        static readonly Action<TCollection> giveBack = static collection =>
        {
            collection.Clear();
            Waiting.Push(collection);
        };

        [ThreadStatic] static Stack<TCollection>? waiting;

        static Stack<TCollection> Waiting => waiting ??= [];

        public static Lent<TCollection> Lend(out TCollection collection)
        {
            collection = Waiting.TryPop(out var spare) ? spare : new();
            return new(collection, giveBack);
        }
    }
}
