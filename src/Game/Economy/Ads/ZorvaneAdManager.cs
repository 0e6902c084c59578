namespace Zorvane.Scripts.Managers.Ads;

/// <summary>The adverts of the game: the SDK's, with the game's own placements, rules and house videos.</summary>
public sealed partial class ZorvaneAdManager : AdManager, IAdManager
{
    public const string InterstitialSessionSaveKey = "InterstitialSessionShowCount";
    public const double MinutesBeforeAdAbandonReset = 5;

    static IAdManager? instance;

    readonly ISavedValue<GameStateVexo> classicGame;
    readonly IAppLifecycleAdsController lifecycle;
    readonly VideoAdsManager videoAds = new();
    ZorvaneInterstitialController? interstitialController;
    /// <summary>An advert is on the screen: no other may come.</summary>
    bool isAdPlaying;
    int successfulChecks, shownInterstitials;

    static ZorvaneAdManager() => Statics.OnReset(static () => instance = null);

    public ZorvaneAdManager(ISavedValue<GameStateVexo> classicGame, IAppLifecycleAdsController lifecycle) =>
        (this.classicGame, this.lifecycle) = (classicGame, lifecycle);

    /// <summary>Null where the SDK has other adverts than the game's.</summary>
    public static IAdManager? Instance { get => instance ??= SDK.Ads as IAdManager; set => instance = value; }

    public event Action? VideoAdOpened, VideoAdClosed;
    public event Action<AdShowResultExtended>? AdShown, AdClosed;

    public BannerPosition BannerPosition => Config?.BannerPosition ?? BannerPosition.Top;
    public bool EnableBanners => Config?.EnableBanners ?? true;

    /// <summary>The share of this run's allowed interstitials that the network had.</summary>
    public float InterstitialShowRate => successfulChecks == 0 ? 0 : (float)shownInterstitials / successfulChecks;

    protected override IReadOnlyList<string> HouseFilms => PlayingTips.Names;

    public override void Init()
    {
        base.Init();
        videoAds.Init();
        videoAds.AdOpened += () => VideoAdOpened.SafeInvoke();
        videoAds.AdClosed += () => VideoAdClosed.SafeInvoke();
        InterstitialController = interstitialController = new(ConfigManager);
        lifecycle.OnInterstitialShowRequested += ShowInterstitialOnlyWithPlacement;
    }

    public override void OnInitialized()
    {
        base.OnInitialized();
        RegisterCustomCounter(ZorvaneAdCustomCounters.GameStart, static () => ZorvaneGameStartCounterBySession.Instance.GameStartCounter);
        RegisterCustomInterstitialRestriction("rate_us_result", RateUsManager.CheckRateUsInterstitialRestriction);
        RegisterCustomInterstitialRestriction(ZorvaneAdPlacements.GameStartFromLobby, GameStartFromLobbyRestriction);
    }

    /// <summary>The first new game of a session begins without an advert.</summary>
    public bool GameStartFromLobbyRestriction(string placement)
    {
        if (placement != ZorvaneAdPlacements.GameStartFromLobby) return true;
        var count = LoadSessionCounts().GetValueOrDefault(placement);
        var isPassed = count > 1;
        ZorvaneLogger.Log($"Checking {placement} rule: showCount {count} -> {isPassed}", ZorvaneLogger.Context.Ads);
        return isPassed;
    }

    public bool ShouldDisplayAdBadge(string placementId) => Config?.BadgesOfButtons?.Badges?.ContainsKey(placementId) ?? false;

    static Dictionary<string, int> LoadSessionCounts() =>
        Storage.Session.Load<Dictionary<string, int>>(InterstitialSessionSaveKey, null) ?? [];
}
