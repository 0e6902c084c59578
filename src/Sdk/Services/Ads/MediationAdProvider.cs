using System.Globalization;

namespace Corvantis.Ads;

/// <summary>Loads and shows ads from a mediation network. The ad units are specified in remote config.</summary>
public class MediationAdProvider(IMediationSdk sdk, IHeaderBiddingSdk? bidding = null) : AdProvider
{
    const string PriceFloorParameter = "jC7Fp";

    readonly HeaderBidding bidding = new(bidding, sdk);
    string interstitialUnit = "";
    string rewardedUnit = "";
    string bannerUnit = "";
    BannerPosition? bannerPosition;
    /// <summary>Called when the current ad has ended or could not be displayed.</summary>
    Action? interstitialEnded, rewardedVideoEnded;
    bool isReady;
    bool isRewardEarned;

    public override bool Initialized => isReady;
    public override string Name => AdManager.DefaultProvider;
    public override string LogPrefix => "[Mediation][QRV]";

    public override bool InterstitialAdsAvailable => true;
    public override AdInfo InterstitialAdInfo => InfoOf(interstitialUnit);
    public override bool RewardedVideoAdsAvailable => true;
    public override string RewardedVideoAdUnit => AdUnitNamed("ads_max_android_rewarded_video_id");
    public override AdInfo RewardedVideoAdInfo => InfoOf(rewardedUnit);
    public override bool BannerAdsAvailable => true;
    public override string BannerAdUnit => bannerUnit;
    public override AdInfo BannerAdInfo => InfoOf(bannerUnit);
    public override BannerType GetBannerType() => sdk.IsTablet ? BannerType.BigBanner : BannerType.Banner;

    /// <summary>The ad unit for interstitials. The first request after launch can use a separate unit.</summary>
    public override string InterstitialAdUnit
    {
        get
        {
            if (InterstitialAdUnitOverride?.Invoke() is { Length: > 0 } other) return other;
            if (Manager.InterstitialRequestCount <= 1 && AdUnitNamed("ads_max_android_express_interstitial_id") is { Length: > 0 } express)
            {
                return express;
            }
            return AdUnitNamed("ads_max_android_interstitial_id");
        }
    }

    /// <summary>Returns the ad unit for a key in remote config, or an empty string if there is none.</summary>
    protected virtual string AdUnitNamed(string key) => SDK.RemoteConfig.GetString(key) ?? "";

    public override void Initialize(AdManager adManager) => TaskExtensions.RunTask(async () =>
    {
        base.Initialize(adManager);
        await adManager.SetFacebookATEFlag();
        IDFAHelper.ForceRefreshed += () => adManager.SetFacebookATEFlag();
        sdk.AdEventRaised += OnAdEvent;
        bidding.Start(adManager.DebugLogsEnabled);
        sdk.SetVerboseLogging(adManager.DebugLogsEnabled);
        sdk.Initialize(SDK.RemoteConfig.GetString("ads_max_sdk_key"), SDK.GameServer.ExternalId, () =>
        {
            isReady = true;
            if (SDK.RemoteConfig.GetBoolWithExplicitDefaultValue("ads_max_mute", true)) sdk.SetMuted(true);
        });
    });

    public override void RequestInterstitialAd(float cpmFloor)
    {
        var unit = InterstitialAdUnit;
        if (!isReady || unit.Length == 0) return;
        InterstitialAdIsLoading = true;
        interstitialUnit = unit;
        if (cpmFloor >= 0) sdk.SetExtraParameter(unit, PriceFloorParameter, cpmFloor.ToString(CultureInfo.InvariantCulture));
        sdk.Load(AdFormat.Interstitial, unit);
        bidding.RequestInterstitial(unit);
    }

    /// <summary>
    /// Shows the loaded interstitial. If remote config enables immediate callbacks, calls back at once, so that the
    /// game continues behind the ad. Otherwise calls back when the ad has ended or could not be displayed.
    /// </summary>
    public override void ShowInterstitialAd(Action callback)
    {
        var isImmediate = SDK.RemoteConfig.GetBoolWithExplicitDefaultValue("ads_interstitial_immediate_callback", false);
        interstitialEnded = () =>
        {
            Manager.RequestInterstitial();
            if (!isImmediate) callback();
        };
        SetLoaded(AdFormat.Interstitial, false);
        sdk.Show(AdFormat.Interstitial, interstitialUnit);
        if (isImmediate) callback();
    }

    public override void CheckIfInterstitialAdExpired()
    {
        if (InterstitialAdIsLoaded && !sdk.IsReady(AdFormat.Interstitial, interstitialUnit)) Report(AdFormat.Interstitial, AdEvent.Expired);
    }

    public override void RequestRewardedVideo()
    {
        var unit = RewardedVideoAdUnit;
        if (!isReady || unit.Length == 0) return;
        RewardedVideoIsLoading = true;
        rewardedUnit = unit;
        sdk.Load(AdFormat.Rewarded, unit);
    }

    public override void ShowRewardedVideo(Action<bool> callback)
    {
        isRewardEarned = false;
        rewardedVideoEnded = () =>
        {
            var isEarned = isRewardEarned;
            Manager.RequestRewardedVideo();
            callback(isEarned);
        };
        SetLoaded(AdFormat.Rewarded, false);
        sdk.Show(AdFormat.Rewarded, rewardedUnit);
    }

    public override void CheckIfRewardedVideoExpired()
    {
        if (RewardedVideoIsLoaded && !sdk.IsReady(AdFormat.Rewarded, rewardedUnit)) Report(AdFormat.Rewarded, AdEvent.Expired);
    }

    public override void ShowBanner(BannerPosition position)
    {
        var unit = AdUnitNamed("ads_max_android_banner_id");
        if (!isReady || unit.Length == 0) return;
        if (bannerPosition != position || bannerUnit != unit)
        {
            if (bannerPosition is not null) sdk.DestroyBanner(bannerUnit);
            bannerUnit = unit;
            bannerPosition = position;
            sdk.CreateBanner(unit, position);
            bidding.RequestBanner(unit, GetBannerType());
        }
        sdk.ShowBanner(unit);
    }

    public override void HideBanner()
    {
        if (isReady && bannerUnit.Length > 0) sdk.HideBanner(bannerUnit);
    }

    public override void SetGDPRConsentStatus(bool status) => sdk.SetHasUserConsent(status);
    public override void ShowMediationDebugger() => sdk.ShowMediationDebugger();

    void OnAdEvent(AdFormat format, AdEvent adEvent, int code)
    {
        if (adEvent == AdEvent.RewardEarned) isRewardEarned = true;
        Report(format, adEvent, $"code: {code}");
        if (adEvent is AdEvent.Hidden or AdEvent.FailedToDisplay)
        {
            EndShow(ref (format == AdFormat.Interstitial ? ref interstitialEnded : ref rewardedVideoEnded));
        }
    }

    static void EndShow(ref Action? pending)
    {
        var ended = pending;
        pending = null;
        ended.SafeInvoke();
    }

    AdInfo InfoOf(string unit) =>
        unit.Length > 0 && sdk.InfoOf(unit) is { } info ? info : new(unit.Length > 0 ? unit : "null", "null", "null", 0);
}
