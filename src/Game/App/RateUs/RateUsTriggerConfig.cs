using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers;

/// <summary>When remote configuration lets players be asked to rate the game.</summary>
public sealed record RateUsTriggerConfig
{
    [JsonProperty("min_days_since_last_popup_exposure")] public double MinDaysSinceLastPopupExposure { get; init; }
    /// <summary>Tried in this order; the first that fits the moment decides.</summary>
    [JsonProperty("triggers")] public IReadOnlyList<RateUsTrigger?>? Triggers { get; init; }

    public sealed record RateUsTrigger
    {
        /// <summary>Which question it is, see <see cref="RateThisAppScreen.TriggerType"/>.</summary>
        [JsonProperty("type")] public string? Type { get; init; }
        /// <summary>The moment at which it is asked.</summary>
        [JsonProperty("trigger_name")] public string? TriggerName { get; init; }
        /// <summary>A good answer leads to the game's page in the store.</summary>
        [JsonProperty("redirect_to_app_store")] public bool RedirectToAppStore { get; init; }
        /// <summary>The question wants the moment for itself.</summary>
        [JsonProperty("block_interstitial")] public bool BlockInterstitial { get; init; }
        [JsonProperty("rate_us_app_start_x")] public int AppStartX { get; init; }
        [JsonProperty("rate_us_game_start_y")] public int GameStartY { get; init; }
        /// <summary>The player's records have to be higher.</summary>
        [JsonProperty("new_high_score_more_x")] public long NewHighScoreMoreX { get; init; }
    }
}
