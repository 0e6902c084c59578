using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.ProgressEvents;

/// <summary>
/// A timed map of levels. All readers share the one object of its file: when an activation event begins, its times are written into it.
/// All times are those of the player's clock.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class ProgressionEvent
{
    [JsonProperty("id")] public int Id { get; set; }
    /// <summary>The higher one goes first.</summary>
    [JsonProperty("priority")] public int Priority { get; set; }

    /// <summary>From then until the start the event is announced.</summary>
    [JsonProperty("countdown_start_time")] public DateTime CountdownStartTime { get; set; }
    [JsonProperty("start_time")] public DateTime StartTime { get; set; }
    [JsonProperty("end_time")] public DateTime EndTime { get; set; }

    /// <summary>Above 0 for an activation event: it runs for so many seconds from when the player first got it.</summary>
    [JsonProperty("duration")] public int Duration { get; set; }
    /// <summary>An activation event is only begun by players whose install is no more days old.</summary>
    [JsonProperty("cohort_day_activation_rule")] public int CohortDayActivationRule { get; set; }
    /// <summary>The last activation event ends on time, also when no regular event follows at once.</summary>
    [JsonProperty("disable_flexible_rule")] public bool DisableFlexibleRule { get; set; }
    [JsonProperty("min_app_version")] public string? MinimumSupportedVersion { get; set; }

    [JsonProperty("title_translation_key")] public string? TitleTranslationKey { get; set; }
    [JsonProperty("awards_date_translation_key")] public string? AwardsDateTranslationKey { get; set; }
    [JsonProperty("subtitle_translation_key")] public string? SubtitleTranslationKey { get; set; }
    /// <summary>Serves where the term has no translation.</summary>
    [JsonProperty("default_title")] public string? TitleTranslationText { get; set; }
    /// <inheritdoc cref="TitleTranslationText"/>
    [JsonProperty("default_subtitle")] public string? SubtitleTranslationText { get; set; }

    /// <summary>Where earlier versions found the bundles.</summary>
    [JsonProperty("asset_bundle_url")] public string? AssetBundleUrl { get; set; }
    [JsonProperty("asset_bundle_main")] public string? AssetBundleMain { get; set; }
    [JsonProperty("asset_bundle_rewards")] public string? AssetBundleRewards { get; set; }

    [JsonProperty("config", NullValueHandling = NullValueHandling.Ignore)] public ProgressionEventConfig Config { get; set; } = new();
    [JsonProperty("level_bank_id")] public int LevelBankId { get; set; }
    /// <summary>In the order of the map, numbered from 1.</summary>
    [JsonProperty("levels", NullValueHandling = NullValueHandling.Ignore)]
    public List<Level<IGameLogicComponentsProvider>> Levels { get; set; } = [];

    /// <summary>The regular events follow this activation event.</summary>
    public bool IsLastActivationEvent { get; set; }
    /// <summary>The event may last until a regular one follows.</summary>
    public bool IsFlexibleActivationEvent { get; set; }
    /// <summary>How many others play its levels; null until somebody asks for it.</summary>
    public SocialValidationDataProvider? SocialValidationDataProvider { get; set; }

    [OnDeserialized]
    void OnDeserialized(StreamingContext context)
    {
        Levels.RemoveAll(static level => level is null);
        // It begins when its player gets it, whatever times the file gives.
        if (Duration > 0) StartTime = EndTime = default;
    }
}
