using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Corvantis.Analytics;

/// <summary>An event that is sent to the game server as JSON.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class Stat
{
    const byte CurrentVersion = 7;

    string? json;

    /// <summary>The event's sequence number within this install; 0 for events about the queue itself.</summary>
    [JsonProperty("id")] public int Id { get; set; }
    [JsonProperty("name")] public string? Name { get; set; }
    [JsonProperty("game_type")] public string? GameType { get; set; }
    [JsonProperty("screen_name")] public string? ScreenName { get; set; }
    [JsonProperty("argument_type")] public string? ArgumentType { get; set; }
    [JsonProperty("argument_value")] public string? ArgumentValue { get; set; }
    [JsonProperty("subgame")] public string? Subgame { get; set; }
    [JsonProperty("payload")] public Dictionary<string, object?>? Payload { get; set; }
    /// <summary>When the event happened, in UTC and round-trip format.</summary>
    [JsonProperty("created_at")] public string? CreatedAt { get; set; }
    [JsonProperty("app_version")] public string? AppVersion { get; set; }
    /// <summary>Whether the device was offline when the event was logged.</summary>
    [JsonProperty("offline")] public bool Offline { get; set; }
    [JsonProperty("session_id")] public int SessionNumber { get; set; }

    /// <summary>
    /// The event type. Only set in events that an old version of the game has written to the queue file.
    /// </summary>
    public byte Type { get; private set; }
    /// <summary>Whether the event is about the queue itself. Such events are not written to the queue file.</summary>
    public bool WarningEvent { get; init; }

    /// <summary>The event as JSON. Serialized on first access if it has not been set.</summary>
    public string Json
    {
        get => json ??= ToJson();
        set => json = value;
    }

    /// <summary>Parses the event's id from its JSON. Returns null if the JSON is damaged or has no id.</summary>
    public int? ReadId()
    {
        try { return JObject.Parse(Json)["id"] is JValue { Value: long id } ? (int)id : null; }
        catch (JsonException) { return null; }
    }

    /// <summary>Serializes an event in the current record format.</summary>
    public static MemoryStream Serialize(Stat stat)
    {
        var record = new MemoryStream();
        using var writer = new BinaryWriter(record, System.Text.Encoding.UTF8, leaveOpen: true);
        writer.Write(CurrentVersion);
        writer.Write(stat.Json);
        return record;
    }

    /// <summary>
    /// Deserializes a record of any version. For records in the current format, only <see cref="Json"/> is set.
    /// </summary>
    public static Stat Deserialize(BinaryReader reader)
    {
        var version = reader.ReadByte();
        if (version >= CurrentVersion) return new() { Json = reader.ReadString() };

        var stat = new Stat();
        if (version == 0) return stat;

        stat.Type = reader.ReadByte();
        stat.Name = reader.ReadString();
        stat.AppVersion = reader.ReadString();
        stat.Payload = ReadPayload(reader, typed: version >= 6);
        stat.CreatedAt = reader.ReadString();
        if (version >= 2) stat.Offline = reader.ReadBoolean();
        if (version >= 3) stat.SessionNumber = reader.ReadInt32();
        if (version >= 4)
        {
            stat.GameType = reader.ReadNullableString();
            stat.ScreenName = reader.ReadNullableString();
            stat.ArgumentType = reader.ReadNullableString();
            stat.ArgumentValue = reader.ReadNullableString();
            stat.Subgame = reader.ReadNullableString();
        }
        if (version >= 5) stat.Id = reader.ReadInt32();
        return stat;
    }

    static Dictionary<string, object?>? ReadPayload(BinaryReader reader, bool typed)
    {
        var count = reader.ReadInt32();
        if (count <= 0) return null;

        var payload = new Dictionary<string, object?>();
        for (var i = 0; i < count; i++)
        {
            var key = reader.ReadString();
            payload[key] = typed ? reader.ReadObject() : reader.ReadString();
        }
        return payload;
    }

    /// <summary>
    /// Serializes the event. If its payload cannot be serialized, its values are converted to strings. Otherwise the
    /// event could never be sent, and would block all later ones.
    /// </summary>
    string ToJson()
    {
        try { return JSON.Serialize(this); }
        catch (Exception e)
        {
            Log.Warning($"Sending the payload of event {Name} as strings: {e.Message}");
            Payload = Payload?.ToDictionary(
                static entry => entry.Key,
                static entry => (object?)Convert.ToString(entry.Value, CultureInfo.InvariantCulture));
            return JSON.Serialize(this);
        }
    }
}
