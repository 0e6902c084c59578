namespace Corvantis.Ads;

/// <summary>
/// A header bidding service, where advertisers bid for an ad slot before the mediation network selects an ad.
/// </summary>
public interface IHeaderBiddingSdk
{
    void Initialize(string key, string mediation, bool isTesting);
    /// <summary>Requests a bid. Exactly one of the callbacks receives the response.</summary>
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

    bool isOn;
    bool hasRequestedInterstitial;
    int bannerRequest;

    public void Start(bool isTesting)
    {
        if (Setting("ads_amazon_android_sdk_key", "sdk key", ", please double check that it's properly configured") is not { } key) return;
        isOn = biddingSdk is not null && Log.Guard(() => biddingSdk.Initialize(key, AdManager.DefaultProvider, isTesting));
    }

    /// <summary>Requests a bid for an interstitial, but only once per launch.</summary>
    public void RequestInterstitial(string adUnit)
    {
        if (!isOn || hasRequestedInterstitial || Setting("ads_amazon_android_interstitial_id", "interstitial id") is not { } slot) return;
        hasRequestedInterstitial = true;
        var kind = SDK.RemoteConfig.GetStringWithExplicitDefaultValue("ads_amazon_interstitial_request_type", Interstitial);
        if (kind is not (Interstitial or Video))
        {
            Logger.LogError($"{Tag} Unknown amazon interstitial request type \"{kind}\". Return \"{Interstitial}\"");
            kind = Interstitial;
        }
        Request(adUnit, slot, kind, kind == Video ? (320, 480) : (0, 0), static () => true);
    }

    /// <summary>Requests a bid for a banner. Responses to earlier banner requests are ignored from then on.</summary>
    public void RequestBanner(string adUnit, BannerType type)
    {
        if (!isOn) return;
        var request = ++bannerRequest;
        var (key, title, size) = type == BannerType.Banner
            ? ("ads_amazon_android_banner_id", "banner id", (320, 50))
            : ("ads_amazon_android_leaderboard_id", "leaderboard id", (728, 90));
        if (Setting(key, title) is { } slot) Request(adUnit, slot, Banner, size, () => request == bannerRequest);
    }

    void Request(string adUnit, string slot, string kind, (int Width, int Height) size, Func<bool> isWanted)
    {
        biddingSdk!.Request(slot, kind, size.Width, size.Height, CreateCallback("amazon_ad_response"), CreateCallback("amazon_ad_error"));

        Action<object> CreateCallback(string key) => answer =>
        {
            if (isWanted()) mediation.SetLocalExtraParameter(adUnit, key, answer);
        };
    }

    static string? Setting(string key, string title, string advice = "")
    {
        if (SDK.RemoteConfig.GetString(key) is { Length: > 0 } value) return value;
        Logger.LogWarning($"{Tag} Amazon {title} is null or empty{advice}");
        return null;
    }
}
