using Newtonsoft.Json;

namespace Zorvane.Scripts.Configs;

/// <summary>The number of recent games that may be started offline before the next one requires a connection.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class OfflineGames
{
    /// <summary>The number of recent games to consider.</summary>
    [JsonProperty("offline_game_period")] public int Period;
    /// <summary>The number of offline games among them from which on a connection is required.</summary>
    [JsonProperty("offline_game_threshold")] public int Threshold;
}
