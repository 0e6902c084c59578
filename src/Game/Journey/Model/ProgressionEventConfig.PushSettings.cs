using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.ProgressEvents;

public sealed partial class ProgressionEventConfig
{
    /// <summary>A notification about the event.</summary>
    /// <param name="Type">Either "event_start" or "time_before_end".</param>
    /// <param name="X">
    /// For "time_before_end": how many seconds before the end of the event the notification is sent.
    /// </param>
    public readonly record struct PushSettingsConfig(
        [property: JsonProperty("type")] string? Type,
        [property: JsonProperty("translation_key_title")] string? TranslationKeyTitle,
        [property: JsonProperty("translation_key")] string? TranslationKey,
        [property: JsonProperty("translation_key_subtitle")] string? TranslationKeySubtitle,
        [property: JsonProperty("x")] float X,
        [property: JsonProperty("big_picture_url")] string? BigPictureUrl);
}
