using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers;

/// <summary>What a message says, where its button leads and when it comes.</summary>
public sealed record FlexiblePopupTriggerConfig
{
    [JsonProperty("id")] public string? Id { get; init; }
    /// <summary>"app_store", "deeplink" or "external_url"; anything else only closes the popup.</summary>
    [JsonProperty("button_target_type")] public string? ButtonTargetType { get; init; }
    [JsonProperty("button_target")] public string? ButtonTarget { get; init; }
    [JsonProperty("title_translation_key")] public string? TitleTranslationKey { get; init; }
    [JsonProperty("message_translation_key")] public string? MessageTranslationKey { get; init; }
    [JsonProperty("button_translation_key")] public string? ButtonTranslationKey { get; init; }
    /// <summary>The new game of a session at whose start the popup comes.</summary>
    [JsonProperty("game_start_x")] public int GameStartX { get; init; }
    /// <summary>Days from one time to the next.</summary>
    [JsonProperty("min_triggered_days_y")] public double MinDaysY { get; init; }
    /// <summary>Stands for "NUM" in the message.</summary>
    [JsonIgnore] public string? Amount { get; init; }
}
