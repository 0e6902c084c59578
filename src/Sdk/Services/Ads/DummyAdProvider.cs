/*
 * Simulates ads by reporting events straight to the base class, without a network, a delay or
 * state of its own. A load finishes only when a debug method reports its outcome, while a show
 * reports its end within the call itself.
 */
namespace Corvantis.Ads;

/// <summary>
/// An ad provider without any ads. Its debug methods simulate the result of loading, and requests to show an ad end
/// immediately.
/// </summary>
public sealed class DummyAdProvider : AdProvider
{
    const string LoadError = "FAILED";

    public override bool Initialized => true;
    public override string Name => "dummy";
    public override bool InterstitialAdsAvailable => true;
    public override bool RewardedVideoAdsAvailable => true;

    /// <summary>
    /// Reports neither success nor failure.
    /// </summary>
    public override void RequestInterstitialAd(float cpmFloor) { }
    public override void RequestRewardedVideo() { }
    public override void ShowBanner(BannerPosition position) { }
    public override void HideBanner() { }

    public override void ShowInterstitialAd(Action callback)
    {
        // Cleared first, so that listeners and the callback no longer find the ad marked as
        // loaded.
        SetLoaded(AdFormat.Interstitial, false);
        Report(AdFormat.Interstitial, AdEvent.Hidden);
        callback();
    }

    public override void ShowRewardedVideo(Action<bool> callback)
    {
        SetLoaded(AdFormat.Rewarded, false);
        Report(AdFormat.Rewarded, AdEvent.Hidden);
        // The reward is granted through this argument alone, as RewardEarned is not reported.
        callback(true);
    }

    public void DebugLoadInterstitial() => Report(AdFormat.Interstitial, AdEvent.Loaded);
    public void DebugLoadRewardedVideo() => Report(AdFormat.Rewarded, AdEvent.Loaded);
    public void DebugFailToLoadInterstitial() => Report(AdFormat.Interstitial, AdEvent.FailedToLoad, LoadError);
    public void DebugFailToLoadRewardedVideo() => Report(AdFormat.Rewarded, AdEvent.FailedToLoad, LoadError);
}
