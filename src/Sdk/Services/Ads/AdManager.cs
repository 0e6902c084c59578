using System.Collections;

namespace Corvantis.Ads;

/// <summary>The SDK's entry point for ads: loads, shows and counts the ads of one ad provider.</summary>
public partial class AdManager
{
    public const int MediationInitMaxDelay = 20;
    public const string DefaultProvider = "max";
    public const string TestProvider = "test";

    const string Tag = "[QRVSDK][Ads]";
    const string ProviderOverrideKey = "QRV_AdManager_AdProviderNameOverride";

    static readonly int[] defaultMilestones =
        [5, 10, 15, 20, 25, 30, 40, 50, 60, 70, 80, 90, 100, 110, 120, 130, 140, 150];

    readonly Dictionary<string, Func<AdProvider>> adProviders = [];
    readonly InterstitialFlow interstitials;
    readonly RewardedVideoFlow rewardedVideos;
    AdsConfigManager? adsConfigManager;

    public AdManager()
    {
        interstitials = new(this);
        rewardedVideos = new(this);
    }

    /// <summary>Raised when the ad provider is ready, just before <see cref="Initialized"/> becomes true.</summary>
    public event Action? InitializeCompleted;

    public static IReadOnlyList<int> LifetimeImpressionCountToSendEvent => defaultMilestones;

    public bool Initialized { get; private set; }
    public AdsConfig? Config => adsConfigManager?.Config;

    /// <summary>
    /// Decides when interstitials may be shown. Null until <see cref="Init"/>, so that none are shown before that.
    /// </summary>
    public IInterstitialController? InterstitialController { get; set; }
    public IBannerController? BannerController { get; set; }
    public IAdBlocker AdBlocker { get; set; } = new DefaultAdBlocker();

    /// <summary>The ad provider in use; null until one has been selected.</summary>
    protected internal AdProvider? Provider { get; private set; }
    protected internal AdsConfigManager ConfigManager =>
        adsConfigManager ?? throw new InvalidOperationException("The ads service has not been initialised yet");

    /// <summary>
    /// The names of the templates of the game's own ads, which serve as rewarded videos on desktop systems. Each
    /// template contains a <see cref="FullScreenAdvert"/>.
    /// </summary>
    protected virtual IReadOnlyList<string> HouseAdTemplates => [];

    public bool InterstitialAdsAvailable => interstitials.IsAvailable;
    public bool RewardedVideoAdsAvailable => rewardedVideos.IsAvailable;
    public bool HasCachedInterstitial => Provider is { InterstitialAdIsLoaded: true };
    public bool HasCachedRewardedVideo => Provider is { RewardedVideoIsLoaded: true };
    public int InterstitialImpressionLifetimeCount => interstitials.ImpressionLifetimeCount;
    public int RewardedImpressionLifetimeCount => rewardedVideos.ImpressionLifetimeCount;
    public int ImpressionLifetimeCount => InterstitialImpressionLifetimeCount + RewardedImpressionLifetimeCount;
    public int InterstitialRequestCount => interstitials.RequestCount;
    public int InterstitialShowCount => interstitials.ShowCount;
    public int InterstitialShowSuccessCount => interstitials.ShowSuccessCount;
    public int RewardedRequestCount => rewardedVideos.RequestCount;
    public int RewardedShowCount => rewardedVideos.ShowCount;
    public int RewardedShowSuccessCount => rewardedVideos.ShowSuccessCount;

    /// <summary>Whether the ad provider may show ads. Setting this to false also hides the banner.</summary>
    public bool AdsEnabled
    {
        get;
        set
        {
            field = value;
            if (!value) HideBanner();
        }
    } = true;

    public bool DebugLogsEnabled
    {
        get => PrefsEx.GetBool("QRV_AdManager_EnableDebugLogs", false);
        set => PrefsEx.SetBool("QRV_AdManager_EnableDebugLogs", value);
    }

    /// <summary>
    /// Overrides the ad provider specified by remote config; null for no override. Applied once per launch.
    /// </summary>
    public static string? ProviderOverride
    {
        get => Prefs.Has(ProviderOverrideKey) ? Prefs.GetString(ProviderOverrideKey) : null;
        set
        {
            if (value is null) Prefs.Delete(ProviderOverrideKey);
            else Prefs.SetString(ProviderOverrideKey, value);
            Prefs.SaveSoon();
        }
    }

    public virtual void RegisterAdProviders()
    {
        adProviders["dummy"] = static () => new DummyAdProvider();
        adProviders[DefaultProvider] = () => new MediationAdProvider(new DesktopNetwork(HouseAdTemplates));
        adProviders[TestProvider] = static () => new TestAdProvider();
    }

