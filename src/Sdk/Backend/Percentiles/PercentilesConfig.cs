using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers;

/// <summary>
/// Specifies where, and for which periods, the game shows how the player's scores rank among those of all players.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class PercentilesConfig
{
    [JsonObject(MemberSerialization.OptIn)]
    public sealed class StatTypes
    {
        [JsonProperty("today")] public bool Today { get; set; }
        [JsonProperty("week")] public bool Week { get; set; }
        [JsonProperty("month")] public bool Month { get; set; }
        [JsonProperty("year")] public bool Year { get; set; }
        [JsonProperty("alltime")] public bool AllTime { get; set; }
    }

    [JsonProperty("stats_type_enabled")] public StatTypes? StatTypesVisible { get; set; }
    [JsonProperty("show_in_end_game_popup")] public bool ShowInEndGamePopup { get; set; }
    [JsonProperty("show_in_widget")] public bool ShowInWidget { get; set; }
}
