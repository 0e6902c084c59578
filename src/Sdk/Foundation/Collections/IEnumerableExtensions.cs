using System.Diagnostics.CodeAnalysis;

namespace Zorvane.Scripts.Helpers;

/// <summary>Asks sequences that may be missing or empty.</summary>
public static class IEnumerableExtensions
{
    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] this IEnumerable<T>? sequence) => sequence is null || !sequence.Any();

    /// <summary>The element at a place between the beginning (0) and the end (1); each has an equal share of the way.</summary>
    public static T GetElementAtNormalizedIndex<T>(this IReadOnlyList<T> list, float normalizedValue)
    {
        if (list.Count == 0) throw new InvalidOperationException("An empty list has no element to pick");
        return list[Math.Min((int)(Math.Clamp(normalizedValue, 0, 1) * list.Count), list.Count - 1)];
    }
}
