using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Corvantis.GameServer;

/// <summary>The answer to the start-up call.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class InitCallResponse
{
    [JsonExtensionData] readonly Dictionary<string, JToken?> customSections = [];

    [JsonProperty("token")] public string? Token { get; set; }
    [JsonProperty("account")] public AccountModel? Account { get; set; }
    /// <summary>The values of remote configuration.</summary>
    [JsonProperty("settings")] public Dictionary<string, object?>? Settings { get; set; }
    [JsonProperty("data_regulations")] public DataRegulationsSettings? DataRegulations { get; set; }
    [JsonProperty("debug")] public DebugSettings? Debug { get; set; }
    /// <summary>Files of the game's content, see <see cref="ConfigUrl"/>.</summary>
    [JsonProperty("configs")] public Dictionary<string, Config?>? Configs { get; set; }
    [JsonProperty("progress")] public CloudSaveProgress? Progress { get; set; }
    [JsonProperty("update_required")] public UpdateRequiredSettings? UpdateRequired { get; set; }

    /// <summary>Where a config file is; null when the answer does not name it.</summary>
    public string? ConfigUrl(string configName) => Configs?.GetValueOrDefault(configName)?.Url;

    /// <summary>A part of the answer that only one service knows; null when it is missing.</summary>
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
        /// <summary>Whether the player's data falls under the European rules.</summary>
        [JsonProperty("gdpr")] public bool GDPR { get; set; }
    }

    [JsonObject(MemberSerialization.OptIn)]
    public sealed class DebugSettings
    {
        /// <summary>This install belongs to a tester.</summary>
        [JsonProperty("enabled")] public bool Enabled { get; set; }
        [JsonProperty("slack_config")] public SlackSettings SlackConfig { get; set; }
    }

    /// <summary>The team's channel for reports.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    public struct SlackSettings
    {
        [JsonProperty("token")] public string? Token { get; set; }
        [JsonProperty("channel")] public string? Channel { get; set; }
    }

    /// <summary>One file of the game's content.</summary>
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
