using System.Collections.Concurrent;
using System.ComponentModel;
using System.Reflection;
using System.Runtime.Serialization;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Corvantis;

/// <summary>The serialization attributes of a type or member.</summary>
sealed class JsonMetadata
{
    /// <summary>The values of a <see cref="JsonPropertyAttribute"/>; null where not specified.</summary>
    public sealed record PropertyArgs(
        string? Name, int? Order = null, Required? Required = null, NullValueHandling? NullValueHandling = null);

    /// <summary>The values of a <see cref="JsonObjectAttribute"/>.</summary>
    public sealed record ObjectArgs(
        MemberSerialization MemberSerialization,
        NamingStrategy? Naming = null,
        NullValueHandling? NullValueHandling = null);

    /// <summary>
    /// Attributes that are left to the JSON library, with two exceptions: <see cref="JsonPropertyAttribute"/> is
    /// supported on members, and <see cref="JsonConverterAttribute"/> on types.
    /// </summary>
    static readonly HashSet<Type> unsupportedAttributes =
    [
        typeof(JsonPropertyAttribute),
        typeof(JsonConverterAttribute),
        typeof(JsonRequiredAttribute),
        typeof(JsonArrayAttribute),
        typeof(JsonDictionaryAttribute),
        typeof(DefaultValueAttribute),
        typeof(TypeConverterAttribute),
        typeof(DataContractAttribute),
        typeof(DataMemberAttribute),
        typeof(IgnoreDataMemberAttribute),
    ];

    static readonly ConcurrentDictionary<Type, JsonMetadata> metadataByType = new();

    /// <summary>
    /// Whether <see cref="FastJsonResolver"/> can handle the type or member; otherwise the JSON library has to.
    /// </summary>
    public bool IsSupported { get; private set; } = true;
    public bool IsIgnored { get; private set; }
    /// <summary>Whether the member collects all JSON properties that match no other member.</summary>
    public bool IsExtensionData { get; private set; }
    public bool HasConverter { get; private set; }
    public PropertyArgs? Property { get; private set; }
    public ObjectArgs? Object { get; private set; }
    /// <summary>Methods to call after deserialization, those of base types first.</summary>
    public MethodInfo[] Callbacks { get; private set; } = [];

    /// <summary>
    /// Returns the attributes of a type, including those inherited from its base type and its non-generic interfaces.
    /// </summary>
    public static JsonMetadata Of(Type type) => metadataByType.GetOrAdd(type, static type =>
    {
        var metadata = new JsonMetadata(type) { Callbacks = type.IsInterface ? [] : FindCallbacks(type) };
        if (type.BaseType is { } baseType && baseType != typeof(object)) metadata.Inherit(Of(baseType));
        foreach (var parent in type.GetInterfaces())
        {
            if (!parent.IsGenericType) metadata.Inherit(Of(parent));
        }
        return metadata;
    });

    public static JsonMetadata Of(MemberInfo member)
    {
        var metadata = new JsonMetadata(member);
        // Leave virtual properties to the JSON library, which also reads the attributes of the properties that they
        // override.
        if (member is PropertyInfo { GetMethod: { IsVirtual: true, IsFinal: false } }) metadata.IsSupported = false;
        return metadata;
    }

    JsonMetadata(MemberInfo typeOrMember)
    {
        foreach (var data in typeOrMember.CustomAttributes)
        {
            var kind = data.AttributeType;
            if (kind == typeof(JsonPropertyAttribute)) ReadProperty(data);
            else if (kind == typeof(JsonObjectAttribute)) ReadObject(data);
            else if (kind == typeof(JsonIgnoreAttribute)) IsIgnored = true;
            else if (kind == typeof(JsonExtensionDataAttribute)) IsExtensionData = true;
            else if (kind == typeof(JsonConverterAttribute))
            {
                HasConverter = true;
                IsSupported &= typeOrMember is Type;
            }
            else if (unsupportedAttributes.Contains(kind)) IsSupported = false;
        }
        IsSupported &= !IsExtensionData;
    }

    public static bool HasUnsupportedAttribute(ParameterInfo parameter) =>
        parameter.CustomAttributes.Any(static data => unsupportedAttributes.Contains(data.AttributeType));

    void Inherit(JsonMetadata other)
    {
        IsSupported &= other.IsSupported;
        HasConverter |= other.HasConverter;
        Object ??= other.Object;
        Callbacks = [.. other.Callbacks, .. Callbacks];
    }

    /// <summary>
    /// Finds callbacks by name, because a search by attribute would load and cache every method of every document type.
    /// </summary>
    static MethodInfo[] FindCallbacks(Type type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var callback = type.GetMethod("OnDeserialized", own, [typeof(StreamingContext)]);
        if (callback is null || !callback.IsDefined(typeof(OnDeserializedAttribute))) return [];
        return [callback];
    }

    void ReadProperty(CustomAttributeData data)
    {
        var specifiedName = data.ConstructorArguments is [{ Value: string given }] ? given : null;
        var args = new PropertyArgs(specifiedName);
        foreach (var (name, value) in Named(data))
        {
            switch (name)
            {
                case nameof(JsonPropertyAttribute.Order):
                    args = args with { Order = (int)value! };
                    break;
                case nameof(JsonPropertyAttribute.Required):
                    args = args with { Required = (Required)value! };
                    break;
                case nameof(JsonPropertyAttribute.NullValueHandling):
                    args = args with { NullValueHandling = (NullValueHandling)value! };
                    break;
                default:
                    IsSupported = false;
                    break;
            }
        }
        Property = args;
    }

    void ReadObject(CustomAttributeData data)
    {
        var members = data.ConstructorArguments is [{ Value: int given }]
            ? (MemberSerialization)given
            : MemberSerialization.OptOut;
        var args = new ObjectArgs(members);
        foreach (var (name, value) in Named(data))
        {
            switch (name)
            {
                case nameof(JsonObjectAttribute.NamingStrategyType):
                    args = args with { Naming = (NamingStrategy)Activator.CreateInstance((Type)value!)! };
                    break;
                case nameof(JsonObjectAttribute.ItemNullValueHandling):
                    args = args with { NullValueHandling = (NullValueHandling)value! };
                    break;
                default:
                    IsSupported = false;
                    break;
            }
        }
        IsSupported &= args.MemberSerialization != MemberSerialization.Fields;
        Object = args;
    }

    static IEnumerable<(string Name, object? Value)> Named(CustomAttributeData data) =>
        data.NamedArguments.Select(static argument => (argument.MemberName, argument.TypedValue.Value));
}
