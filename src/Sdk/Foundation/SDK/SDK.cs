namespace Corvantis;

/// <summary>
/// Static access to the main services of the SDK. Most are created on first use, unless the game has assigned its own.
/// </summary>
public static class SDK
{
    const string Tag = "[QRVSDK]";

    /// <summary>The number of milliseconds that <see cref="RetryCooldown"/> waits for each requested second.</summary>
    static float cooldownScale = 1000;

    static SDK() => Statics.OnReset(static () =>
    {
        ResetCoreServices();
        Rewards = null!;
        DataRegulations = null!;
        Ads = null!;
        InApps = null!;
        PushNotifications = null!;
        AssetBundles = null!;
        cooldownScale = 1000;
    });

    public static SDKSettings Settings { get => field ??= new(); private set; }
    public static SDKStats Stats { get => field ??= new(); set; }
    public static RemoteConfig RemoteConfig { get => field ??= new(); set; }
    public static Analytics.Analytics Analytics { get => field ??= new(); set; }
    public static AttributionManager Attribution { get => field ??= new(); set; }
    public static RewardsManager Rewards { get => field ??= new(); set; }
    public static GameServer.GameServer GameServer { get => field ??= new(); set; }
    public static CloudSave CloudSave { get => field ??= new(); set; }
    public static DataRegulationsManager DataRegulations { get => field ??= new(); set; }
    public static AdManager Ads { get => field ??= new(); set; }
    public static BaseInApps InApps { get => field ??= new InApps3(); set; }
    public static IPushNotifications PushNotifications { get => field ??= PushNotificationsFactory.Create(); set; }
    public static AssetBundleManager AssetBundles { get => field ??= new(); set; }

    /// <summary>
    /// An object for components of the SDK that must survive scene changes; null before <see cref="Init"/>.
    /// </summary>
    public static SceneObject? SceneObject { get; private set; }
    public static AppLifecycleHelper? LifecycleHelper { get; private set; }
    public static bool Initialized { get; private set; }

    /// <summary>Initialises the SDK. Further calls only log an error.</summary>
    public static void Init(GameServerConfig? gameServerConfig)
    {
        if (Initialized)
        {
            LogError($"{Tag} Already initialized");
            return;
        }

        Log($"{Tag} Init");
        Initialized = true;
        SceneObject = SceneObject.Create("CorvantisSDK");
        SceneObject.KeepAcrossScenes();
        LifecycleHelper = SceneObject.Add<AppLifecycleHelper>();

        Step("storage", () => Storage.Init(LifecycleHelper));
        Step("statistics", static () => Stats.Init());
        Step("analytics", static () => Analytics.Init());
        GameServer.ApiLevel = InApps.RequiredApiLevel;
        Step("game server", () => GameServer.Init(gameServerConfig));
        Step("ads", static () => Ads.Init());
        Step("purchases", static () => InApps.Init());
        Step("rewards", static () => Rewards.Init());
        Step("push notifications", static () => PushNotifications.Init());
        Step("asset bundles", static () => AssetBundles.Init());

        LogStartupTime();
        Analytics.LogIfAppFirstStartup();
        Analytics.LogAdTrackingStatus();
        Analytics.LogIfAppUpdated();
        SetDefaultCrashMetadata();
    }

    /// <summary>Initialises a service. A failure is logged, and the remaining services are still initialised.</summary>
    static void Step(string service, Action start)
    {
        Log($"{Tag} Init: {service}");
        Zorvane.Engine.Log.Guard(start);
    }

    public static void Log(string text) => Logger.Log(text);
    public static void LogError(string text) => Logger.LogError(text);

    /// <summary>Attaches a custom key/value pair to crash reports.</summary>
    public static void SetCrashMetadata(string key, string value)
    {
        Zorvane.Engine.Log.SetCrashFact(key, value);
        TaskExtensions.RunTask(() => AppAnalyticsTracker.SetCrashKey(key, value));
    }

    /// <summary>Waits before a retry. Cancelling ends the wait early without an exception.</summary>
    public static async Task RetryCooldown(float seconds, float maxCooldown, CancellationTokenSource? cts = null)
    {
        var milliseconds = (int)(cooldownScale * Math.Min(seconds, maxCooldown));
        try { await Time.Delay(Math.Max(0, milliseconds), cts?.Token ?? default); }
        catch (Exception e) when (e is OperationCanceledException or ObjectDisposedException) { }
    }

    public static void LogStartupTime()
    {
        if (!StartupTime.Initialized()) return;

        var engineTime = (long)(Time.Real * 1000);
        Analytics.LogAppStartTime(
            StartupTime.GetTimeFromStartup(),
            engineTime,
            StartupTime.GetTimeFromStartupSysctl(),
            Stats.FirstStartup);
    }

    public static void SetDefaultCrashMetadata() => TaskExtensions.RunTask(static async () =>
    {
        SetCrashMetadata("external_id", GameServer.ExternalId);
        SetCrashMetadata("idfv", Device.Id);
        Zorvane.Engine.Log.SetCrashFact("total_disk_space", $"{FileSystem.GetTotalDiskSpace()}");
        Zorvane.Engine.Log.SetCrashFact("free_disk_space", $"{FileSystem.GetFreeDiskSpace()}");
        SetCrashMetadata("idfa", await IDFAHelper.GetAsync());
    });

    /// <summary>
    /// Resets the core services so that a test can initialise the SDK again. Retry delays are then a tenth as long.
    /// </summary>
    public static void UnitTestCleanup()
    {
        SceneObject.DestroyNow();
        ResetCoreServices();
        cooldownScale = 100;
    }

    static void ResetCoreServices()
    {
        Settings = null!;
        Stats = null!;
        RemoteConfig = null!;
        Analytics = null!;
        Attribution = null!;
        GameServer = null!;
        CloudSave = null!;
        SceneObject = null;
        LifecycleHelper = null;
        Initialized = false;
    }
}
