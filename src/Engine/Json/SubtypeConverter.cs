using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Engine;

/// <summary>
/// Reads an object as a subtype that depends on its content. Apply it as an attribute to the base type or to a member.
/// </summary>
public abstract class SubtypeConverter<TBase> : JsonConverter where TBase : class
{
    /// <summary>The converter that must not be called again for the object that is being read.</summary>
    [ThreadStatic] static JsonConverter? passed;

    /// <summary>Returns the type to read the object as, or null to read it as null.</summary>
    protected abstract Type? Choose(JObject json);

    public sealed override bool CanConvert(Type objectType) => typeof(TBase).IsAssignableFrom(objectType);
    public sealed override bool CanWrite => false;

    /// <summary>
    /// Returns false once after <see cref="ReadJson"/> has determined the type. Subtypes inherit the attribute, so this
    /// converter would otherwise be called again for the same object.
    /// </summary>
    public sealed override bool CanRead
    {
        get
        {
            if (passed != this) return true;

            passed = null;
            return false;
        }
    }

    public sealed override object? ReadJson(
        JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        if (reader.TokenType == JsonToken.Null) return null;

        var json = reader.LoadWithoutDates<JObject>();
        var type = objectType == typeof(TBase) ? Choose(json) : objectType;
        if (type is null) return null;

        passed = serializer.ContractResolver.ResolveContract(type).Converter as SubtypeConverter<TBase>;
        return serializer.Deserialize(json.CreateReader(), type);
    }

    public sealed override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
        throw new NotSupportedException();
}
