using Newtonsoft.Json;

namespace Corvantis.GameServer;

/// <summary>How far a save is: enough to tell which of two is newer, and to let the player choose.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed record CloudSaveProgress
{
    /// <summary>Raised by the server with each upload that it accepts.</summary>
    [JsonProperty("version")] public long Version { get; set; }
    [JsonProperty("xp")] public long Xp { get; set; }
    [JsonProperty("level")] public long Level { get; set; }
    [JsonProperty("balance")] public long Balance { get; set; }
    [JsonProperty("hard_balance")] public long HardBalance { get; set; }
    /// <summary>The server's time of the last upload.</summary>
    [JsonProperty("updated_at")] public long UpdatedAt { get; set; }
    /// <summary>The oldest application that may load this save.</summary>
    [JsonProperty("minimum_supported_version")] public string? MinimumSupportedVersion { get; set; } = "1.0.0";
    /// <summary>The install that wrote it.</summary>
    [JsonProperty("install_id")] public string? InstallId { get; set; }
}
