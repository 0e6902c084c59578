using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Engine;

/// <summary>Reads JSON into a <see cref="JToken"/>.</summary>
static class JsonReaderExtensions
{
    /// <summary>
    /// Loads a token without converting strings that look like dates, which would change their format. Throws a
    /// <see cref="JsonException"/> if the JSON is damaged or the token has a different type.
    /// </summary>
    public static T LoadWithoutDates<T>(this JsonReader reader) where T : JToken
    {
        var dates = reader.DateParseHandling;
        reader.DateParseHandling = DateParseHandling.None;
        try
        {
            return JToken.ReadFrom(reader) as T
                ?? throw new JsonSerializationException($"'{reader.Path}' is not a {typeof(T).Name}");
        }
        finally
        {
            reader.DateParseHandling = dates;
        }
    }
}
