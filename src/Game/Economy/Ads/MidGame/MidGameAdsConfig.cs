using Newtonsoft.Json;

namespace Zorvane.Scripts.Ads;

/// <summary>Limits how often ads interrupt a game.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class MidGameAdsConfig
{
    /// <summary>How many seconds after the start of the game or the last interstitial an ad can be announced.</summary>
    [JsonProperty("show_time_frequency")] public int ShowTimeFrequency;
    /// <summary>Once this many interstitials have been shown in a game, no more ads are announced.</summary>
    [JsonProperty("show_count_limit")] public int ShowCountLimit;
}
