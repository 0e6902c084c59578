using System.Diagnostics.CodeAnalysis;

namespace Corvantis;

/// <summary>Conversions between dictionary types.</summary>
public static class DictionaryEx
{
    /// <summary>Returns a copy with values of type object, or null if the dictionary is null.</summary>
    [return: NotNullIfNotNull(nameof(dictionary))]
    public static Dictionary<string, object?>? ToObjDictionary<T>(this IReadOnlyDictionary<string, T>? dictionary) =>
        dictionary?.ToDictionary(static entry => entry.Key, static entry => (object?)entry.Value);
}
