namespace Zorvane.Scripts.Managers.Ads;

/// <summary>The adverts as the game uses them: each request ends by itself, with an advert or without.</summary>
public interface IAdManager
{
    /// <summary>A house video covers the game, or has gone again.</summary>
    event Action? VideoAdOpened, VideoAdClosed;

    BannerPosition BannerPosition { get; }
    bool EnableBanners { get; }
    bool HasCachedInterstitial { get; }
    bool HasCachedRewardedVideo { get; }

    bool Initialized { get; }
    /// <summary>Null without one.</summary>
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

    /// <summary>A request for an interstitial was answered, also when nothing is shown; and it is over.</summary>
    event Action<AdShowResultExtended>? AdShown, AdClosed;

    void Init();

    /// <summary>Whether the button that leads to this placement tells of an advert.</summary>
    bool ShouldDisplayAdBadge(string placementId);

    AdShowResult ShowInterstitial(
        string placement, Action? completed = null, IReadOnlyDictionary<string, string>? customAnalyticsParams = null);

    /// <param name="completed">With true when the reward was earned.</param>
    AdShowResult ShowRewardedVideo(
        string placement, Action<bool>? completed = null, IReadOnlyDictionary<string, string>? customAnalyticsParams = null);

    /// <param name="completed">When the advert is over, or at once when there is none.</param>
    AdShowResultExtended ShowInterstitialWithExtendedResult(
        string placement, Action<AdShowResultExtended>? completed = null,
        IReadOnlyDictionary<string, string>? customAnalyticsParams = null);

    /// <summary>Notes that the player may leave a finished game now; the next game that opens soon has an advert for it.</summary>
    void SetGameAdAbandonedFlag(bool abandoned);

    /// <summary>Ends when the adverts that come before a game are over. It never fails.</summary>
    /// <param name="completed">Called for each one that was tried.</param>
    Task ShowInterstitialsBeforeGameOpen(GameIntent intent, string? placement, Action<AdShowResultExtended>? completed);

    /// <summary>Waits some seconds for a rewarded video and shows it. True when the reward was earned.</summary>
    Task<bool> TryToShowRewardedVideo(string placement);

    /// <summary>False when the time is over before there is one.</summary>
    Task<bool> WaitForAdIsLoaded(AdType adType, float timeoutInSeconds);

    /// <summary>A counter that the pacing rules can name.</summary>
    void RegisterCustomCounter(string key, Func<int> counter);
    void UnregisterCustomCounter(string key);
    /// <summary>A further check that each placement has to pass.</summary>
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
