using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.Ads.VideoAds;

/// <summary>The available house videos, and the conditions for showing them.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class VideoAdsConfig
{
    /// <summary>Web URLs, or "res://" followed by the name of a video that ships with the game.</summary>
    [JsonProperty("urls")] public List<string> Urls = [];
    /// <summary>Indices into <see cref="Urls"/>, in the order in which the videos are shown.</summary>
    [JsonProperty("order")] public List<int> Order = [];
    /// <summary>House videos are only shown while the ad network has filled at most this share of the allowed ads.</summary>
    [JsonProperty("session_threshold")] public float SessionThreshold;
    /// <summary>The URLs that a click opens, by index in <see cref="Order"/>.</summary>
    [JsonProperty("redirect_urls")] public List<string?> RedirectUrls = [];
}
