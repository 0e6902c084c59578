using Newtonsoft.Json;

namespace Zorvane.Engine;

/// <summary>Serialises a type that wraps a single value, such as an ID, as the value itself.</summary>
public abstract class ValueConverter<T, TValue> : JsonConverter<T>
{
    /// <summary>
    /// Creates the wrapper for a value. The value is null if a string is expected but the JSON contains something else.
    /// </summary>
    protected abstract T Wrap(TValue? v);
    protected abstract TValue? Unwrap(T id);

    public sealed override T ReadJson(
        JsonReader reader, Type objectType, T? existingValue, bool hasExistingValue, JsonSerializer serializer)
    {
        if (typeof(TValue) != typeof(string)) return Wrap(serializer.Deserialize<TValue>(reader));

        var text = reader.Value;
        reader.Skip();
        return Wrap(text is TValue v ? v : default);
    }

    public sealed override void WriteJson(JsonWriter writer, T? value, JsonSerializer serializer) =>
        writer.WriteValue(value is null ? null : Unwrap(value));
}
