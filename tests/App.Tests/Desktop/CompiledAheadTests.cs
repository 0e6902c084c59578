/*
 * The test compares the struct lists that JSON documents need with the types named in the embedded
 * CompiledAhead.Types.xml. Visit follows the contracts of Newtonsoft.Json from each document
 * through its properties, keys, values and items, and AddListOfStructs collects what it finds in
 * lists. Documents also supplies the types for FastJsonResolverTests.
 */
using System.Collections;
using System.Reflection;
using System.Xml.Linq;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Zorvane.Game.Tests;

public sealed class CompiledAheadTests
{
    readonly DefaultContractResolver resolver = new();
    readonly HashSet<Type> seen = [];
    readonly HashSet<Type> lists = [];

    /// <summary>
    /// The non-generic types that have a <c>JsonObject</c> attribute or members with a <c>JsonProperty</c> attribute.
    /// </summary>
    internal static IEnumerable<Type> Documents =>
        from assembly in new[]
        {
            typeof(App).Assembly,
            typeof(SDK).Assembly,
            typeof(ZorvaneApplication).Assembly,
            typeof(Server.LocalServer).Assembly,
        }
        from type in assembly.GetTypes()
        where !type.ContainsGenericParameters && IsDocument(type)
        select type;

    /// <summary>
    /// A program that is compiled ahead of time cannot generate the code for lists of structs at run time.
    /// </summary>
    [Fact]
    public void Every_list_of_structs_in_a_document_is_compiled_ahead_of_time()
    {
        using var file = typeof(CompiledAheadTests).Assembly.GetManifestResourceStream("CompiledAhead.Types.xml")!;
        var named = XDocument.Load(file).Descendants()
            .Where(static e => e.Name.LocalName == "Type")
            .Select(static e => Type.GetType((string)e.Attribute("Name")!, throwOnError: true)!);

        foreach (var type in Documents) Visit(type);

        // Missing and superfluous names both fail, as does a name that the file repeats, because
        // lists is a set. The types are compared as text since Type itself has no order.
        Assert.Equal(lists.Select(static t => t.ToString()).Order(), named.Select(static t => t.ToString()).Order());
    }

    static bool IsDocument(Type type) =>
        type.IsDefined(typeof(JsonObjectAttribute), true)
        || type.GetMembers(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            .Any(static member => member.IsDefined(typeof(JsonPropertyAttribute), true));

    void Visit(Type? type)
    {
        // A type is marked before its members are visited, which ends the recursion for types that
        // contain themselves. Untyped collections have no item, key or value type and give null.
        if (type is null || !seen.Add(type)) return;

        switch (resolver.ResolveContract(type))
        {
            case JsonObjectContract contract:
                foreach (var member in contract.Properties)
                {
                    // Ignored properties are neither read nor written, so their types need no
                    // code.
                    if (!member.Ignored) Visit(member.PropertyType);
                }
                break;
            case JsonDictionaryContract contract:
                Visit(contract.DictionaryKeyType);
                Visit(contract.DictionaryValueType);
                break;
            case JsonArrayContract { CollectionItemType: { } item } contract:
                Visit(item);
                // Lists of reference types share their compiled code, so only value types need an
                // entry.
                if (item.IsValueType) AddListOfStructs(type, item, contract.CreatedType);
                break;
        }
    }

    /// <summary>
    /// Adds List&lt;T&gt; for the item type, and the created type if it differs from the declared
    /// one, as it can for an interface. A HashSet&lt;int&gt; fails here because it is no IList,
    /// while int[] adds just List&lt;int&gt;.
    /// </summary>
    void AddListOfStructs(Type type, Type item, Type createdType)
    {
        Assert.True(
            typeof(IList).IsAssignableFrom(createdType),
            $"{type} needs generic code that CompiledAhead.Types.xml does not list. Use a list instead.");

        lists.Add(typeof(List<>).MakeGenericType(item));
        if (!type.IsArray && createdType != type) lists.Add(createdType);
    }
}
