namespace Zorvane.Scripts.Managers.Ads;

/// <summary>
/// Manages the game's ads. The level editor's implementation shows none and never calls the <c>completed</c> callbacks.
/// </summary>
public interface IAdManager
{
    event Action? InitializeCompleted;

    /// <summary>Raised when a house video opens.</summary>
    event Action? VideoAdOpened;
    /// <summary>Raised when a house video has closed.</summary>
    event Action? VideoAdClosed;

    /// <summary>
    /// Raised after an interstitial request, even if no ad was shown, unless that is because another one is still
    /// playing.
    /// </summary>
    event Action<AdShowResultExtended>? AdShown;
    /// <summary>
    /// Raised when the game can continue after an interstitial request, usually after the ad has closed. Also raised if
    /// no ad was shown, unless that is because another one is still playing.
    /// </summary>
    event Action<AdShowResultExtended>? AdClosed;

    BannerPosition BannerPosition { get; }
    bool EnableBanners { get; }
    bool HasCachedInterstitial { get; }
    bool HasCachedRewardedVideo { get; }

    bool Initialized { get; }
    /// <summary>The ad settings in remote config. Null if there are none, or before <see cref="Init"/>.</summary>
    AdsConfig? Config { get; }
    int InterstitialImpressionLifetimeCount { get; }
    int RewardedImpressionLifetimeCount { get; }
    int ImpressionLifetimeCount { get; }
    bool DebugLogsEnabled { get; set; }
    int InterstitialRequestCount { get; }
    int InterstitialShowCount { get; }
    int InterstitialShowSuccessCount { get; }
    int RewardedRequestCount { get; }
    int RewardedShowCount { get; }
    int RewardedShowSuccessCount { get; }

    void Init();

    /// <summary>Whether remote config contains an ad badge with this ID.</summary>
    bool ShouldDisplayAdBadge(string placementId);

    AdShowResult ShowInterstitial(
        string placement,
        Action? completed = null,
        IReadOnlyDictionary<string, string>? customAnalyticsParams = null);

    /// <param name="completed">Called with true if the reward was earned.</param>
    AdShowResult ShowRewardedVideo(
        string placement,
        Action<bool>? completed = null,
        IReadOnlyDictionary<string, string>? customAnalyticsParams = null);

    /// <param name="completed">
    /// Called when the game can continue: usually after the ad has closed, or immediately if none is shown.
    /// </param>
    AdShowResultExtended ShowInterstitialWithExtendedResult(
        string placement,
        Action<AdShowResultExtended>? completed = null,
        IReadOnlyDictionary<string, string>? customAnalyticsParams = null);

    /// <summary>
    /// Records whether the ad that follows a finished game still has to be shown. If so, an ad may appear before the
    /// next game, provided that the player opens it within a few minutes.
    /// </summary>
    void SetGameAdAbandonedFlag(bool abandoned);

    /// <summary>Shows the ads that are due before a game opens. Completes once they have closed.</summary>
    /// <param name="completed">Called for each requested ad, whether or not it was shown.</param>
    Task ShowInterstitialsBeforeGameOpen(GameIntent intent, string? placement, Action<AdShowResultExtended>? completed);

    /// <summary>
    /// Waits a few seconds for a rewarded video to load, then shows it. Returns whether the reward was earned.
    /// </summary>
    Task<bool> TryToShowRewardedVideo(string placement);

    /// <summary>Waits for an ad to load, but no longer than the timeout. Returns whether it has loaded.</summary>
    Task<bool> WaitForAdIsLoaded(AdType adType, float timeoutInSeconds);

    /// <summary>Registers a counter that the pacing rules can refer to.</summary>
    void RegisterCustomCounter(string key, Func<int> counter);
    void UnregisterCustomCounter(string key);
    /// <summary>Registers an additional check for the interstitials that the pacing rules apply to.</summary>
    void RegisterCustomInterstitialRestriction(string analyticsKey, Func<string, bool> check);
    void UnregisterCustomInterstitialRestriction(string analyticsKey);

    void RequestInterstitial();
    void RequestRewardedVideo();
    void ShowBanner(BannerPosition position);
    void ShowBanner();
    void HideBanner();
    BannerType GetBannerType();
    void ShowMediationDebugger();
    Task SetFacebookATEFlag();
}
