using Newtonsoft.Json;

namespace Zorvane.Scripts.Configs;

/// <summary>How many of the last games may have begun offline before the next one wants a connection.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class OfflineGames
{
    /// <summary>How many of the last games are looked at.</summary>
    [JsonProperty("offline_game_period")] public int Period;
    /// <summary>So many offline games among them are enough.</summary>
    [JsonProperty("offline_game_threshold")] public int Threshold;
}
