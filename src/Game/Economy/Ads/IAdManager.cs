namespace Zorvane.Scripts.Managers.Ads;

/// <summary>The ads of the game. Every request completes, whether an ad is shown or not.</summary>
public interface IAdManager
{
    /// <summary>Raised when a house video covers the game, and when it has closed.</summary>
    event Action? VideoAdOpened, VideoAdClosed;

    BannerPosition BannerPosition { get; }
    bool EnableBanners { get; }
    bool HasCachedInterstitial { get; }
    bool HasCachedRewardedVideo { get; }

    bool Initialized { get; }
    /// <summary>Null if there is no ad config.</summary>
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

    /// <summary>Raised when an interstitial request was answered, and when it is over, even if no ad was shown.</summary>
    event Action<AdShowResultExtended>? AdShown, AdClosed;

    void Init();

    /// <summary>Whether the button for this placement shows an ad badge.</summary>
    bool ShouldDisplayAdBadge(string placementId);

    AdShowResult ShowInterstitial(
        string placement, Action? completed = null, IReadOnlyDictionary<string, string>? customAnalyticsParams = null);

    /// <param name="completed">Called with true if the reward was earned.</param>
    AdShowResult ShowRewardedVideo(
        string placement, Action<bool>? completed = null, IReadOnlyDictionary<string, string>? customAnalyticsParams = null);

    /// <param name="completed">Called when the ad has closed, or immediately if none is shown.</param>
    AdShowResultExtended ShowInterstitialWithExtendedResult(
        string placement, Action<AdShowResultExtended>? completed = null,
        IReadOnlyDictionary<string, string>? customAnalyticsParams = null);

    /// <summary>
    /// Records whether the ad after a finished game is still due. If so, it is shown before the next game, if that opens within minutes.
    /// </summary>
    void SetGameAdAbandonedFlag(bool abandoned);

    /// <summary>Shows the ads that are due before a game opens. Completes when they have closed, and never throws.</summary>
    /// <param name="completed">Called for each requested ad.</param>
    Task ShowInterstitialsBeforeGameOpen(GameIntent intent, string? placement, Action<AdShowResultExtended>? completed);

    /// <summary>Waits some seconds for a rewarded video and shows it. Returns whether the reward was earned.</summary>
    Task<bool> TryToShowRewardedVideo(string placement);

    /// <summary>Returns false if no ad is loaded before the timeout.</summary>
    Task<bool> WaitForAdIsLoaded(AdType adType, float timeoutInSeconds);

    /// <summary>Registers a counter that the pacing rules can refer to.</summary>
    void RegisterCustomCounter(string key, Func<int> counter);
    void UnregisterCustomCounter(string key);
    /// <summary>Registers an additional check that every placement has to pass.</summary>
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
    event Action? InitializeCompleted;
}
