/*
 * Drives a mediation SDK and turns its events into the completion callbacks that callers pass when
 * they show an ad. Initialize subscribes to the events and starts the SDK; until the SDK's
 * callback sets isReady, requests and banner calls return without effect. A request remembers the
 * unit it loads, and showing, expiry checks and ad info use that remembered unit. Showing an
 * interstitial or rewarded video stores a callback, which OnAdEvent runs once the ad is hidden or
 * fails to display, and which also requests the next ad.
 */
using System.Globalization;

namespace Corvantis.Ads;

/// <summary>Loads and shows ads from a mediation network. The ad units are specified in remote config.</summary>
public class MediationAdProvider(IMediationSdk sdk, IHeaderBiddingSdk? biddingSdk = null) : AdProvider
{
    const string PriceFloorParameter = "jC7Fp";

    readonly HeaderBidding bidding = new(biddingSdk, sdk);

    /// <summary>
    /// The unit of the latest load, empty before the first one. It is kept because
    /// InterstitialAdUnit can return another unit by the time the ad is shown.
    /// </summary>
    string interstitialUnit = "";
    string rewardedUnit = "";
    string bannerUnit = "";
    /// <summary>
    /// Null until the first banner is created, which tells ShowBanner that there is nothing to
    /// destroy yet.
    /// </summary>
    BannerPosition? bannerPosition;
    bool isReady;
    bool isRewardEarned;

    // Called when the current ad has ended or could not be displayed.
    Action? interstitialEnded;
    Action? rewardedVideoEnded;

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
            // The override wins over both configured units; null or empty falls through to them.
            var overridingUnit = InterstitialAdUnitOverride?.Invoke();
            if (!string.IsNullOrEmpty(overridingUnit)) return overridingUnit;

            // Counts of 0 and 1 both qualify; from 2 on, the express unit is ignored. If it is not
            // configured, the regular unit serves the first request too.
            var isFirstRequest = Manager.InterstitialRequestCount <= 1;
            var expressUnit = isFirstRequest ? AdUnitNamed("ads_max_android_express_interstitial_id") : "";
            return expressUnit.Length > 0 ? expressUnit : AdUnitNamed("ads_max_android_interstitial_id");
        }
    }

    /// <summary>Returns the ad unit for a key in remote config, or an empty string if there is none.</summary>
    protected virtual string AdUnitNamed(string key) => SDK.RemoteConfig.GetString(key) ?? "";

    public override void Initialize(AdManager adManager) => TaskExtensions.RunTask(async () =>
    {
        base.Initialize(adManager);
        await adManager.SetFacebookATEFlag();
        IDFAHelper.ForceRefreshed += () => adManager.SetFacebookATEFlag();

        // Subscribe before initializing, so that no event raised during startup is missed.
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
        // A negative floor is not sent, whereas 0 is sent as a real value.
        if (cpmFloor >= 0)
        {
            // The invariant culture keeps the decimal point: 1.5 becomes "1.5", even on a device
            // whose language would write "1,5".
            var floor = cpmFloor.ToString(CultureInfo.InvariantCulture);
            sdk.SetExtraParameter(unit, PriceFloorParameter, floor);
        }
        sdk.Load(AdFormat.Interstitial, unit);
        bidding.RequestInterstitial(unit);
    }

    /// <summary>
    /// Shows the loaded interstitial. If remote config enables immediate callbacks, calls back at once, so that the
    /// game continues behind the ad. Otherwise calls back when the ad has ended or could not be displayed.
    /// </summary>
    public override void ShowInterstitialAd(Action callback)
    {
        var isImmediate =
            SDK.RemoteConfig.GetBoolWithExplicitDefaultValue("ads_interstitial_immediate_callback", false);
        // Set this before calling Show, because a display failure could be reported while Show is
        // still running. In immediate mode it only requests the next ad, so that the callback runs
        // once.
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
        // The ad counts as expired when it is still marked as loaded here but the SDK no longer
        // has it ready.
        var hasExpired = InterstitialAdIsLoaded && !sdk.IsReady(AdFormat.Interstitial, interstitialUnit);
        if (hasExpired) Report(AdFormat.Interstitial, AdEvent.Expired);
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
        // Clear the result of the previous video, or its reward would be granted again for this
        // one.
        isRewardEarned = false;
        rewardedVideoEnded = () =>
        {
            // Read the result before requesting the next video, so that the callback gets the
            // outcome of this show.
            var isEarned = isRewardEarned;
            Manager.RequestRewardedVideo();
            callback(isEarned);
        };

        SetLoaded(AdFormat.Rewarded, false);
        sdk.Show(AdFormat.Rewarded, rewardedUnit);
    }

    public override void CheckIfRewardedVideoExpired()
    {
        var hasExpired = RewardedVideoIsLoaded && !sdk.IsReady(AdFormat.Rewarded, rewardedUnit);
        if (hasExpired) Report(AdFormat.Rewarded, AdEvent.Expired);
    }

    public override void ShowBanner(BannerPosition position)
    {
        var unit = AdUnitNamed("ads_max_android_banner_id");
        if (!isReady || unit.Length == 0) return;

        // Recreate the banner only if its position or unit has changed; otherwise the existing
        // one, perhaps hidden, is shown again.
        if (bannerPosition != position || bannerUnit != unit)
        {
            // This must run before bannerUnit is overwritten, because the old banner is registered
            // under the old unit.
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
        // The reward is only recorded here and reaches the caller when the video ends, so this
        // event has to arrive before Hidden.
        if (adEvent == AdEvent.RewardEarned) isRewardEarned = true;
        Report(format, adEvent, $"code: {code}");
        if (adEvent is not (AdEvent.Hidden or AdEvent.FailedToDisplay)) return;

        if (format == AdFormat.Interstitial) EndShow(ref interstitialEnded);
        else EndShow(ref rewardedVideoEnded);
    }

    static void EndShow(ref Action? pending)
    {
        // Clear the field before invoking. The callback may show another ad and store a new
        // callback, which clearing afterwards would erase. A repeated end event also cannot run
        // the same callback twice.
        var ended = pending;
        pending = null;
        ended.SafeInvoke();
    }

    AdInfo InfoOf(string unit)
    {
        // An empty unit means that nothing has been requested yet, so the SDK is not asked.
        if (unit.Length == 0) return CreateUnknown("null");
        return sdk.InfoOf(unit) ?? CreateUnknown(unit);

        static AdInfo CreateUnknown(string unit) => new(unit, NetworkName: "null", CreativeId: "null", Revenue: 0);
    }
}
