using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.ProgressEvents;

/// <summary>
/// A timed map of levels. All times are in the player's local time. All readers of a file share the same instances, and starting an
/// activation event writes its times into them.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class ProgressionEvent
{
    [JsonProperty("id")] public int Id { get; set; }
    /// <summary>Events with a higher priority come first.</summary>
    [JsonProperty("priority")] public int Priority { get; set; }

    /// <summary>When the countdown to the start of the event is first shown.</summary>
    [JsonProperty("countdown_start_time")] public DateTime CountdownStartTime { get; set; }
    [JsonProperty("start_time")] public DateTime StartTime { get; set; }
    [JsonProperty("end_time")] public DateTime EndTime { get; set; }

    /// <summary>The duration of an activation event in seconds, from the moment the player first gets it; 0 for regular events.</summary>
    [JsonProperty("duration")] public int Duration { get; set; }
    /// <summary>The maximum age of the install, in days, at which a player can still start this activation event.</summary>
    [JsonProperty("cohort_day_activation_rule")] public int CohortDayActivationRule { get; set; }
    /// <summary>Whether the last activation event ends on time even if no regular event follows immediately.</summary>
    [JsonProperty("disable_flexible_rule")] public bool DisableFlexibleRule { get; set; }
    [JsonProperty("min_app_version")] public string? MinimumSupportedVersion { get; set; }

    [JsonProperty("title_translation_key")] public string? TitleTranslationKey { get; set; }
    [JsonProperty("awards_date_translation_key")] public string? AwardsDateTranslationKey { get; set; }
    [JsonProperty("subtitle_translation_key")] public string? SubtitleTranslationKey { get; set; }
    /// <summary>The fallback if the key has no translation.</summary>
    [JsonProperty("default_title")] public string? TitleTranslationText { get; set; }
    /// <inheritdoc cref="TitleTranslationText"/>
    [JsonProperty("default_subtitle")] public string? SubtitleTranslationText { get; set; }

    /// <summary>The base URL of the bundles in earlier versions.</summary>
    [JsonProperty("asset_bundle_url")] public string? AssetBundleUrl { get; set; }
    [JsonProperty("asset_bundle_main")] public string? AssetBundleMain { get; set; }
    [JsonProperty("asset_bundle_rewards")] public string? AssetBundleRewards { get; set; }

    [JsonProperty("config", NullValueHandling = NullValueHandling.Ignore)] public ProgressionEventConfig Config { get; set; } = new();
    [JsonProperty("level_bank_id")] public int LevelBankId { get; set; }
    /// <summary>The levels in map order, numbered from 1.</summary>
    [JsonProperty("levels", NullValueHandling = NullValueHandling.Ignore)]
    public List<Level<IGameLogicComponentsProvider>> Levels { get; set; } = [];

    /// <summary>Whether this is the last activation event, which is followed by the regular events.</summary>
    public bool IsLastActivationEvent { get; set; }
    /// <summary>Whether the event may be extended until the next regular event starts.</summary>
    public bool IsFlexibleActivationEvent { get; set; }
    /// <summary>How many others play the levels; null until first requested.</summary>
    public SocialValidationDataProvider? SocialValidationDataProvider { get; set; }

    [OnDeserialized]
    void OnDeserialized(StreamingContext context)
    {
        Levels.RemoveAll(static level => level is null);
        // An activation event starts when the player gets it, so the times in the file are ignored.
        if (Duration > 0) StartTime = EndTime = default;
    }
}
