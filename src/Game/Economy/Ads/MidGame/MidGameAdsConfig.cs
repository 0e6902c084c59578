using Newtonsoft.Json;

namespace Zorvane.Scripts.Ads;

/// <summary>Limits how often ads interrupt a game.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class MidGameAdsConfig
{
    /// <summary>
    /// No ads are announced for this many seconds after the game is opened, and after each interstitial.
    /// </summary>
    [JsonProperty("show_time_frequency")] public int ShowTimeFrequency;
    /// <summary>
    /// Once this many interstitials have been shown since the game screen was opened, no more ads are announced.
    /// </summary>
    [JsonProperty("show_count_limit")] public int ShowCountLimit;
}
