using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>Helpers for reading and creating JSON documents.</summary>
static class Documents
{
    /// <summary>Parses a document without converting strings that look like dates.</summary>
    public static JObject Parse(string text)
    {
        using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
        return JObject.Load(reader);
    }

    public static JObject Reward(string type, long quantity, int id = 0) => new()
    {
        ["id"] = id,
        ["reward_type"] = type,
        ["internal_id"] = type,
        ["quantity"] = quantity,
        ["pre_discount_amount"] = quantity,
        ["content"] = new JArray(),
        ["attributes"] = new JObject(),
        ["operation"] = new JObject { ["type"] = "each", ["attributes"] = new JObject() },
    };

    /// <summary>Creates an item of a product's content, in the live-ops service's format.</summary>
    public static JObject Item(string type, long quantity) => new()
    {
        ["uuid"] = string.Create(CultureInfo.InvariantCulture, $"{type}-{quantity}"),
        ["item_type"] = type,
        ["quantity"] = quantity,
        ["payload"] = new JObject(),
    };

    /// <summary>Returns the time at which a day begins.</summary>
    public static long ToUnix(DateOnly day) => ToUnix(day.ToDateTime(default));

    public static long ToUnix(DateTime utc)
    {
        var time = new DateTimeOffset(DateTime.SpecifyKind(utc, DateTimeKind.Utc));
        return time.ToUnixTimeSeconds();
    }

    /// <summary>Returns a member's text, or an empty string if the member is missing or not a string.</summary>
    public static string Text(this JObject document, string name) =>
        document[name] is JValue { Value: string text } ? text : "";
}
