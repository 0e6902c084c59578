using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.Ads.VideoAds;

/// <summary>Which house videos there are, and when they may be shown.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class VideoAdsConfig
{
    /// <summary>Web addresses, and "res://" with the name of one that is packed into the game.</summary>
    [JsonProperty("urls")] public List<string> Urls = [];
    /// <summary>The videos by their place in the list above, in the order of showing.</summary>
    [JsonProperty("order")] public List<int> Order = [];
    /// <summary>They come only while the network had no more than this share of the allowed adverts.</summary>
    [JsonProperty("session_threshold")] public float SessionThreshold;
    /// <summary>Where a click leads, by the place in the order.</summary>
    [JsonProperty("redirect_urls")] public List<string?> RedirectUrls = [];
}
