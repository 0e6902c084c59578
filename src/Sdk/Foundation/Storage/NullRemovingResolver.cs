using System.Collections;
using Newtonsoft.Json.Serialization;

namespace Corvantis;

/// <summary>
/// Removes null entries from deserialized lists and dictionaries, so that a damaged entry does not spoil the document.
/// </summary>
sealed class NullRemovingResolver : FastJsonResolver
{
    /// <summary>
    /// Also used for writing. This removes no nulls, but lets reading and writing share the contract of each type.
    /// </summary>
    public static readonly NullRemovingResolver Instance = new();

    protected override JsonDictionaryContract CreateDictionaryContract(Type objectType)
    {
        var contract = base.CreateDictionaryContract(objectType);
        if (ForbidsNull(contract.DictionaryValueType))
        {
            contract.OnDeserializedCallbacks.Add(static (table, _) => Clean((IDictionary)table));
        }
        return contract;
    }

    protected override JsonArrayContract CreateArrayContract(Type objectType)
    {
        var contract = base.CreateArrayContract(objectType);
        var canRemoveNulls = !objectType.IsArray && objectType.IsAssignableTo(typeof(IList));
        if (canRemoveNulls && ForbidsNull(contract.CollectionItemType))
        {
            contract.OnDeserializedCallbacks.Add(static (list, _) => Clean((IList)list));
        }
        return contract;
    }

    /// <summary>
    /// Whether null entries of this type are removed. They are kept for <see cref="object"/> and nullable value types.
    /// </summary>
    static bool ForbidsNull(Type? type) => type is { IsValueType: false } && type != typeof(object);

    static void Clean(IDictionary table)
    {
        object[] keysOfNulls = [.. table.Keys.Cast<object>().Where(key => table[key] is null)];
        foreach (var key in keysOfNulls) table.Remove(key);
    }

    static void Clean(IList list)
    {
        for (var i = list.Count - 1; i >= 0; i--)
        {
            if (list[i] is null) list.RemoveAt(i);
        }
    }
}
