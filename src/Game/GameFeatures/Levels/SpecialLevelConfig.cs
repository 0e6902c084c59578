using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.ProgressEvents.NewConfig;

/// <summary>The styles of a special level on the map, in its popups and on the game screen.</summary>
[JsonObject(MemberSerialization.OptIn)]
public record struct SpecialLevelConfig
{
    public enum StyleVariant { None, Fire }

    [JsonProperty("map")] public StyleVariant Map { get; set; }
    [JsonProperty("game_popups")] public StyleVariant GamePopups { get; set; }
    [JsonProperty("game_screen")] public StyleVariant GameScreen { get; set; }
}
