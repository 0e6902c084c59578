/*
 * The test asks DefaultContractResolver and FastJsonResolver for the contracts of the same types
 * and compares them as text. The types come from CompiledAheadTests.Documents, extended by the
 * types of their properties. One Describe method writes a contract, and the other writes each of
 * its properties.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Zorvane.Game.Tests;

public sealed class FastJsonResolverTests
{
    [Theory, InlineData(false), InlineData(true)]
    public void Contracts_of_all_documents_match_those_of_the_default_resolver(bool asInBundles)
    {
        var naming = asInBundles ? new SnakeCaseNamingStrategy() : null;
        var standard = new DefaultContractResolver { NamingStrategy = naming };
        var fast = new FastJsonResolver { NamingStrategy = naming };

        var types = CompiledAheadTests.Documents.SelectMany(WithPropertyTypes).Distinct().ToArray();
        // Without a minimum, the comparison would also succeed if no types were found.
        Assert.True(types.Length > 300);
        Assert.Equal(
            types.Select(type => Describe(standard.ResolveContract(type))),
            types.Select(type => Describe(fast.ResolveContract(type))));

        // Goes one level deep: an object type yields itself and its property types, any other type
        // just itself. Distinct then removes repetitions.
        IEnumerable<Type> WithPropertyTypes(Type type) =>
            standard.ResolveContract(type) is JsonObjectContract record
                ? record.Properties.Select(static property => property.PropertyType!).Prepend(type)
                : [type];
    }

    static string Describe(JsonContract contract)
    {
        // Converters appear by type and callbacks by number, because the two resolvers may create
        // separate instances.
        var text = string.Join(
            ' ',
            $"{contract.UnderlyingType}:",
            contract.GetType().Name,
            contract.Converter?.GetType().Name,
            contract.IsReference,
            contract.OnDeserializedCallbacks.Count,
            contract.OnDeserializingCallbacks.Count,
            contract.OnErrorCallbacks.Count,
            contract.OnSerializedCallbacks.Count,
            contract.OnSerializingCallbacks.Count);
        if (contract is not JsonObjectContract record) return text;

        // Delegates cannot be compared by content, so only their presence counts.
        var settings = string.Join(
            ' ',
            record.MemberSerialization,
            record.ItemNullValueHandling,
            record.ItemRequired,
            record.MissingMemberHandling,
            record.ExtensionDataSetter is not null,
            record.DefaultCreator is not null);
        // The order of the properties is part of the text, so a different order fails too.
        var properties = record.Properties.Concat(record.CreatorParameters).Select(Describe);
        return $"{text} {settings}\n{string.Join('\n', properties)}";
    }

    static string Describe(JsonProperty property)
    {
        // Reflection includes every public property of JsonProperty except the two providers. Null
        // and false are left out: "Ignored: True" appears, but an Ignored of false does not.
        var settings =
            from setting in typeof(JsonProperty).GetProperties()
            where setting.Name is not (nameof(JsonProperty.ValueProvider) or nameof(JsonProperty.AttributeProvider))
            let value = setting.GetValue(property)
            where value is not (null or false)
            select $"{setting.Name}: {(value is JsonConverter ? value.GetType() : value)}";
        return "  " + string.Join(", ", settings);
    }
}
