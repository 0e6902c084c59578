namespace Corvantis;

/// <summary>The one way to the SDK's services; each is made at its first use unless the game has put its own in place.</summary>
public static class SDK
{
    const string Tag = "[QRVSDK]";

    /// <summary>Milliseconds that <see cref="RetryCooldown"/> waits for a second.</summary>
    static float cooldownScale = 1000;

    static SDK() => Statics.OnReset(static () =>
    {
        ForgetCore();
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

    /// <summary>Lives as long as the program; null until <see cref="Init"/>.</summary>
    public static SceneObject? SceneObject { get; private set; }
    public static AppLifecycleHelper? LifecycleHelper { get; private set; }
    public static bool Initialized { get; private set; }

    /// <summary>Starts all services, once and in their order.</summary>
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

    /// <summary>A service that cannot start is logged, and the others start without it.</summary>
    static void Step(string service, Action start)
    {
        Log($"{Tag} Init: {service}");
        Zorvane.Engine.Log.Guard(start);
    }

    public static void Log(string text) => Logger.Log(text);
    public static void LogError(string text) => Logger.LogError(text);

    /// <summary>Keeps a fact that is told with a crash, also by the service that collects crashes.</summary>
    public static void SetCrashMetadata(string key, string value)
    {
        Zorvane.Engine.Log.SetCrashFact(key, value);
        TaskExtensions.RunTask(() => AppAnalyticsTracker.SetCrashKey(key, value));
    }

    /// <summary>Waits before another try. A cancelled wait ends early, and ends well.</summary>
    public static async Task RetryCooldown(float seconds, float maxCooldown, CancellationTokenSource? cts = null)
    {
        try { await Time.Delay(Math.Max(0, (int)(cooldownScale * Math.Min(seconds, maxCooldown))), cts?.Token ?? default); }
        catch (Exception e) when (e is OperationCanceledException or ObjectDisposedException) { }
    }

    public static void LogStartupTime()
    {
        if (!StartupTime.Initialized()) return;
        var engineTime = (long)(Time.Real * 1000);
        Analytics.LogAppStartTime(StartupTime.GetTimeFromStartup(), engineTime, StartupTime.GetTimeFromStartupSysctl(), Stats.FirstStartup);
    }

    public static void SetDefaultCrashMetadata() => TaskExtensions.RunTask(static async () =>
    {
        SetCrashMetadata("external_id", GameServer.ExternalId);
        SetCrashMetadata("idfv", Device.Id);
        Zorvane.Engine.Log.SetCrashFact("total_disk_space", $"{FileSystem.GetTotalDiskSpace()}");
        Zorvane.Engine.Log.SetCrashFact("free_disk_space", $"{FileSystem.GetFreeDiskSpace()}");
        SetCrashMetadata("idfa", await IDFAHelper.GetAsync());
    });

    /// <summary>Lets a test start the SDK once more, which then waits a tenth of the time before another try.</summary>
    public static void UnitTestCleanup()
    {
        SceneObject.DestroyNow();
        ForgetCore();
        cooldownScale = 100;
    }

    static void ForgetCore()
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