    public virtual void Init()
    {
        SDK.LifecycleHelper!.OnApplicationPauseEvent += OnPause;
        RegisterAdProviders();

        adsConfigManager = new(this);
        InterstitialController = new DefaultInterstitialController(adsConfigManager);
        BannerController = new DefaultBannerController(adsConfigManager);
        SDK.RemoteConfig.Updated += LoadRemoteConfigSettings;

        // If the app has just been updated, the install may predate these counters, so assume that it has already shown
        // many ads.
        var isUpdated = SDK.Stats.PrevAppVersion != SDK.Stats.AppVersion;
        var initialCount = isUpdated ? 1000 : 0;
        interstitials.SeedImpressionCount(initialCount);
        rewardedVideos.SeedImpressionCount(initialCount);

        TaskExtensions.RunTask(SelectAndInitAdProvider);
    }

    /// <summary>
    /// Creates the ad provider specified by <see cref="ProviderOverride"/> or, if that is null, by remote config.
    /// Creates the default one if none is specified or the name is unknown.
    /// </summary>
    public virtual AdProvider SelectAdProvider()
    {
        var name = ProviderOverride
            ?? SDK.RemoteConfig.GetStringWithExplicitDefaultValue("ads_mediation", DefaultProvider)
            ?? DefaultProvider;
        if (!adProviders.ContainsKey(name))
        {
            Logger.LogError($"{Tag} Unknown AdProvider name \"{name}\". Falling back to \"{DefaultProvider}\"");
            name = DefaultProvider;
        }
        Logger.Log($"{Tag} Using AdProvider \"{name}\"");
        return adProviders[name]();
    }

    /// <summary>
    /// Selects the ad provider and starts to initialise it. On the first launch, waits a while for remote config, which
    /// may specify the provider.
    /// </summary>
    public virtual async Task SelectAndInitAdProvider()
    {
        if (SDK.Stats.FirstStartup)
        {
            await Task.WhenAny(SDK.RemoteConfig.FetchingTask, Time.DelaySeconds(MediationInitMaxDelay));
        }

        Provider = SelectAdProvider();
        Provider.InterstitialAdUnitOverride = ConfigManager.InterstitialAdUnitOverride;
        SDK.LifecycleHelper!.Run(InitializeProvider(Provider));
    }

    IEnumerator InitializeProvider(AdProvider provider)
    {
        var started = Time.Utc;
        var regulations = SDK.DataRegulations;
        if (regulations.HasGDPRConsentStatus) provider.SetGDPRConsentStatus(regulations.GDPRConsentStatus);
        regulations.GDPRConsentStatusChanged += UpdateGDPRConsentStatus;

        provider.Initialize(this);
        Logger.Log($"{Tag} Waiting for ad provider to be initialized");
        while (!provider.Initialized) yield return null;

        LogEvent(AnalyticEvents.AdManagerInitialized, new() { ["time"] = MillisecondsSince(started) });
        Logger.Log($"{Tag} Ad provider initalized");
        Log.Guard(OnInitialized);
        Initialized = true;

        Subscribe(provider);
        LoadRemoteConfigSettings();
        interstitials.StartFirstRequest();
        rewardedVideos.StartFirstRequest();
        if (isBannerWanted) ShowBanner();
    }

    public virtual void OnInitialized() => InitializeCompleted.SafeInvoke();

    public void RegisterCustomCounter(string key, Func<int> counter) =>
        ConfigManager.RegisterCustomCounter(key, counter);

    public void UnregisterCustomCounter(string key) => ConfigManager.UnregisterCustomCounter(key);

    public void RegisterCustomInterstitialRestriction(string analyticsKey, Func<string, bool> check) =>
        ConfigManager.RegisterInterstitialRestriction(analyticsKey, check);

    public void UnregisterCustomInterstitialRestriction(string analyticsKey) =>
        ConfigManager.UnregisterInterstitialRestriction(analyticsKey);

    public void UpdateGDPRConsentStatus(bool status) => Provider?.SetGDPRConsentStatus(status);
    public void ShowMediationDebugger() => Provider?.ShowMediationDebugger();

    /// <summary>Does nothing on desktop systems.</summary>
    public Task SetFacebookATEFlag() => Task.CompletedTask;

    /// <summary>Returns a new id that links analytics events about the same ad.</summary>
    public int NextFunnelId()
    {
        const string key = "QRV_AdManager_FunnelIdCounter";
        var id = Prefs.GetInt(key) + 1;
        Prefs.SetInt(key, id);
        return id;
    }

    public void DebugLoadInterstitial() => (Provider as DummyAdProvider)?.DebugLoadInterstitial();
    public void DebugLoadRewardedVideo() => (Provider as DummyAdProvider)?.DebugLoadRewardedVideo();

    void LoadRemoteConfigSettings()
    {
        interstitials.LoadSettings();
        rewardedVideos.LoadSettings();
    }

    void OnPause(bool paused, float length)
    {
        if (paused || Provider is not { } provider) return;

        provider.CheckIfInterstitialAdExpired();
        provider.CheckIfRewardedVideoExpired();
    }

    internal static long MillisecondsSince(DateTime time) => (long)(Time.Utc - time).TotalMilliseconds;
}
