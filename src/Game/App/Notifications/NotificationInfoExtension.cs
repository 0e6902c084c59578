/*
 * Converts a notification's custom data between JSON text and flat string dictionaries. Data set
 * by the game is preferred, with the push service's user info as the fallback. GetData does the
 * parsing for both sources, and Pick reduces the result to the entries that analytics needs.
 */
using Newtonsoft.Json.Linq;

namespace Zorvane.Scripts.Managers;

/// <summary>Reads and writes the custom data of notifications. Invalid data is treated as empty.</summary>
public static class NotificationInfoExtension
{
    static readonly string[] analyticsKeys = ["notification_type", "progression_event_id", "progression_event_type"];

    /// <summary>Merges entries into the notification's custom data.</summary>
    public static NotificationData SetNotificationData(
        this NotificationData data, IReadOnlyDictionary<string, string> intentData)
    {
        var all = GetData(data.IntentData);
        // Existing entries with the same name are overwritten, and the others are kept.
        foreach (var (name, value) in intentData) all[name] = value;
        return data with { IntentData = JSON.Serialize(all) };
    }

    public static Dictionary<string, string> GetData(string? json)
    {
        var document = JSON.DeserializeWithExplicitDefaultValue<JObject>(json, null) ?? [];
        // Nested objects become their JSON text, which can be parsed again. GetDataFromUserInfo
        // depends on this to read "a" inside "custom".
        return document.Properties()
            .ToDictionary(static member => member.Name, static member => member.Value.ToString());
    }

    /// <summary>Returns the data set by the game or, if there is none, by the push service.</summary>
    public static Dictionary<string, string> GetNotificationData(this NotificationCallbackData callback)
    {
        var own = GetData(callback.data);
        return own.Count > 0 ? own : GetDataFromUserInfo(callback.userInfo);
    }

    public static Dictionary<string, string> GetDataFromUserInfo(IReadOnlyDictionary<string, string>? userInfo)
    {
        var custom = GetData(userInfo?.GetValueOrDefault("custom"));
        return GetData(custom.GetValueOrDefault("a"));
    }

    public static IReadOnlyDictionary<string, object?> GetAnalyticsPayload(this NotificationCallbackData callback)
    {
        var own = GetAnalyticsPayload(callback.data);
        // The fallback depends on the picked entries, not on the raw data. Game data holding just
        // an "action" yields no analytics entries, so "template_id" is looked up in the user info.
        return own.Count > 0 ? own : Pick(GetDataFromUserInfo(callback.userInfo), "template_id");
    }

    public static IReadOnlyDictionary<string, object?> GetAnalyticsPayload(string? json) =>
        Pick(GetData(json), analyticsKeys);

    static Dictionary<string, object?> Pick(Dictionary<string, string> data, params ReadOnlySpan<string> names)
    {
        Dictionary<string, object?> picked = [];
        foreach (var name in names)
        {
            // Absent names are left out rather than added as null, so a count of 0 means that none
            // was found.
            if (data.TryGetValue(name, out var value)) picked.Add(name, value);
        }
        return picked;
    }
}
