using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.Ads.VideoAds;

/// <summary>The settings for house videos in remote config.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class VideoAdsConfig
{
    /// <summary>Web URLs, or "res://" followed by the name of a video that ships with the game.</summary>
    [JsonProperty("urls")] public List<string> Urls = [];
    /// <summary>Indices into <see cref="Urls"/>, in the order in which the videos are shown.</summary>
    [JsonProperty("order")] public List<int> Order = [];
    /// <summary>
    /// House videos are only shown while <see cref="ZorvaneAdManager.InterstitialShowRate"/> does not exceed this
    /// value.
    /// </summary>
    [JsonProperty("session_threshold")] public float SessionThreshold;
    /// <summary>
    /// The URLs to open when the player clicks a video. Each belongs to the entry of <see cref="Order"/> at the same
    /// index.
    /// </summary>
    [JsonProperty("redirect_urls")] public List<string?> RedirectUrls = [];
}
