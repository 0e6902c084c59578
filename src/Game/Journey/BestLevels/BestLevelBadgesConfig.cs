using Newtonsoft.Json;

namespace Zorvane.Scripts.Configs;

/// <summary>Configures where the badges for the player's best levels are shown.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class BestLevelBadgesConfig
{
    [JsonProperty("show_on_awards")] public bool ShowOnAwards;
    [JsonProperty("show_on_map")] public bool ShowOnMap;
}
