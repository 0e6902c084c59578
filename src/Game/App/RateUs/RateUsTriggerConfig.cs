using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers;

/// <summary>The remote config for asking players to rate the game.</summary>
public sealed record RateUsTriggerConfig
{
    [JsonProperty("min_days_since_last_popup_exposure")] public double MinDaysSinceLastPopupExposure { get; init; }
    /// <summary>
    /// If several triggers of the same name apply, the first one is used, or for high scores the one with the highest
    /// threshold.
    /// </summary>
    [JsonProperty("triggers")] public IReadOnlyList<RateUsTrigger?>? Triggers { get; init; }

    public sealed record RateUsTrigger
    {
        /// <summary>Selects the popup. See <see cref="RateThisAppScreen.TriggerType"/>.</summary>
        [JsonProperty("type")] public string? Type { get; init; }
        /// <summary>When to ask the player. See <see cref="RateUsManager.TriggerNameByType"/>.</summary>
        [JsonProperty("trigger_name")] public string? TriggerName { get; init; }
        /// <summary>Whether answering "yes" or giving five stars opens the game's store page.</summary>
        [JsonProperty("redirect_to_app_store")] public bool RedirectToAppStore { get; init; }
        /// <summary>Whether to suppress interstitials shortly before the player is asked.</summary>
        [JsonProperty("block_interstitial")] public bool BlockInterstitial { get; init; }
        [JsonProperty("rate_us_app_start_x")] public int AppStartX { get; init; }
        [JsonProperty("rate_us_game_start_y")] public int GameStartY { get; init; }
        /// <summary>The score that all of the player's high scores must exceed.</summary>
        [JsonProperty("new_high_score_more_x")] public long NewHighScoreMoreX { get; init; }
    }
}
