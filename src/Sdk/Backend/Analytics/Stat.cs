using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Corvantis.Analytics;

/// <summary>An event as it waits for the game server: a member of a request, and a short record in the file between two starts.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class Stat
{
    const byte CurrentVersion = 7;

    string? json;

    /// <summary>Counts the events of this install.</summary>
    [JsonProperty("id")] public int Id { get; set; }
    [JsonProperty("name")] public string? Name { get; set; }
    [JsonProperty("game_type")] public string? GameType { get; set; }
    [JsonProperty("screen_name")] public string? ScreenName { get; set; }
    [JsonProperty("argument_type")] public string? ArgumentType { get; set; }
    [JsonProperty("argument_value")] public string? ArgumentValue { get; set; }
    [JsonProperty("subgame")] public string? Subgame { get; set; }
    [JsonProperty("payload")] public Dictionary<string, object?>? Payload { get; set; }
    /// <summary>In universal time, as round-trip text.</summary>
    [JsonProperty("created_at")] public string? CreatedAt { get; set; }
    [JsonProperty("app_version")] public string? AppVersion { get; set; }
    /// <summary>There was no network when it happened.</summary>
    [JsonProperty("offline")] public bool Offline { get; set; }
    [JsonProperty("session_id")] public int SessionNumber { get; set; }

    /// <summary>The kind of event that records of old versions tell.</summary>
    public byte Type { get; private set; }
    /// <summary>Tells of the queue itself, and is not kept in its file.</summary>
    public bool WarningEvent { get; init; }

    /// <summary>Made at the first reading, and the same from then on.</summary>
    public string Json
    {
        get => json ??= ToJson();
        set => json = value;
    }

    /// <summary>The id that its JSON tells; null when only a part of that has reached the disk.</summary>
    public int? ReadId()
    {
        try { return JObject.Parse(Json)["id"] is JValue { Value: long id } ? (int)id : null; }
        catch (JsonException) { return null; }
    }

    /// <summary>The record in the current form.</summary>
    public static MemoryStream Serialize(Stat stat)
    {
        var record = new MemoryStream();
        using var writer = new BinaryWriter(record, System.Text.Encoding.UTF8, leaveOpen: true);
        writer.Write(CurrentVersion);
        writer.Write(stat.Json);
        return record;
    }

    /// <summary>Reads a record of any version.</summary>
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
        for (var i = 0; i < count; i++) payload[reader.ReadString()] = typed ? reader.ReadObject() : reader.ReadString();
        return payload;
    }

    /// <summary>A value that has no JSON form travels as its text, for it must not keep the events behind it.</summary>
    string ToJson()
    {
        try { return JSON.Serialize(this); }
        catch (Exception e)
        {
            Log.Warning($"The payload of the event {Name} is sent as texts: {e.Message}");
            Payload = Payload?.ToDictionary(
                static entry => entry.Key, static entry => (object?)Convert.ToString(entry.Value, CultureInfo.InvariantCulture));
            return JSON.Serialize(this);
        }
    }
}
