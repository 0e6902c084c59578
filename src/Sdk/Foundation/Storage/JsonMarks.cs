using System.Collections.Concurrent;
using System.ComponentModel;
using System.Reflection;
using System.Runtime.Serialization;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Corvantis;

/// <summary>The serialization attributes of a type or member, all read in one pass.</summary>
sealed class JsonMarks
{
    /// <summary>The values of a <see cref="JsonPropertyAttribute"/>; null where not specified.</summary>
    public sealed record PropertyMark(string? Name, int? Order, Required? Required, NullValueHandling? NullValueHandling);

    /// <summary>The values of a <see cref="JsonObjectAttribute"/>.</summary>
    public sealed record ObjectMark(MemberSerialization MemberSerialization, NamingStrategy? Naming, NullValueHandling? NullValueHandling);

    /// <summary>Attributes that affect serialization. Those that this class does not interpret are left to the JSON library.</summary>
    static readonly HashSet<Type> others =
    [
        typeof(JsonPropertyAttribute), typeof(JsonConverterAttribute), typeof(JsonRequiredAttribute), typeof(JsonArrayAttribute),
        typeof(JsonDictionaryAttribute), typeof(DefaultValueAttribute), typeof(TypeConverterAttribute), typeof(DataContractAttribute),
        typeof(DataMemberAttribute), typeof(IgnoreDataMemberAttribute),
    ];

    static readonly ConcurrentDictionary<Type, JsonMarks> ofTypes = new();

    /// <summary>False if there are attributes that only the JSON library can interpret.</summary>
    public bool AreSimple { get; private set; } = true;
    public bool IsIgnored { get; private set; }
    /// <summary>Whether the member collects all JSON properties that match no other member.</summary>
    public bool TakesTheRest { get; private set; }
    public bool HasConverter { get; private set; }
    public PropertyMark? Property { get; private set; }
    public ObjectMark? Object { get; private set; }
    /// <summary>Methods to call after deserialization, those of base types first.</summary>
    public MethodInfo[] WhenRead { get; private set; } = [];

    /// <summary>Returns the attributes of a type, including those inherited from its base type and its interfaces.</summary>
    public static JsonMarks Of(Type type) => ofTypes.GetOrAdd(type, static type =>
    {
        var marks = new JsonMarks(type) { WhenRead = type.IsInterface ? [] : FindWhenRead(type) };
        if (type.BaseType is { } parent && parent != typeof(object)) marks.Inherit(Of(parent));
        foreach (var contract in type.GetInterfaces())
            if (!contract.IsGenericType) marks.Inherit(Of(contract));
        return marks;
    });

    public static JsonMarks Of(MemberInfo member)
    {
        var marks = new JsonMarks(member);
        // For these, the JSON library also reads the attributes of the overridden property and of interfaces.
        if (member is PropertyInfo { GetMethod: { IsVirtual: true, IsFinal: false } }) marks.AreSimple = false;
        return marks;
    }

    JsonMarks(MemberInfo marked)
    {
        foreach (var mark in marked.CustomAttributes)
        {
            var kind = mark.AttributeType;
            if (kind == typeof(JsonPropertyAttribute)) ReadProperty(mark);
            else if (kind == typeof(JsonObjectAttribute)) ReadObject(mark);
            else if (kind == typeof(JsonIgnoreAttribute)) IsIgnored = true;
            else if (kind == typeof(JsonExtensionDataAttribute)) TakesTheRest = true;
            else if (kind == typeof(JsonConverterAttribute))
            {
                HasConverter = true;
                AreSimple &= marked is Type;
            }
            else if (others.Contains(kind)) AreSimple = false;
        }
        AreSimple &= !TakesTheRest;
    }

    public static bool Has(ParameterInfo parameter) => parameter.CustomAttributes.Any(static mark => others.Contains(mark.AttributeType));

    void Inherit(JsonMarks other)
    {
        AreSimple &= other.AreSimple;
        HasConverter |= other.HasConverter;
        Object ??= other.Object;
        WhenRead = [.. other.WhenRead, .. WhenRead];
    }

    /// <summary>Searches by name, because a search by attribute would load and cache every method of every document type.</summary>
    static MethodInfo[] FindWhenRead(Type type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        return type.GetMethod("OnDeserialized", own, [typeof(StreamingContext)]) is { } step
            && step.IsDefined(typeof(OnDeserializedAttribute))
            ? [step] : [];
    }

    void ReadProperty(CustomAttributeData mark)
    {
        var told = new PropertyMark(mark.ConstructorArguments is [{ Value: string given }] ? given : null, null, null, null);
        foreach (var (name, value) in Named(mark))
            switch (name)
            {
                case nameof(JsonPropertyAttribute.Order): told = told with { Order = (int)value! }; break;
                case nameof(JsonPropertyAttribute.Required): told = told with { Required = (Required)value! }; break;
                case nameof(JsonPropertyAttribute.NullValueHandling):
                    told = told with { NullValueHandling = (NullValueHandling)value! };
                    break;
                default: AreSimple = false; break;
            }
        Property = told;
    }

    void ReadObject(CustomAttributeData mark)
    {
        var told = new ObjectMark(
            mark.ConstructorArguments is [{ Value: int members }] ? (MemberSerialization)members : MemberSerialization.OptOut, null, null);
        foreach (var (name, value) in Named(mark))
            switch (name)
            {
                case nameof(JsonObjectAttribute.NamingStrategyType):
                    told = told with { Naming = (NamingStrategy)Activator.CreateInstance((Type)value!)! };
                    break;
                case nameof(JsonObjectAttribute.ItemNullValueHandling):
                    told = told with { NullValueHandling = (NullValueHandling)value! };
                    break;
                default: AreSimple = false; break;
            }
        AreSimple &= told.MemberSerialization != MemberSerialization.Fields;
        Object = told;
    }

    static IEnumerable<(string Name, object? Value)> Named(CustomAttributeData mark) =>
        mark.NamedArguments.Select(static argument => (argument.MemberName, argument.TypedValue.Value));
}
