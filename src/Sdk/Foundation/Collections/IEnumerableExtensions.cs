using System.Diagnostics.CodeAnalysis;

namespace Zorvane.Scripts.Helpers;

/// <summary>Helpers for sequences and lists.</summary>
public static class IEnumerableExtensions
{
    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] this IEnumerable<T>? sequence) =>
        sequence is null || !sequence.Any();

    /// <summary>
    /// Returns the element at a position from 0 (start) to 1 (end). Each element covers an equal part of this range.
    /// </summary>
    public static T GetElementAtNormalizedIndex<T>(this IReadOnlyList<T> list, float normalizedValue)
    {
        if (list.Count == 0) throw new InvalidOperationException("Cannot pick an element from an empty list");

        var index = (int)(Math.Clamp(normalizedValue, 0, 1) * list.Count);
        return list[Math.Min(index, list.Count - 1)];
    }
}
