using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.ProgressEvents;

public sealed partial class ProgressionEventConfig
{
    /// <summary>
    /// The URLs of the tables with the numbers of players who are playing and retrying each level, and how often the popup at the end of
    /// a game shows these numbers.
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
