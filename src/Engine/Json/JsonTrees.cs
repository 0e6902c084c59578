using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Engine;

/// <summary>Reads JSON whose form is not known in advance.</summary>
static class JsonTrees
{
    /// <summary>
    /// Loads a token with its texts as they stand: by default a text that looks like a date would become one and change its form.
    /// A token of another kind is a <see cref="JsonException"/>, as damaged JSON is.
    /// </summary>
    public static T LoadPlain<T>(this JsonReader reader) where T : JToken
    {
        var dates = reader.DateParseHandling;
        reader.DateParseHandling = DateParseHandling.None;
        try
        {
            return JToken.ReadFrom(reader) as T ?? throw new JsonSerializationException($"'{reader.Path}' is no {typeof(T).Name}");
        }
        finally
        {
            reader.DateParseHandling = dates;
        }
    }
}
