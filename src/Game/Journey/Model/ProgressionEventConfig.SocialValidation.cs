using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.ProgressEvents;

public sealed partial class ProgressionEventConfig
{
    /// <summary>Where the tables are that tell how many others play and retry a level, and how often the end of a game says so.</summary>
    public readonly record struct SocialValidationConfig(
        [property: JsonProperty("playing_config_url")] string? PlayingConfigUrl,
        [property: JsonProperty("retrying_config_url")] string? RetryingConfigUrl,
        [property: JsonProperty("end_game_popup_show_info_rate")] float EndGamePopupShowInfoRate)
    {
        public override string ToString() =>
            $"PlayingConfigUrl: {PlayingConfigUrl}, RetryingConfigUrl: {RetryingConfigUrl}, "
            + $"EndGamePopupShowInfoRate: {EndGamePopupShowInfoRate}";
    }
}
