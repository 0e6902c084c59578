using Newtonsoft.Json;

namespace Zorvane.Scripts.Ads;

/// <summary>Limits how often ads interrupt a game.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class MidGameAdsConfig
{
    /// <summary>The minimum number of seconds before the first ad, and between two ads.</summary>
    [JsonProperty("show_time_frequency")] public int ShowTimeFrequency;
    /// <summary>The maximum number of ads in one game.</summary>
    [JsonProperty("show_count_limit")] public int ShowCountLimit;
}
