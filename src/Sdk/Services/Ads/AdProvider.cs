namespace Corvantis.Ads;

/// <summary>
/// Base class for adapters to ad networks. An adapter should raise a loaded or failed event after each load, and call
/// back exactly once after each attempt to show an ad, even if the ad could not be displayed.
/// </summary>
public abstract class AdProvider
{
    public abstract string Name { get; }
    public abstract bool Initialized { get; }
    public virtual string LogPrefix => "";
    protected AdManager Manager { get; private set; } = null!;

    public virtual void Initialize(AdManager adManager) => Manager = adManager;
    public virtual void SetGDPRConsentStatus(bool status) { }
    public virtual void ShowMediationDebugger() { }

    // Interstitials

    public event Action? InterstitialAdLoaded;
    public event Action<string>? InterstitialAdFailedToLoad;
    public event Action? InterstitialAdShown;
    public event Action? InterstitialAdClicked;
    public event Action? InterstitialAdHidden;
    public event Action<string>? InterstitialAdFailedToDisplay;
    public event Action? InterstitialAdExpired;

    public virtual bool InterstitialAdsAvailable => false;
    public bool InterstitialAdIsLoading { get; protected set; }
    public bool InterstitialAdIsLoaded { get; protected set; }
    public virtual AdInfo InterstitialAdInfo => AdInfo.Empty;
    /// <summary>The ad unit for interstitials; empty if there is none.</summary>
    public virtual string InterstitialAdUnit => "";
    /// <summary>Returns the ad unit for the next interstitial, or null to use the default ad unit.</summary>
    public Func<string?>? InterstitialAdUnitOverride { get; set; }

    /// <param name="cpmFloor">The minimum revenue per thousand impressions; negative for no minimum.</param>
    public abstract void RequestInterstitialAd(float cpmFloor);
    public abstract void ShowInterstitialAd(Action callback);
    public virtual void CheckIfInterstitialAdExpired() { }

    // Rewarded videos

    public event Action? RewardedAdLoaded;
    public event Action<string>? RewardedAdFailedToLoad;
    public event Action? RewardedAdShown;
    public event Action? RewardedAdClicked;
    public event Action? RewardedAdHidden;
    public event Action<string>? RewardedAdFailedToDisplay;
    public event Action? RewardedAdExpired;

    public virtual bool RewardedVideoAdsAvailable => false;
    public bool RewardedVideoIsLoading { get; protected set; }
    public bool RewardedVideoIsLoaded { get; protected set; }
    public virtual AdInfo RewardedVideoAdInfo => AdInfo.Empty;
    public virtual string RewardedVideoAdUnit => "";

    public abstract void RequestRewardedVideo();
    /// <param name="callback">Called with true if the reward was earned.</param>
    public abstract void ShowRewardedVideo(Action<bool> callback);
    public virtual void CheckIfRewardedVideoExpired() { }

    // Banners

    public event Action? BannerAdLoaded;
    public event Action? BannerAdClicked;

    public virtual bool BannerAdsAvailable => false;
    public virtual AdInfo BannerAdInfo => AdInfo.Empty;
    public virtual string BannerAdUnit => "";

    public virtual BannerType GetBannerType() => BannerType.Banner;
    public abstract void ShowBanner(BannerPosition position);
    public abstract void HideBanner();

    // Reports by adapters

    /// <summary>
    /// Updates the loading state and raises the matching event, if there is one. Exceptions in listeners are logged.
    /// </summary>
    protected void Report(AdFormat format, AdEvent what, string error = "")
    {
        var isAboutLoading = what is AdEvent.Loaded or AdEvent.FailedToLoad or AdEvent.Expired;
        if (isAboutLoading) SetLoaded(format, isLoaded: what == AdEvent.Loaded);

        switch (format)
        {
            case AdFormat.Interstitial: RaiseInterstitialEvent(what, error); break;
            case AdFormat.Rewarded: RaiseRewardedEvent(what, error); break;
            case AdFormat.Banner: RaiseBannerEvent(what); break;
        }
    }

    /// <summary>
    /// Sets whether an ad is loaded, and ends its loading state. Also called when a loaded ad is shown, because it
    /// cannot be reused.
    /// </summary>
    protected void SetLoaded(AdFormat format, bool isLoaded)
    {
        switch (format)
        {
            case AdFormat.Interstitial:
                InterstitialAdIsLoading = false;
                InterstitialAdIsLoaded = isLoaded;
                break;
            case AdFormat.Rewarded:
                RewardedVideoIsLoading = false;
                RewardedVideoIsLoaded = isLoaded;
                break;
        }
    }

    void RaiseInterstitialEvent(AdEvent what, string error)
    {
        switch (what)
        {
            case AdEvent.Loaded: InterstitialAdLoaded.SafeInvoke(); break;
            case AdEvent.FailedToLoad: InterstitialAdFailedToLoad.SafeInvoke(error); break;
            case AdEvent.Shown: InterstitialAdShown.SafeInvoke(); break;
            case AdEvent.Clicked: InterstitialAdClicked.SafeInvoke(); break;
            case AdEvent.Hidden: InterstitialAdHidden.SafeInvoke(); break;
            case AdEvent.FailedToDisplay: InterstitialAdFailedToDisplay.SafeInvoke(error); break;
            case AdEvent.Expired: InterstitialAdExpired.SafeInvoke(); break;
        }
    }

    void RaiseRewardedEvent(AdEvent what, string error)
    {
        switch (what)
        {
            case AdEvent.Loaded: RewardedAdLoaded.SafeInvoke(); break;
            case AdEvent.FailedToLoad: RewardedAdFailedToLoad.SafeInvoke(error); break;
            case AdEvent.Shown: RewardedAdShown.SafeInvoke(); break;
            case AdEvent.Clicked: RewardedAdClicked.SafeInvoke(); break;
            case AdEvent.Hidden: RewardedAdHidden.SafeInvoke(); break;
            case AdEvent.FailedToDisplay: RewardedAdFailedToDisplay.SafeInvoke(error); break;
            case AdEvent.Expired: RewardedAdExpired.SafeInvoke(); break;
        }
    }

    void RaiseBannerEvent(AdEvent what)
    {
        switch (what)
        {
            case AdEvent.Loaded: BannerAdLoaded.SafeInvoke(); break;
            case AdEvent.Clicked: BannerAdClicked.SafeInvoke(); break;
        }
    }
}
