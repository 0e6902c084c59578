using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Engine;

/// <summary>Reads a JSON object into a string of compact JSON, and writes the string back as an object.</summary>
public sealed class ToStringConverter : JsonConverter<string>
{
    public override string? ReadJson(
        JsonReader reader, Type objectType, string? existingValue, bool hasExistingValue, JsonSerializer serializer) =>
        reader.TokenType == JsonToken.Null ? null : reader.LoadWithoutDates<JObject>().ToString(Formatting.None);

    public override void WriteJson(JsonWriter writer, string? value, JsonSerializer serializer)
    {
        if (value is null) writer.WriteNull();
        else new JsonTextReader(new StringReader(value)).LoadWithoutDates<JObject>().WriteTo(writer);
    }
}
