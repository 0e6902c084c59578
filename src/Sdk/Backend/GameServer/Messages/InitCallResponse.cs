using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Corvantis.GameServer;

/// <summary>The response to the init call.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class InitCallResponse
{
    [JsonExtensionData] readonly Dictionary<string, JToken?> customSections = [];

    [JsonProperty("token")] public string? Token { get; set; }
    [JsonProperty("account")] public AccountModel? Account { get; set; }
    /// <summary>The remote config values.</summary>
    [JsonProperty("settings")] public Dictionary<string, object?>? Settings { get; set; }
    [JsonProperty("data_regulations")] public DataRegulationsSettings? DataRegulations { get; set; }
    [JsonProperty("debug")] public DebugSettings? Debug { get; set; }
    /// <summary>The game's content files by name, see <see cref="ConfigUrl"/>.</summary>
    [JsonProperty("configs")] public Dictionary<string, Config?>? Configs { get; set; }
    [JsonProperty("progress")] public CloudSaveProgress? Progress { get; set; }
    [JsonProperty("update_required")] public UpdateRequiredSettings? UpdateRequired { get; set; }

    /// <summary>Returns the URL of a content file, or null if the response does not include it.</summary>
    public string? ConfigUrl(string configName) => Configs?.GetValueOrDefault(configName)?.Url;

    /// <summary>Returns a service-specific section of the response, or null if it is missing.</summary>
    public T? GetCustomSection<T>(string key) =>
        customSections.GetValueOrDefault(key) is { } section ? section.ToObject<T>() : default;

    [JsonObject(MemberSerialization.OptIn)]
    public sealed class AccountModel
    {
        [JsonProperty("public_id")] public string? PublicId { get; set; }
    }

    [JsonObject(MemberSerialization.OptIn)]
    public sealed class DataRegulationsSettings
    {
        /// <summary>Whether the player's data is subject to the GDPR.</summary>
        [JsonProperty("gdpr")] public bool GDPR { get; set; }
    }

    [JsonObject(MemberSerialization.OptIn)]
    public sealed class DebugSettings
    {
        /// <summary>Whether this install belongs to a tester.</summary>
        [JsonProperty("enabled")] public bool Enabled { get; set; }
        [JsonProperty("slack_config")] public SlackSettings SlackConfig { get; set; }
    }

    /// <summary>The team's chat channel, and the token for posting to it.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    public struct SlackSettings
    {
        [JsonProperty("token")] public string? Token { get; set; }
        [JsonProperty("channel")] public string? Channel { get; set; }
    }

    /// <summary>A game content file.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    public sealed class Config
    {
        [JsonProperty("url")] public string? Url { get; set; }
    }

    [JsonObject(MemberSerialization.OptIn)]
    public sealed class UpdateRequiredSettings
    {
        [JsonProperty("type")] public string? Type { get; set; }
        [JsonProperty("rewards")] public List<Reward>? Rewards { get; set; }
    }
}
