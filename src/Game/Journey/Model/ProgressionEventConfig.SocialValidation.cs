using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.ProgressEvents;

public sealed partial class ProgressionEventConfig
{
    /// <summary>
    /// Defines where to download the numbers of players who are playing or retrying each level, and the probability
    /// that the popup at the end of a level shows one of them.
    /// </summary>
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
