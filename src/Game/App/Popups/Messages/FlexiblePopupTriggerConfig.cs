using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers;

/// <summary>The texts, the button action and the trigger conditions of a message popup.</summary>
public sealed record FlexiblePopupTriggerConfig
{
    [JsonProperty("id")] public string? Id { get; init; }
    /// <summary>
    /// "app_store", "deeplink" or "external_url". With any other value, the button only closes the popup.
    /// </summary>
    [JsonProperty("button_target_type")] public string? ButtonTargetType { get; init; }
    [JsonProperty("button_target")] public string? ButtonTarget { get; init; }
    [JsonProperty("title_translation_key")] public string? TitleTranslationKey { get; init; }
    [JsonProperty("message_translation_key")] public string? MessageTranslationKey { get; init; }
    [JsonProperty("button_translation_key")] public string? ButtonTranslationKey { get; init; }
    /// <summary>Which new game in a session triggers the popup: 1 for the first.</summary>
    [JsonProperty("game_start_x")] public int GameStartX { get; init; }
    /// <summary>The minimum number of days before the popup is shown again.</summary>
    [JsonProperty("min_triggered_days_y")] public double MinDaysY { get; init; }
    /// <summary>
    /// The number of coins in a gift, which replaces the "NUM" placeholder in the message. Null if there is no gift.
    /// </summary>
    [JsonIgnore] public string? Amount { get; init; }
}
