using Newtonsoft.Json;

namespace Zorvane.Scripts.Configs;

/// <summary>
/// Limits how many of the player's recent games may be started offline. There is no limit if <see cref="Period"/> is 0.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class OfflineGames
{
    /// <summary>The number of recent games to consider.</summary>
    [JsonProperty("offline_game_period")] public int Period;
    /// <summary>
    /// If at least this many of the recent games were started offline, the next new game requires a connection.
    /// </summary>
    [JsonProperty("offline_game_threshold")] public int Threshold;
}
