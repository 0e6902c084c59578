using Newtonsoft.Json;

namespace Corvantis.GameServer;

/// <summary>A summary of a save, used to compare it with another save.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed record CloudSaveProgress
{
    /// <summary>Incremented by the server with every upload it accepts.</summary>
    [JsonProperty("version")] public long Version { get; set; }
    [JsonProperty("xp")] public long Xp { get; set; }
    [JsonProperty("level")] public long Level { get; set; }
    [JsonProperty("balance")] public long Balance { get; set; }
    [JsonProperty("hard_balance")] public long HardBalance { get; set; }
    /// <summary>When the save was last uploaded, according to the server's clock, in Unix seconds.</summary>
    [JsonProperty("updated_at")] public long UpdatedAt { get; set; }
    /// <summary>The oldest app version that can load this save.</summary>
    [JsonProperty("minimum_supported_version")] public string? MinimumSupportedVersion { get; set; } = "1.0.0";
    /// <summary>The id of the install that uploaded the save, or will upload it.</summary>
    [JsonProperty("install_id")] public string? InstallId { get; set; }
}
