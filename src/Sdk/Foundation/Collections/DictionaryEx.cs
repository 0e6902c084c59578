using System.Diagnostics.CodeAnalysis;

namespace Corvantis;

/// <summary>Turns maps of one kind into another.</summary>
public static class DictionaryEx
{
    /// <summary>A copy whose values may be anything; null for null.</summary>
    [return: NotNullIfNotNull(nameof(dictionary))]
    public static Dictionary<string, object?>? ToObjDictionary<T>(this IReadOnlyDictionary<string, T>? dictionary) =>
        dictionary?.ToDictionary(static entry => entry.Key, static entry => (object?)entry.Value);
}
