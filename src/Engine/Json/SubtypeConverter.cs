using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Engine;

/// <summary>
/// Reads an object as a subtype that depends on its content. Apply it as an attribute to the base type or to a member.
/// All subtypes need a constructor without parameters.
/// </summary>
public abstract class SubtypeConverter<TBase> : JsonConverter where TBase : class
{
    /// <summary>Returns the type to read the object as, or null to read it as null.</summary>
    protected abstract Type? Choose(JObject json);

    public sealed override bool CanConvert(Type objectType) => typeof(TBase).IsAssignableFrom(objectType);
    public sealed override bool CanWrite => false;

    public sealed override object? ReadJson(
        JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        if (reader.TokenType == JsonToken.Null) return null;

        var json = reader.LoadWithoutDates<JObject>();
        var isSubtypeKnown = objectType != typeof(TBase);
        var type = isSubtypeKnown ? objectType : Choose(json);
        if (type is null) return null;

        // Deserialising the subtype would call this converter again, because subtypes inherit the attribute.
        var value = Create(type, serializer);
        serializer.Populate(json.CreateReader(), value);
        return value;
    }

    public sealed override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
        throw new NotSupportedException();

    static object Create(Type type, JsonSerializer serializer)
    {
        var create = serializer.ContractResolver.ResolveContract(type).DefaultCreator
            ?? throw new JsonSerializationException($"'{type.Name}' has no constructor without parameters");
        return create();
    }
}
