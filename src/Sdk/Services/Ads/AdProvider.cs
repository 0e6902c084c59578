namespace Corvantis.Ads;

/// <summary>
/// Base class for adapters to ad networks. An adapter should raise a loaded or failed event after each load, and call back exactly once
/// after each attempt to show an ad, even if the ad could not be displayed.
/// </summary>
public abstract class AdProvider
{
    protected AdManager Manager { get; private set; } = null!;

    public event Action? InterstitialAdClicked, InterstitialAdShown, InterstitialAdHidden, InterstitialAdLoaded, InterstitialAdExpired;
    public event Action<string>? InterstitialAdFailedToLoad, InterstitialAdFailedToDisplay;
    public event Action? RewardedAdClicked, RewardedAdShown, RewardedAdHidden, RewardedAdLoaded, RewardedAdExpired;
    public event Action<string>? RewardedAdFailedToLoad, RewardedAdFailedToDisplay;
    public event Action? BannerAdClicked, BannerAdLoaded;

    public bool InterstitialAdIsLoading { get; protected set; }
    public bool InterstitialAdIsLoaded { get; protected set; }
    public bool RewardedVideoIsLoading { get; protected set; }
    public bool RewardedVideoIsLoaded { get; protected set; }

    /// <summary>Returns the ad unit for the next interstitial, or null to use the default ad unit.</summary>
    public Func<string?>? InterstitialAdUnitOverride { get; set; }

    public abstract bool Initialized { get; }
    public abstract string Name { get; }
    public virtual string LogPrefix => "";
    public virtual void Initialize(AdManager adManager) => Manager = adManager;

    public virtual bool InterstitialAdsAvailable => false;
    /// <summary>The ad unit for interstitials; empty if there is none.</summary>
    public virtual string InterstitialAdUnit => "";
    public virtual AdInfo InterstitialAdInfo => AdInfo.Empty;
    /// <param name="cpmFloor">The minimum revenue per thousand impressions; negative for no minimum.</param>
    public abstract void RequestInterstitialAd(float cpmFloor);
    public abstract void ShowInterstitialAd(Action callback);
    public virtual void CheckIfInterstitialAdExpired() { }

    public virtual bool RewardedVideoAdsAvailable => false;
    public virtual string RewardedVideoAdUnit => "";
    public virtual AdInfo RewardedVideoAdInfo => AdInfo.Empty;
    public abstract void RequestRewardedVideo();
    /// <param name="callback">Called with true if the reward was earned.</param>
    public abstract void ShowRewardedVideo(Action<bool> callback);
    public virtual void CheckIfRewardedVideoExpired() { }

    public virtual bool BannerAdsAvailable => false;
    public virtual string BannerAdUnit => "";
    public virtual AdInfo BannerAdInfo => AdInfo.Empty;
    public abstract void ShowBanner(BannerPosition position);
    public abstract void HideBanner();
    public virtual BannerType GetBannerType() => BannerType.Banner;

    public virtual void SetGDPRConsentStatus(bool status) { }
    public virtual void ShowMediationDebugger() { }

    /// <summary>Updates the loading state and raises the matching event, if there is one. Exceptions in listeners are logged.</summary>
    protected void Report(AdFormat format, AdEvent what, string error = "")
    {
        if (what is AdEvent.Loaded or AdEvent.FailedToLoad or AdEvent.Expired) SetLoaded(format, what == AdEvent.Loaded);
        switch (format, what)
        {
            case (AdFormat.Interstitial, AdEvent.Loaded): InterstitialAdLoaded.SafeInvoke(); break;
            case (AdFormat.Interstitial, AdEvent.FailedToLoad): InterstitialAdFailedToLoad.SafeInvoke(error); break;
            case (AdFormat.Interstitial, AdEvent.Shown): InterstitialAdShown.SafeInvoke(); break;
            case (AdFormat.Interstitial, AdEvent.Clicked): InterstitialAdClicked.SafeInvoke(); break;
            case (AdFormat.Interstitial, AdEvent.Hidden): InterstitialAdHidden.SafeInvoke(); break;
            case (AdFormat.Interstitial, AdEvent.FailedToDisplay): InterstitialAdFailedToDisplay.SafeInvoke(error); break;
            case (AdFormat.Interstitial, AdEvent.Expired): InterstitialAdExpired.SafeInvoke(); break;
            case (AdFormat.Rewarded, AdEvent.Loaded): RewardedAdLoaded.SafeInvoke(); break;
            case (AdFormat.Rewarded, AdEvent.FailedToLoad): RewardedAdFailedToLoad.SafeInvoke(error); break;
            case (AdFormat.Rewarded, AdEvent.Shown): RewardedAdShown.SafeInvoke(); break;
            case (AdFormat.Rewarded, AdEvent.Clicked): RewardedAdClicked.SafeInvoke(); break;
            case (AdFormat.Rewarded, AdEvent.Hidden): RewardedAdHidden.SafeInvoke(); break;
            case (AdFormat.Rewarded, AdEvent.FailedToDisplay): RewardedAdFailedToDisplay.SafeInvoke(error); break;
            case (AdFormat.Rewarded, AdEvent.Expired): RewardedAdExpired.SafeInvoke(); break;
            case (AdFormat.Banner, AdEvent.Loaded): BannerAdLoaded.SafeInvoke(); break;
            case (AdFormat.Banner, AdEvent.Clicked): BannerAdClicked.SafeInvoke(); break;
        }
    }

    /// <summary>
    /// Sets whether an ad is loaded, and ends its loading state. Also called when a loaded ad is shown, because it cannot be reused.
    /// </summary>
    protected void SetLoaded(AdFormat format, bool isLoaded)
    {
        if (format == AdFormat.Interstitial) (InterstitialAdIsLoading, InterstitialAdIsLoaded) = (false, isLoaded);
        if (format == AdFormat.Rewarded) (RewardedVideoIsLoading, RewardedVideoIsLoaded) = (false, isLoaded);
    }
}
