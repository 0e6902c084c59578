using System.Collections;

/// <summary>Starts the game's services in order and opens the first screen.</summary>
public sealed partial class ZorvaneApplication : BaseApplication
{
    const float StorageCheckDelay = 10;

    /// <summary>The background behind the screens. Hidden until the first screen opens.</summary>
    public SceneObject pageBackground = null!;

    Container services = null!;

    public static new ZorvaneApplication? Instance => BaseApplication.Instance as ZorvaneApplication;
    public static bool IsDebugMode => SDK.GameServer.DebugMode;
    public static Zorvane.Analytics.Analytics? Analytics => SDK.Analytics as Zorvane.Analytics.Analytics;

    public ZorvaneShopManager ShopManager => services.Resolve<ZorvaneShopManager>();
    public ICollectionEventsManager CollectionEventsManager => services.Resolve<ICollectionEventsManager>();
    public CompletedGamesHistory CompletedGamesHistory => services.Resolve<CompletedGamesHistory>();
    public SurveyManager SurveyManager => services.Resolve<SurveyManager>();
    public PercentilesManager PercentilesManager => services.Resolve<PercentilesManager>();

    /// <summary>
    /// Injects the container instead of the services, so that a service that cannot be created does not prevent the
    /// others from starting.
    /// </summary>
    [Inject]
    void Construct(Container services) => this.services = services;

    /// <summary>
    /// Returns whether this app version is at least the given one. Null and invalid versions always return true.
    /// </summary>
    public static bool MinVersionLessOrEqualCurrent(string? minVersion)
    {
        if (minVersion is null) return true;

        if (Version.TryParse(minVersion, out var min)) return min <= Version.Parse(App.Version);
        ZorvaneLogger.LogError($"Ignored the invalid minimum version '{minVersion}'");
        return true;
    }

    protected override void OnCreated()
    {
        SDK.InApps = new DisabledInApps();
        SDK.GameServer.BuildVariant = StoreConfig.Instance.buildVariantAndroid.ToString().ToLowerInvariant();
        base.OnCreated();
    }

    /// <summary>
    /// Starts the game's services. The order matters, because some of them subscribe to earlier ones.
    /// </summary>
    protected override void AppStart()
    {
        App.FrameRate = 60;

        Step("main thread", RunOnMainThread.RunOnMainThreadHelper.Instance.CreateSelf);
        Step<DebugControllersInitHelper>("debug controllers", static tools => tools.Init());
        Step("start count", static () => UpdateManager.AppStartsSinceLastShowUpdate.Value++);
        Step("tiles", TilesConfig.Initialize);
        Step<ZorvaneNotificationManager>(
            "notifications",
            static manager => SingleInstance<ZorvaneNotificationManager>.Instance = manager);
        Step<IJourneyManager>("journey", static journey => journey.Initialize());
        Step("daily challenge", static () => ZorvaneDailyChallengeManager.Instance.Initialize());
        Step("configuration", ZorvaneConfig.Initialize);
        Step<IEconomyInitializeHelper>("economy", static economy => economy.Initialize());
        Step("tutorial", ZorvaneTutorialManager.Initialize);
        Step<CompletedGamesHistory>("completed games", static games => games.Initialize());
        Step<PercentilesManager>("percentiles", static percentiles => percentiles.Initialize());
        Step<ILiveOps>("live-ops", static liveOps => liveOps.Init(SDK.GameServer.InstallId));
        Step<ILiveOpsAttributes>("live-ops attributes", static attributes => attributes.Init());
        Step<CollectionEventsLiveOpsConfigProvider>(
            "collection events configuration",
            static provider => provider.Initialize());
        Step<ICollectionEventsManager>("collection events", static events => events.Initialize());
        Step<CollectionEventsAnalytics>("collection events analytics", static events => events.Initialize());
        Step<MissionsEntryPoint>("missions", static missions => missions.LoadMissionsFromCache());
        Step("splash", () => TaskExtensions.RunTask(ShowSplashScreen));
        Step("help desk", static () => HelpDeskManager.HelpDeskDataProvider = new ZorvaneHelpDeskDataProvider());
        Step<IAnalytics>("analytics", static analytics => analytics.Init());
        Step<SurveyManager>("surveys", static surveys => surveys.Initialize());
        Step<IMigrationManager>("migrations", static migrations => migrations.Migrate());

        Run(CheckStorageLater());
    }

    void Step<TService>(string name, Action<TService> start) => Step(name, () => start(services.Resolve<TService>()));

    /// <summary>Runs one step of the launch. If it fails, the error is logged and the launch continues.</summary>
    static void Step(string name, Action start)
    {
        ZorvaneLogger.Log($"Start: {name}", ZorvaneLogger.Context.Game);
        Log.Guard(start);
    }

    static IEnumerator CheckStorageLater()
    {
        yield return Wait.Seconds(StorageCheckDelay);
        DataStorageChecker.CheckStorage(isDebug: false);
    }
}
