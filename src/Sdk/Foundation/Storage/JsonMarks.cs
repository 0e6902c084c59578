using System.Collections.Concurrent;
using System.ComponentModel;
using System.Reflection;
using System.Runtime.Serialization;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Corvantis;

/// <summary>What the attributes of a type or of one of its members say about its form in documents, read in one go.</summary>
sealed class JsonMarks
{
    /// <summary>What <see cref="JsonPropertyAttribute"/> says of a member. What it leaves open is null.</summary>
    public sealed record PropertyMark(string? Name, int? Order, Required? Required, NullValueHandling? NullValueHandling);

    /// <summary>What <see cref="JsonObjectAttribute"/> says of a type.</summary>
    public sealed record ObjectMark(MemberSerialization MemberSerialization, NamingStrategy? Naming, NullValueHandling? NullValueHandling);

    /// <summary>What the library listens to as well, and what is left to it.</summary>
    static readonly HashSet<Type> others =
    [
        typeof(JsonPropertyAttribute), typeof(JsonConverterAttribute), typeof(JsonRequiredAttribute), typeof(JsonArrayAttribute),
        typeof(JsonDictionaryAttribute), typeof(DefaultValueAttribute), typeof(TypeConverterAttribute), typeof(DataContractAttribute),
        typeof(DataMemberAttribute), typeof(IgnoreDataMemberAttribute),
    ];

    static readonly ConcurrentDictionary<Type, JsonMarks> ofTypes = new();

    /// <summary>False when there is more to them than is told here.</summary>
    public bool AreSimple { get; private set; } = true;
    public bool IsIgnored { get; private set; }
    /// <summary>The member collects everything in the JSON object that no other member stands for.</summary>
    public bool TakesTheRest { get; private set; }
    public bool HasConverter { get; private set; }
    public PropertyMark? Property { get; private set; }
    public ObjectMark? Object { get; private set; }
    /// <summary>What a record wants to do once it is read, that of its base type first.</summary>
    public MethodInfo[] WhenRead { get; private set; } = [];

    /// <summary>A type without a word of its own inherits that of its base type, or else of an interface.</summary>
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
        // The library asks the overridden property and those of interfaces as well.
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

    /// <summary>It has to be called so: to find it by its attribute, every method of every document would be looked at, and kept.</summary>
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
