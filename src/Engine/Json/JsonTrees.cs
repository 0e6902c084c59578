using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Engine;

static class JsonTrees
{
    /// <summary>
    /// Loads a token with its texts as they stand: by default a text that looks like a date would become one and change its form.
    /// </summary>
    public static T LoadPlain<T>(this JsonReader reader) where T : JToken
    {
        var dates = reader.DateParseHandling;
        reader.DateParseHandling = DateParseHandling.None;
        try
        {
            return (T)(typeof(T) == typeof(JObject) ? JObject.Load(reader) : JToken.ReadFrom(reader));
        }
        finally
        {
            reader.DateParseHandling = dates;
        }
    }
}
