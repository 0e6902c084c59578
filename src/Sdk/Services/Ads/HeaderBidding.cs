namespace Corvantis.Ads;

/// <summary>
/// A header bidding service, where advertisers bid for an ad slot before the mediation network selects an ad. The
/// desktop game has none.
/// </summary>
public interface IHeaderBiddingSdk
{
    void Initialize(string key, string mediation, bool isTesting);
    /// <summary>
    /// Requests a bid for an ad of the given size, or of any size if the width and height are 0. Exactly one of the
    /// callbacks receives the response.
    /// </summary>
    void Request(string slot, string kind, int width, int height, Action<object> answered, Action<object> failed);
}

/// <summary>
/// Passes bids from a header bidding service to the mediation network. Does nothing if there is no service or no key
/// for it.
/// </summary>
sealed class HeaderBidding(IHeaderBiddingSdk? biddingSdk, IMediationSdk mediation)
{
    const string Tag = "[QRVSDK][Ads]";
    const string Interstitial = "interstitial";
    const string Video = "video_320_480";
    const string Banner = "banner";

    bool isStarted;
    bool hasRequestedInterstitial;
    int bannerRequestCount;

    public void Start(bool isTesting)
    {
        var key = GetSetting(
            "ads_amazon_android_sdk_key", "sdk key", advice: ", please double check that it's properly configured");
        if (key is null || biddingSdk is null) return;

        isStarted = Log.Guard(() => biddingSdk.Initialize(key, AdManager.DefaultProvider, isTesting));
    }

    /// <summary>Requests a bid for an interstitial, but only once per launch.</summary>
    public void RequestInterstitial(string adUnit)
    {
        if (!isStarted || hasRequestedInterstitial) return;

        var slot = GetSetting("ads_amazon_android_interstitial_id", "interstitial id");
        if (slot is null) return;

        hasRequestedInterstitial = true;
        var kind = SDK.RemoteConfig.GetStringWithExplicitDefaultValue(
            "ads_amazon_interstitial_request_type", Interstitial);
        if (kind is not (Interstitial or Video))
        {
            Logger.LogError($"{Tag} Unknown amazon interstitial request type \"{kind}\". Return \"{Interstitial}\"");
            kind = Interstitial;
        }

        var size = kind == Video ? (320, 480) : (0, 0);
        Request(adUnit, slot, kind, size, isCurrent: static () => true);
    }

    /// <summary>Requests a bid for a banner. Responses to earlier banner requests are ignored from then on.</summary>
    public void RequestBanner(string adUnit, BannerType type)
    {
        if (!isStarted) return;

        bannerRequestCount++;
        var requestNumber = bannerRequestCount;

        var isLeaderboard = type != BannerType.Banner;
        var slot = isLeaderboard
            ? GetSetting("ads_amazon_android_leaderboard_id", "leaderboard id")
            : GetSetting("ads_amazon_android_banner_id", "banner id");
        if (slot is null) return;

        var size = isLeaderboard ? (728, 90) : (320, 50);
        Request(adUnit, slot, Banner, size, isCurrent: () => requestNumber == bannerRequestCount);
    }

    /// <summary>Requests a bid and passes the response on, if it is still current when it arrives.</summary>
    void Request(string adUnit, string slot, string kind, (int Width, int Height) size, Func<bool> isCurrent)
    {
        var answered = CreateCallback("amazon_ad_response");
        var failed = CreateCallback("amazon_ad_error");
        biddingSdk!.Request(slot, kind, size.Width, size.Height, answered, failed);

        Action<object> CreateCallback(string key) => response =>
        {
            if (isCurrent()) mediation.SetLocalExtraParameter(adUnit, key, response);
        };
    }

    /// <summary>Returns a setting from remote config. If it is empty, logs a warning and returns null.</summary>
    static string? GetSetting(string key, string title, string advice = "")
    {
        if (SDK.RemoteConfig.GetString(key) is { Length: > 0 } value) return value;

        Logger.LogWarning($"{Tag} Amazon {title} is null or empty{advice}");
        return null;
    }
}
