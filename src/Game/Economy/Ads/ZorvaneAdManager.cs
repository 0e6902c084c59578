namespace Zorvane.Scripts.Managers.Ads;

/// <summary>Extends the SDK's ad manager with the game's own placements, rules and house videos.</summary>
public sealed partial class ZorvaneAdManager : AdManager, IAdManager
{
    public const string InterstitialSessionSaveKey = "InterstitialSessionShowCount";
    public const double MinutesBeforeAdAbandonReset = 5;

    static IAdManager? instance;

    readonly ISavedValue<GameStateVexo> classicGame;
    readonly IAppLifecycleAdsController lifecycle;
    readonly VideoAdsManager videoAds = new();

    ZorvaneInterstitialController? interstitialController;
    /// <summary>
    /// The number of ads being shown. Requests for interstitials are refused in the meantime, but a rewarded video can
    /// start over another ad.
    /// </summary>
    int adsPlaying;
    int successfulChecks;
    int shownInterstitials;

    static ZorvaneAdManager() => Statics.OnReset(static () => instance = null);

    public ZorvaneAdManager(ISavedValue<GameStateVexo> classicGame, IAppLifecycleAdsController lifecycle)
    {
        this.classicGame = classicGame;
        this.lifecycle = lifecycle;
    }

    /// <summary>
    /// The game's ad manager. Defaults to the one in the SDK, or to null if that is not an <see cref="IAdManager"/>.
    /// </summary>
    public static IAdManager? Instance
    {
        get => instance ??= SDK.Ads as IAdManager;
        set => instance = value;
    }

    public event Action? VideoAdOpened;
    public event Action? VideoAdClosed;
    public event Action<AdShowResultExtended>? AdShown;
    public event Action<AdShowResultExtended>? AdClosed;

    public BannerPosition BannerPosition => Config?.BannerPosition ?? BannerPosition.Top;
    public bool EnableBanners => Config?.EnableBanners ?? true;

    /// <summary>
    /// The fraction of interstitial requests since launch that showed an ad, including house videos. Only counts
    /// requests whose <see cref="AdShowResultExtended.AdCheckResult"/> is true.
    /// </summary>
    public float InterstitialShowRate => successfulChecks == 0 ? 0 : (float)shownInterstitials / successfulChecks;

    protected override IReadOnlyList<string> HouseAdTemplates => PlayingTips.Names;

    public override void Init()
    {
        base.Init();
        videoAds.Init();
        videoAds.AdOpened += () => VideoAdOpened.SafeInvoke();
        videoAds.AdClosed += () => VideoAdClosed.SafeInvoke();
        interstitialController = new(ConfigManager);
        InterstitialController = interstitialController;
        lifecycle.OnInterstitialShowRequested += ShowInterstitialOnlyWithPlacement;
    }

    public override void OnInitialized()
    {
        base.OnInitialized();
        RegisterCustomCounter(
            ZorvaneAdCustomCounters.GameStart,
            static () => ZorvaneGameStartCounterBySession.Instance.GameStartCounter);
        RegisterCustomInterstitialRestriction("rate_us_result", RateUsManager.CheckRateUsInterstitialRestriction);
        RegisterCustomInterstitialRestriction(ZorvaneAdPlacements.GameStartFromLobby, GameStartFromLobbyRestriction);
    }

    /// <summary>Refuses the first ad that is requested in a session for a game opened from the lobby.</summary>
    public bool GameStartFromLobbyRestriction(string placement)
    {
        if (placement != ZorvaneAdPlacements.GameStartFromLobby) return true;

        var count = LoadSessionCounts().GetValueOrDefault(placement);
        var isPassed = count > 1;
        ZorvaneLogger.Log($"Checking {placement} rule: showCount {count} -> {isPassed}", ZorvaneLogger.Context.Ads);
        return isPassed;
    }

    public bool ShouldDisplayAdBadge(string placementId) => Config?.AdBadges?.Badges?.ContainsKey(placementId) ?? false;

    static Dictionary<string, int> LoadSessionCounts() =>
        Storage.Session.Load<Dictionary<string, int>>(InterstitialSessionSaveKey, null) ?? [];
}
