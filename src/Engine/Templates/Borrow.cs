namespace Zorvane.Engine;

/// <summary>Lends empty lists and maps for the length of a <c>using</c>.</summary>
public static class Borrow
{
    public static Lent<List<T>> List<T>(out List<T> list)
    {
        list = Spare<List<T>>.Items.TryPop(out var spare) ? spare : [];
        return new(list, Lists<T>.GiveBack);
    }

    public static Lent<Dictionary<K, V>> Map<K, V>(out Dictionary<K, V> map) where K : notnull
    {
        map = Spare<Dictionary<K, V>>.Items.TryPop(out var spare) ? spare : [];
        return new(map, Maps<K, V>.GiveBack);
    }

    static class Spare<T>
    {
        [ThreadStatic] static Stack<T>? items;
        public static Stack<T> Items => items ??= [];
    }

    static class Lists<T>
    {
        public static readonly Action<List<T>> GiveBack = static list =>
        {
            list.Clear();
            Spare<List<T>>.Items.Push(list);
        };
    }

    static class Maps<K, V> where K : notnull
    {
        public static readonly Action<Dictionary<K, V>> GiveBack = static map =>
        {
            map.Clear();
            Spare<Dictionary<K, V>>.Items.Push(map);
        };
    }
}
