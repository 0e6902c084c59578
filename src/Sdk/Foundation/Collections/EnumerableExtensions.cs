namespace Corvantis;

/// <summary>Iteration and random selection for sequences.</summary>
public static class EnumerableExtensions
{
    public static void ForEach<T>(this IEnumerable<T> sequence, Action<T> action)
    {
        foreach (var element in sequence) action(element);
    }

    /// <param name="action">Receives each element and its zero-based index.</param>
    public static void ForEach<T>(this IEnumerable<T> sequence, Action<T, int> action)
    {
        foreach (var (index, element) in sequence.Index()) action(element, index);
    }

    /// <summary>Returns a random element, each with equal probability. Throws if the sequence is empty.</summary>
    public static T RandomElement<T>(this IEnumerable<T> sequence)
    {
        var list = sequence as IReadOnlyList<T> ?? [.. sequence];
        return list.GetRandomElement(RandomExtensions.Random);
    }
}
