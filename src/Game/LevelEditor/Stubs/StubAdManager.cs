/*
 * Stands in for the ad service with fixed answers, so that code which asks for ads can run without
 * one. Queries report that nothing is cached, counted or enabled, show requests report that
 * nothing was shown, and commands do nothing. The only state is Initialized, which Init sets
 * before it raises InitializeCompleted.
 */
namespace Zorvane.Scripts.LevelEditor;

/// <summary>An ad manager without any ads. Requests return immediately and never call back.</summary>
public sealed class StubAdManager : IAdManager
{
    /// <summary>
    /// The empty accessors drop the handlers, since these events are never raised. Subscribing
    /// therefore keeps no object alive.
    /// </summary>
    public event Action? VideoAdOpened { add { } remove { } }
    public event Action? VideoAdClosed { add { } remove { } }
    public event Action<AdShowResultExtended>? AdShown { add { } remove { } }
    public event Action<AdShowResultExtended>? AdClosed { add { } remove { } }
    /// <summary>
    /// Unlike the events above, this one stores its handlers, because Init raises it.
    /// </summary>
    public event Action? InitializeCompleted;

    public bool Initialized { get; set; }
    public BannerPosition BannerPosition => BannerPosition.Top;
    public bool EnableBanners => false;
    public bool HasCachedInterstitial => false;
    public bool HasCachedRewardedVideo => false;
    /// <summary>
    /// The setter ignores its value, so the logs stay off even after they have been switched on.
    /// </summary>
    public bool DebugLogsEnabled { get => false; set { } }
    public AdsConfig? Config => null;
    public int InterstitialImpressionLifetimeCount => 0;
    public int RewardedImpressionLifetimeCount => 0;
    public int ImpressionLifetimeCount => 0;
    public int InterstitialRequestCount => 0;
    public int InterstitialShowCount => 0;
    public int InterstitialShowSuccessCount => 0;
    public int RewardedRequestCount => 0;
    public int RewardedShowCount => 0;
    public int RewardedShowSuccessCount => 0;

    public void Init()
    {
        // Set before the event, so that handlers already see the manager as initialised. A second
        // call raises the event again.
        Initialized = true;
        InitializeCompleted?.Invoke();
    }

    /// <summary>
    /// The completed callback is not invoked here or in the other show methods, so callers must
    /// continue on the returned result.
    /// </summary>
    public AdShowResult ShowInterstitial(
        string placement,
        Action? completed = null,
        IReadOnlyDictionary<string, string>? customAnalyticsParams = null) =>
        AdShowResult.NotShown;

    public AdShowResult ShowRewardedVideo(
        string placement,
        Action<bool>? completed = null,
        IReadOnlyDictionary<string, string>? customAnalyticsParams = null) =>
        AdShowResult.NotShown;

    public AdShowResultExtended ShowInterstitialWithExtendedResult(
        string placement,
        Action<AdShowResultExtended>? completed = null,
        IReadOnlyDictionary<string, string>? customAnalyticsParams = null) =>
        AdShowResultExtended.NotShown;

    /// <summary>
    /// The task is already complete, so a game that awaits it opens without delay.
    /// </summary>
    public Task ShowInterstitialsBeforeGameOpen(
        GameIntent intent, string? placement, Action<AdShowResultExtended>? completed) =>
        Task.CompletedTask;

    public Task<bool> TryToShowRewardedVideo(string placement) => Task.FromResult(false);
    /// <summary>
    /// Returns false at once instead of waiting for the timeout, as no ad will ever load.
    /// </summary>
    public Task<bool> WaitForAdIsLoaded(AdType adType, float timeoutInSeconds) => Task.FromResult(false);
    public Task SetFacebookATEFlag() => Task.CompletedTask;
    public BannerType GetBannerType() => BannerType.Banner;
    public bool ShouldDisplayAdBadge(string placementId) => false;
    public void SetGameAdAbandonedFlag(bool abandoned) { }
    public void RegisterCustomCounter(string key, Func<int> counter) { }
    public void UnregisterCustomCounter(string key) { }
    public void RegisterCustomInterstitialRestriction(string analyticsKey, Func<string, bool> check) { }
    public void UnregisterCustomInterstitialRestriction(string analyticsKey) { }
    public void RequestInterstitial() { }
    public void RequestRewardedVideo() { }
    public void ShowBanner(BannerPosition position) { }
    public void ShowBanner() { }
    public void HideBanner() { }
    public void ShowMediationDebugger() { }
}
