using Newtonsoft.Json;

namespace Zorvane.Scripts.Configs;

/// <summary>When remote configuration lets the popups of a journey come up in the lobby.</summary>
public sealed record JourneySurfacingTriggerConfig
{
    [JsonProperty("triggers")] public IReadOnlyList<JourneySurfacingTrigger?>? Triggers { get; init; }

    /// <summary>The first rule for a trigger. Without a rule the trigger never shows a popup.</summary>
    public JourneySurfacingTrigger? Find(JourneySurfacingTriggerType type) =>
        Triggers?.FirstOrDefault(trigger => trigger?.GetTriggerType() == type);

    public sealed record JourneySurfacingTrigger
    {
        [JsonProperty("trigger_name")] public string? TriggerName { get; init; }
        /// <summary>How often a day the player has to have looked at the lobby.</summary>
        [JsonProperty("x_lobby_stats_view")] public int LobbyStatsViews { get; init; }
        /// <summary>How many classic games the player has to have played that day.</summary>
        [JsonProperty("x_classic_games")] public int ClassicGames { get; init; }

        /// <summary>Null for a name that this version does not know.</summary>
        public JourneySurfacingTriggerType? GetTriggerType() => TriggerName switch
        {
            "surfacing_after_x_lobby_stats_views" => JourneySurfacingTriggerType.LobbyStatsViewADay,
            "surfacing_after_x_classic_games" => JourneySurfacingTriggerType.ClassicGamesADay,
            "surfacing_after_daily_challenge_win" => JourneySurfacingTriggerType.DcWin,
            _ => null,
        };
    }
}
