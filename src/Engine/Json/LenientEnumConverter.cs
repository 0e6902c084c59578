using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

namespace Zorvane.Engine;

/// <summary>Reads and writes an enum by name. Null and unknown names are read as 0.</summary>
public sealed class LenientEnumConverter : StringEnumConverter
{
    public override object? ReadJson(
        JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        try
        {
            if (reader.TokenType != JsonToken.Null) return base.ReadJson(reader, objectType, existingValue, serializer);
        }
        catch (JsonSerializationException)
        {
            reader.Skip();   // skips the rest of the value if it is an object or an array
        }
        return Enum.ToObject(Nullable.GetUnderlyingType(objectType) ?? objectType, 0);
    }
}
