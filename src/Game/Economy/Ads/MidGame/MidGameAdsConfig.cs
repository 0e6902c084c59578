using Newtonsoft.Json;

namespace Zorvane.Scripts.Ads;

/// <summary>How often a long game may be interrupted.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class MidGameAdsConfig
{
    /// <summary>Seconds before the first break, and between two.</summary>
    [JsonProperty("show_time_frequency")] public int ShowTimeFrequency;
    /// <summary>Breaks in one game.</summary>
    [JsonProperty("show_count_limit")] public int ShowCountLimit;
}
