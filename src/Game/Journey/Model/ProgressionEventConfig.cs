using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.ProgressEvents;

/// <summary>The settings of a journey event.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed partial class ProgressionEventConfig
{
    /// <summary>Selects where the event's special levels are shown with their special look.</summary>
    public readonly record struct SpecialLevelAvailabilityConfig(
        [property: JsonProperty("map")] bool Map,
        [property: JsonProperty("game_popups")] bool GamePopups,
        [property: JsonProperty("game_screen")] bool GameScreen);

    /// <summary>
    /// Figure set IDs, from hard to easy. Levels refer to the list by its key in <see cref="DynamicLevelConfigs"/>.
    /// </summary>
    public readonly record struct DynamicLevelConfig([property: JsonProperty("figure_sets")] string[]? FigureSets);

    /// <summary>The figure sets for levels that do not define their own.</summary>
    [JsonProperty("figure_set")] public ZorvaneConfig.FiguresSetByLevel[]? FiguresSetsArray { get; set; }
    [JsonProperty("dynamic_level_configs")]
    public Dictionary<string, DynamicLevelConfig>? DynamicLevelConfigs { get; set; }

    [JsonProperty("asset_bundle_gems")] public string? AssetBundleGems { get; set; }
    [JsonProperty("asset_bundle_popups")] public string? AssetBundlePopups { get; set; }
    [JsonProperty("asset_bundle_ui_theme")] public string? AssetBundleUiTheme { get; set; }

    /// <summary>The time from which a popup may remind the player that the event ends soon.</summary>
    [JsonProperty("not_long_left_time")] public DateTime NotLongLeftTime { get; set; }
    /// <summary>
    /// The number of seconds from <see cref="NotLongLeftTime"/> to the end of the event. Only used for activation
    /// events, which are for new players.
    /// </summary>
    [JsonProperty("not_long_left_before_end")] public int NotLongLeftBeforeEnd { get; set; }

    [JsonProperty("push_settings", NullValueHandling = NullValueHandling.Ignore)]
    public PushSettingsConfig[] PushSettings { get; set; } = [];

    [JsonProperty("surfacing_heading_translation_key")]
    public string? SurfacingHeadingTranslationKey { get; set; }
    [JsonProperty("surfacing_message_translation_key")]
    public string? SurfacingMessageTranslationKey { get; set; }
    [JsonProperty("not_long_left_heading_translation_key")]
    public string? NotLongLeftHeadingTranslationKey { get; set; }
    [JsonProperty("not_long_left_message_translation_key")]
    public string? NotLongLeftMessageTranslationKey { get; set; }
    [JsonProperty("end_heading_translation_key")]
    public string? EndHeadingTranslationKey { get; set; }
    [JsonProperty("end_message_translation_key")]
    public string? EndMessageTranslationKey { get; set; }

    [JsonProperty("special_level_enabled")] public SpecialLevelAvailabilityConfig SpecialLevel { get; set; }
    [JsonProperty("social_config")] public SocialValidationConfig SocialValidation { get; set; }
    /// <summary>Whether the map and the lobby widget show the remaining time of the event.</summary>
    [JsonProperty("show_timer")] public bool ShowTimer { get; set; }

    /// <summary>Whether the event was shipped with the game.</summary>
    public bool IsBakedIn { get; set; }
}
