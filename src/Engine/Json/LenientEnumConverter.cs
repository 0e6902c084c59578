using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

namespace Zorvane.Engine;

/// <summary>Reads an enumeration by name; what is null or not in the list becomes 0.</summary>
public sealed class LenientEnumConverter : StringEnumConverter
{
    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        try
        {
            if (reader.TokenType != JsonToken.Null) return base.ReadJson(reader, objectType, existingValue, serializer);
        }
        catch (JsonSerializationException)
        {
            reader.Skip();   // an object or a list, if it was one
        }
        return Enum.ToObject(Nullable.GetUnderlyingType(objectType) ?? objectType, 0);
    }
}
