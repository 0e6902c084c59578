using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Corvantis;

/// <summary>
/// Tells how documents are read and written, as the library does by itself. But it does not look through the hundred methods of each kind of
/// list and table for those that want to be called: there are none.
/// </summary>
public class DocumentForm : DefaultContractResolver
{
    /// <summary>Makes it the usual one.</summary>
    public static void Use()
    {
        var form = new DocumentForm();
        JsonConvert.DefaultSettings = () => new() { ContractResolver = form };
    }

    protected override JsonDictionaryContract CreateDictionaryContract(Type objectType) =>
        IsOf(objectType, typeof(Dictionary<,>))
            ? new(objectType) { DefaultCreator = () => Activator.CreateInstance(objectType)!, DictionaryKeyResolver = ResolveDictionaryKey }
            : base.CreateDictionaryContract(objectType);

    protected override JsonArrayContract CreateArrayContract(Type objectType) =>
        objectType.IsSZArray ? new(objectType)
        : IsOf(objectType, typeof(List<>)) ? new(objectType) { DefaultCreator = () => Activator.CreateInstance(objectType)! }
        : base.CreateArrayContract(objectType);

    static bool IsOf(Type type, Type kind) => type.IsGenericType && type.GetGenericTypeDefinition() == kind;
}
