using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Engine;

/// <summary>Reads an object asked for as its base type as the subtype that its members tell.</summary>
public abstract class SubtypeConverter<TBase> : JsonConverter
{
    [ThreadStatic] static bool readingInner;

    /// <summary>The class to read <paramref name="json"/> as; null: no object.</summary>
    protected abstract Type? Choose(JObject json);

    public override bool CanConvert(Type objectType) => typeof(TBase).IsAssignableFrom(objectType);
    public override bool CanWrite => false;

    /// <summary>The attribute on the base type also reaches subtypes: false once, for the call that fills the chosen one.</summary>
    public override bool CanRead
    {
        get
        {
            if (!readingInner) return true;
            return readingInner = false;
        }
    }

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        if (reader.TokenType == JsonToken.Null) return null;
        var dates = reader.DateParseHandling;
        reader.DateParseHandling = DateParseHandling.None;
        var json = JObject.Load(reader);
        reader.DateParseHandling = dates;
        var type = objectType == typeof(TBase) ? Choose(json) : objectType;
        if (type is null) return null;
        using var tree = json.CreateReader();
        readingInner = true;
        try { return serializer.Deserialize(tree, type); }
        finally { readingInner = false; }
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();
}
