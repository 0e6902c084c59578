using System.Collections;
using Newtonsoft.Json.Serialization;

namespace Corvantis;

/// <summary>Leaves null out of the lists and tables that are read: a damaged entry must not make the whole record useless.</summary>
sealed class NullsLeftOut : DocumentForm
{
    /// <summary>Shared with what writes documents, where it changes nothing: one look at each record is enough for a start.</summary>
    public static readonly NullsLeftOut Instance = new();

    protected override JsonDictionaryContract CreateDictionaryContract(Type objectType)
    {
        var contract = base.CreateDictionaryContract(objectType);
        if (IsRecord(contract.DictionaryValueType)) contract.OnDeserializedCallbacks.Add(static (table, _) => Clean((IDictionary)table));
        return contract;
    }

    protected override JsonArrayContract CreateArrayContract(Type objectType)
    {
        var contract = base.CreateArrayContract(objectType);
        if (IsRecord(contract.CollectionItemType) && !objectType.IsArray && objectType.IsAssignableTo(typeof(IList)))
            contract.OnDeserializedCallbacks.Add(static (list, _) => Clean((IList)list));
        return contract;
    }

    /// <summary>Whether null is a damaged entry in a list or table of this type. Where any value may stand, null is one of them.</summary>
    static bool IsRecord(Type? type) => type is { IsValueType: false } && type != typeof(object);

    static void Clean(IDictionary table)
    {
        foreach (var key in table.Keys.Cast<object>().Where(key => table[key] is null).ToArray()) table.Remove(key);
    }

    static void Clean(IList list)
    {
        for (var i = list.Count - 1; i >= 0; i--)
            if (list[i] is null) list.RemoveAt(i);
    }
}
