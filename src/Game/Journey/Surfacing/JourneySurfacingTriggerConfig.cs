using Newtonsoft.Json;

namespace Zorvane.Scripts.Configs;

/// <summary>The remote config rules for showing journey popups outside the journey's own pages.</summary>
public sealed record JourneySurfacingTriggerConfig
{
    [JsonProperty("triggers")] public IReadOnlyList<JourneySurfacingTrigger?>? Triggers { get; init; }

    /// <summary>Returns the first rule for a trigger, or null if there is none.</summary>
    public JourneySurfacingTrigger? Find(JourneySurfacingTriggerType type) =>
        Triggers?.FirstOrDefault(trigger => trigger?.GetTriggerType() == type);

    public sealed record JourneySurfacingTrigger
    {
        [JsonProperty("trigger_name")] public string? TriggerName { get; init; }
        /// <summary>
        /// How many lobby views must have been counted today. Only the first after a launch or a game is counted.
        /// </summary>
        [JsonProperty("x_lobby_stats_view")] public int LobbyStatsViews { get; init; }
        /// <summary>How many classic games the player must have finished today.</summary>
        [JsonProperty("x_classic_games")] public int ClassicGames { get; init; }

        /// <summary>Returns the trigger, or null if this version of the game does not know its name.</summary>
        public JourneySurfacingTriggerType? GetTriggerType() => TriggerName switch
        {
            "surfacing_after_x_lobby_stats_views" => JourneySurfacingTriggerType.LobbyStatsViewADay,
            "surfacing_after_x_classic_games" => JourneySurfacingTriggerType.ClassicGamesADay,
            "surfacing_after_daily_challenge_win" => JourneySurfacingTriggerType.DcWin,
            _ => null,
        };
    }
}
