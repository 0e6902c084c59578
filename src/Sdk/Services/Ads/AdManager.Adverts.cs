/*
 * Passes requests, show calls and provider events on to two flows, one for interstitials and one
 * for rewarded videos, which keep their own counters and retry state. An interstitial must first
 * be allowed by InterstitialController, while a rewarded video goes straight to its flow. After
 * Subscribe, provider events reach the flows through virtual handlers that derived managers can
 * override. The flows call back into LogEvent, ReportRevenue and PayloadOf to report what
 * happened.
 */
namespace Corvantis.Ads;

// Full-screen ads, and the event subscriptions and logging for all ads.
public partial class AdManager
{
    public virtual void RequestInterstitial() => interstitials.Request();

    /// <param name="completed">Called when the game can continue, usually after the ad has ended.</param>
    public virtual AdShowResult ShowInterstitial(
        string placement, Action? completed = null, IReadOnlyDictionary<string, string>? customAnalyticsParams = null)
    {
        // Stays false without a controller, or if the rule throws before assigning, so the ad is
        // shown only after an explicit yes. A refusal calls back at once and never reaches the
        // flow, so its ShowCount and call events don't include it.
        var isAllowed = false;
        if (InterstitialController is { } rules) Log.Guard(() => isAllowed = rules.ShouldShowForPlacement(placement));
        if (!isAllowed)
        {
            completed.SafeInvoke();
            return AdShowResult.NotShown;
        }
        // The flow reports whether a reward was earned, which means nothing for an interstitial,
        // so the value is dropped.
        return interstitials.Show(placement, _ => completed?.Invoke(), customAnalyticsParams);
    }

    public virtual void RequestRewardedVideo() => rewardedVideos.Request();

    /// <param name="completed">Called with true if the reward was earned.</param>
    public virtual AdShowResult ShowRewardedVideo(
        string placement,
        Action<bool>? completed = null,
        IReadOnlyDictionary<string, string>? customAnalyticsParams = null) =>
        rewardedVideos.Show(placement, completed, customAnalyticsParams);

    /// <summary>
    /// Call this once per provider. A second call would attach each handler twice, and one
    /// impression would then be counted and its revenue reported twice.
    /// </summary>
    void Subscribe(AdProvider provider)
    {
        provider.InterstitialAdShown += AdProvider_InterstitialAdShown;
        provider.InterstitialAdClicked += AdProvider_InterstitialAdClicked;
        provider.InterstitialAdHidden += AdProvider_InterstitialAdHidden;
        provider.InterstitialAdLoaded += AdProvider_InterstitialAdLoaded;
        provider.InterstitialAdFailedToLoad += AdProvider_InterstitialAdFailedToLoad;
        provider.InterstitialAdFailedToDisplay += AdProvider_InterstitialAdFailedToDisplay;
        provider.InterstitialAdExpired += AdProvider_InterstitialAdExpired;

        provider.RewardedAdShown += AdProvider_RewardedAdShown;
        provider.RewardedAdClicked += AdProvider_RewardedAdClicked;
        provider.RewardedAdHidden += AdProvider_RewardedAdHidden;
        provider.RewardedAdLoaded += AdProvider_RewardedAdLoaded;
        provider.RewardedAdFailedToLoad += AdProvider_RewardedAdFailedToLoad;
        provider.RewardedAdFailedToDisplay += AdProvider_RewardedAdFailedToDisplay;
        provider.RewardedAdExpired += AdProvider_RewardedAdExpired;

        provider.BannerAdClicked += AdProvider_BannerAdClicked;
        provider.BannerAdLoaded += AdProvider_BannerAdLoaded;
    }

    /// <summary>
    /// An override must still call OnShown. It marks the ad as on screen, and without that mark the
    /// flow gives up on a show still running after 15 seconds and lets the game continue.
    /// </summary>
    protected virtual void AdProvider_InterstitialAdShown() => interstitials.OnShown();
    protected virtual void AdProvider_InterstitialAdClicked() => interstitials.OnClicked();
    protected virtual void AdProvider_InterstitialAdHidden() => interstitials.OnHidden();
    protected virtual void AdProvider_InterstitialAdLoaded() => interstitials.OnLoaded();
    protected virtual void AdProvider_InterstitialAdExpired() => interstitials.OnExpired();

    /// <summary>
    /// Besides logging, this schedules a new request after a delay, unless a retry is already
    /// pending.
    /// </summary>
    protected virtual void AdProvider_InterstitialAdFailedToLoad(string errorMessage) =>
        interstitials.OnFailedToLoad(errorMessage);

    /// <summary>
    /// Only logs the error. The show itself ends through the callback given to Display, or through
    /// the timeout.
    /// </summary>
    protected virtual void AdProvider_InterstitialAdFailedToDisplay(string errorMessage) =>
        interstitials.OnFailedToDisplay(errorMessage);

    protected virtual void AdProvider_RewardedAdShown() => rewardedVideos.OnShown();
    protected virtual void AdProvider_RewardedAdClicked() => rewardedVideos.OnClicked();
    protected virtual void AdProvider_RewardedAdHidden() => rewardedVideos.OnHidden();
    protected virtual void AdProvider_RewardedAdLoaded() => rewardedVideos.OnLoaded();
    protected virtual void AdProvider_RewardedAdExpired() => rewardedVideos.OnExpired();

    protected virtual void AdProvider_RewardedAdFailedToLoad(string errorMessage) =>
        rewardedVideos.OnFailedToLoad(errorMessage);

    protected virtual void AdProvider_RewardedAdFailedToDisplay(string errorMessage) =>
        rewardedVideos.OnFailedToDisplay(errorMessage);

    /// <summary>Logs an event about ads. Adds the ad provider's name and the memory status.</summary>
    internal void LogEvent(string name, Dictionary<string, object?>? payload = null)
    {
        var memory = MemoryPlugin.GetMemoryInfo();
        // Works on a copy, because a flow reuses one payload for all events of a show. The three
        // keys set here replace entries of the same name, and the provider's name is null while
        // there is no provider.
        Dictionary<string, object?> details = new(payload ?? [])
        {
            ["mediation"] = Provider?.Name,
            ["memory_available"] = memory.AvailableMemoryMb,
            ["memory_is_low"] = memory.IsLowMemory,
        };

        if (DebugLogsEnabled)
        {
            var text = string.Concat(details.Select(static pair => $"{pair.Key}={pair.Value}, "));
            Logger.Log($"{Provider?.LogPrefix} LogEvent \"{name}\" {{ {text} }}");
        }
        SDK.Analytics.LogEvent(name, details);
    }

    internal void ReportRevenue(AdInfo ad, string format)
    {
        // Needs a provider. The flows call this from OnShown, which a provider event triggers.
        var network = Provider!.Name;
        SDK.Attribution.SendAdRevenue(network, ad.NetworkName, ad.AdUnit, format, ad.Revenue);
        AppAnalyticsTracker.SendAdRevenue(network, ad.NetworkName, ad.AdUnit, format, ad.Revenue);
    }

    /// <summary>
    /// Returns a new dictionary on each call, so callers can add their own entries, as OnLoaded
    /// does. Revenue must be finite and within decimal's range, since the cast throws otherwise.
    /// </summary>
    internal static Dictionary<string, object?> PayloadOf(AdInfo ad) => new()
    {
        ["adunit"] = ad.AdUnit,
        ["network"] = ad.NetworkName,
        ["creative_id"] = ad.CreativeId,
        ["revenue"] = (decimal)ad.Revenue,
    };
}
