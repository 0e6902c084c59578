using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.ProgressEvents;

/// <summary>
/// A journey event: a map of levels, usually available for a limited time. All times are in the player's local time.
/// The instances are shared by everything that reads the event file, so when an activation event (an event for new
/// players) starts and its times are set, all readers see them.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class ProgressionEvent
{
    [JsonProperty("id")] public int Id { get; set; }
    /// <summary>Events with a higher priority come first.</summary>
    [JsonProperty("priority")] public int Priority { get; set; }

    /// <summary>The time from which a countdown to the start of the event is shown.</summary>
    [JsonProperty("countdown_start_time")] public DateTime CountdownStartTime { get; set; }
    [JsonProperty("start_time")] public DateTime StartTime { get; set; }
    [JsonProperty("end_time")] public DateTime EndTime { get; set; }

    /// <summary>
    /// The duration of an activation event in seconds, from when it starts for the player. Regular events have 0.
    /// </summary>
    [JsonProperty("duration")] public int Duration { get; set; }
    /// <summary>
    /// The maximum age of the install, in days, at which a player can still start this activation event.
    /// </summary>
    [JsonProperty("cohort_day_activation_rule")] public int CohortDayActivationRule { get; set; }
    /// <summary>
    /// Whether the event always ends on time. If false, it may be extended until the next regular event starts.
    /// </summary>
    [JsonProperty("disable_flexible_rule")] public bool DisableFlexibleRule { get; set; }
    [JsonProperty("min_app_version")] public string? MinimumSupportedVersion { get; set; }

    [JsonProperty("title_translation_key")] public string? TitleTranslationKey { get; set; }
    [JsonProperty("awards_date_translation_key")] public string? AwardsDateTranslationKey { get; set; }
    [JsonProperty("subtitle_translation_key")] public string? SubtitleTranslationKey { get; set; }
    /// <summary>The text to show if the translation key has no translation.</summary>
    [JsonProperty("default_title")] public string? TitleTranslationText { get; set; }
    /// <inheritdoc cref="TitleTranslationText"/>
    [JsonProperty("default_subtitle")] public string? SubtitleTranslationText { get; set; }

    /// <summary>The base URL of the asset bundles. Only set for early events, whose bundles share one.</summary>
    [JsonProperty("asset_bundle_url")] public string? AssetBundleUrl { get; set; }
    [JsonProperty("asset_bundle_main")] public string? AssetBundleMain { get; set; }
    [JsonProperty("asset_bundle_rewards")] public string? AssetBundleRewards { get; set; }

    [JsonProperty("config", NullValueHandling = NullValueHandling.Ignore)]
    public ProgressionEventConfig Config { get; set; } = new();
    [JsonProperty("level_bank_id")] public int LevelBankId { get; set; }

    /// <summary>The levels in map order, numbered from 1.</summary>
    [JsonProperty("levels", NullValueHandling = NullValueHandling.Ignore)]
    public List<Level<IGameLogicComponentsProvider>> Levels { get; set; } = [];

    /// <summary>Whether this is the last activation event. After it, the player gets the regular events.</summary>
    public bool IsLastActivationEvent { get; set; }
    /// <summary>Whether the event may be extended, unless <see cref="DisableFlexibleRule"/> is set.</summary>
    public bool IsFlexibleActivationEvent { get; set; }
    /// <summary>Provides the number of other players on each level.</summary>
    public SocialValidationDataProvider? SocialValidationDataProvider { get; set; }

    [OnDeserialized]
    void OnDeserialized(StreamingContext context)
    {
        Levels.RemoveAll(static level => level is null);
        if (Duration > 0)
        {
            // An activation event starts when the player gets it, so the times in the file are ignored.
            StartTime = default;
            EndTime = default;
        }
    }
}
