namespace Corvantis;

/// <summary>Walks through sequences, and picks from them.</summary>
public static class EnumerableExtensions
{
    public static void ForEach<T>(this IEnumerable<T> sequence, Action<T> action)
    {
        foreach (var element in sequence) action(element);
    }

    /// <param name="action">Gets the place of each element, too, counted from 0.</param>
    public static void ForEach<T>(this IEnumerable<T> sequence, Action<T, int> action)
    {
        foreach (var (index, element) in sequence.Index()) action(element, index);
    }

    /// <summary>Each has the same chance. There must be one.</summary>
    public static T RandomElement<T>(this IEnumerable<T> sequence) =>
        (sequence as IReadOnlyList<T> ?? [.. sequence]).GetRandomElement(RandomExtensions.Random);
}
