using Newtonsoft.Json;

namespace Zorvane.Scripts.Configs;

/// <summary>Where badges mark the player's best levels.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class BestLevelBadgesConfig
{
    [JsonProperty("show_on_awards")] public bool ShowOnAwards;
    [JsonProperty("show_on_map")] public bool ShowOnMap;
}
