using System.Collections;
using Zorvane.Analytics;

/// <summary>Starts the game's services in their order and leads the player to the first screen.</summary>
public sealed partial class ZorvaneApplication : BaseApplication
{
    const float StorageCheckDelay = 10;

    ILiveOps liveOps = null!;
    ILiveOpsAttributes liveOpsAttributes = null!;
    IAnalytics analytics = null!;
    ITutorialManager tutorialManager = null!;
    IJourneyManager journeyManager = null!;
    ISdkStats sdkStats = null!;
    LazyInject<DebugScreenShower> debugScreenShower = null!;
    DebugModeStatusEmitter debugStatusEmitter = null!;
    IDebugGesturesDetector debugGesturesDetector = null!;
    IRemoteConfig remoteConfig = null!;
    SessionOfTheDayCounter sessionOfTheDayCounter = null!;
    IEconomyInitializeHelper economyInitializeHelper = null!;
    IMigrationManager migrationManager = null!;
    CollectionEventsLiveOpsConfigProvider collectionEventsLiveOpsConfigProvider = null!;
    CollectionEventsAnalytics collectionEventsAnalytics = null!;
    GeneralPopupSequenceManager generalPopupSequenceManager = null!;

    public static new ZorvaneApplication? Instance => BaseApplication.Instance as ZorvaneApplication;
    public static bool IsDebugMode => SDK.GameServer.DebugMode;
    public static Zorvane.Analytics.Analytics? Analytics => SDK.Analytics as Zorvane.Analytics.Analytics;

    public ZorvaneShopManager ShopManager { get; private set; } = null!;
    public CollectionEventsManager CollectionEventsManager { get; private set; } = null!;
    public CompletedGamesHistory CompletedGamesHistory { get; private set; } = null!;
    public SurveyManager SurveyManager { get; } = new();
    public PercentilesManager PercentilesManager { get; private set; } = null!;

    [Inject]
    void Construct(
        ILiveOps liveOps, ILiveOpsAttributes liveOpsAttributes, ZorvaneShopManager shopManager, IAnalytics analytics,
        ITutorialManager tutorialManager, ISdkStats sdkStats, LazyInject<DebugScreenShower> debugScreenShower,
        DebugModeStatusEmitter debugStatusEmitter, IDebugGesturesDetector debugGesturesDetector, IRemoteConfig remoteConfig,
        SessionOfTheDayCounter sessionOfTheDayCounter, IEconomyInitializeHelper economyInitializeHelper, IJourneyManager journeyManager,
        IMigrationManager migrationManager, CollectionEventsManager collectionEventsManager,
        CollectionEventsLiveOpsConfigProvider collectionEventsLiveOpsConfigProvider,
        CollectionEventsAnalytics collectionEventsAnalytics, GeneralPopupSequenceManager generalPopupSequenceManager)
    {
        this.liveOps = liveOps;
        this.liveOpsAttributes = liveOpsAttributes;
        ShopManager = shopManager;
        this.analytics = analytics;
        this.tutorialManager = tutorialManager;
        this.sdkStats = sdkStats;
        this.debugScreenShower = debugScreenShower;
        this.debugStatusEmitter = debugStatusEmitter;
        this.debugGesturesDetector = debugGesturesDetector;
        this.remoteConfig = remoteConfig;
        this.sessionOfTheDayCounter = sessionOfTheDayCounter;
        this.economyInitializeHelper = economyInitializeHelper;
        this.journeyManager = journeyManager;
        this.migrationManager = migrationManager;
        CollectionEventsManager = collectionEventsManager;
        this.collectionEventsLiveOpsConfigProvider = collectionEventsLiveOpsConfigProvider;
        this.collectionEventsAnalytics = collectionEventsAnalytics;
        this.generalPopupSequenceManager = generalPopupSequenceManager;
    }

    /// <summary>True when this application may use what asks for the version. A text that is no version asks for nothing.</summary>
    public static bool MinVersionLessOrEqualCurrent(string? minVersion)
    {
        if (minVersion is null) return true;
        if (Version.TryParse(minVersion, out var min)) return min <= Version.Parse(App.Version);
        ZorvaneLogger.LogError($"'{minVersion}' is no version, it is not checked");
        return true;
    }

    protected override void OnCreated()
    {
        SDK.InApps = new DisabledInApps();
        SDK.GameServer.BuildVariant = StoreConfig.Instance.buildVariantAndroid.ToString().ToLowerInvariant();
        base.OnCreated();
        CompletedGamesHistory = new([GameLogic.GameMode.Classic]);
    }

    /// <summary>Later services subscribe to earlier ones: the order counts.</summary>
    protected override void AppStart()
    {
        App.FrameRate = 60;
        Step("main thread", RunOnMainThread.RunOnMainThreadHelper.Instance.CreateSelf);
        Step("debug controllers", () => DebugControllersInitHelper.Init(debugScreenShower, debugStatusEmitter, debugGesturesDetector));
        Step("start count", () => UpdateManager.AppStartsSinceLastShowUpdate.Value++);
        Step("tiles", TilesConfig.Initialize);
        Step("notifications", () => SingleInstance<ZorvaneNotificationManager>.Instance = new());
        Step("journey", journeyManager.Initialize);
        Step("daily challenge", ZorvaneDailyChallengeManager.Instance.Initialize);
        Step("configuration", ZorvaneConfig.Initialize);
        Step("economy", economyInitializeHelper.Initialize);
        Step("tutorial", ZorvaneTutorialManager.Initialize);
        Step("completed games", CompletedGamesHistory.Initialize);
        Step("percentiles", (PercentilesManager = new()).Initialize);
        Step("live-ops", () => liveOps.Init(SDK.GameServer.InstallId));
        Step("live-ops attributes", liveOpsAttributes.Init);
        Step("collection events configuration", collectionEventsLiveOpsConfigProvider.Initialize);
        Step("collection events", CollectionEventsManager.Initialize);
        Step("collection events analytics", collectionEventsAnalytics.Initialize);
        Step("splash", () => TaskExtensions.RunTask(LeadToFirstScreen));
        Step("help desk", () => HelpDeskManager.HelpDeskDataProvider = new ZorvaneHelpDeskDataProvider());
        Step("analytics", analytics.Init);
        Step("surveys", SurveyManager.Initialize);
        Step("migrations", migrationManager.Migrate);
        Run(CheckStorageLater());
    }

    /// <summary>A service that cannot start is logged, and the player gets the game without it.</summary>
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
