namespace Zorvane.Scripts.Managers;

/// <summary>
/// Runs the journey: offers one event after another and tracks the player's progress through their levels. The active
/// event is the one that the player plays, or played last. The pending event is the one to offer now, even if it still
/// has to start or to be downloaded. The members of <see cref="IJourneyManager"/> are documented there.
/// </summary>
/// <remarks>
/// The other parts of this class choose the event, load the files, start games, schedule notifications, queue popups
/// and unlock journeys. Members that read the active event require that <see cref="IsEventDataAvailable"/> returns
/// true.
/// </remarks>
public sealed partial class ProgressionEventManager : IJourneyManager, IDebugJourneyManager
{
    /// <summary>
    /// Whether an event can be played, or the reason why not. In the state <see cref="NoAssets"/>, it is still being
    /// downloaded. In the state <see cref="WaitForUpdate"/>, it requires a newer version of the game.
    /// </summary>
    public enum EventStates { None = 0, Countdown = 1, NoAssets = 2, Active = 3, WaitForUpdate = 4, Locked = 5 }
    /// <summary>The state of the timer on a journey page.</summary>
    public enum TimerState { Countdown = 0, Active = 1, Completed = 2, Locked = 3 }

    public const string StorageKeyRegular = "progression_event";
    public const string StorageKeyActivation = "progression_event_activation";
    public const string DebugStorageKey = "debug_progression_event";

    /// <summary>
    /// The quiet period after an event's announcement and before its end, during which no reminder popup is shown.
    /// </summary>
    public static readonly TimeSpan SilentTimeDuration = TimeSpan.FromMinutes(30);

    readonly IGameStateSaveFactory gameStates;
    readonly ISdkStats stats;
    readonly IAssetBundleProvider bundleProvider;
    readonly IJourneySaveManager saves;
    readonly IJourneyConfigManager configs;
    readonly IBestLevelDataProvider bestLevels;
    readonly IAnalytics analytics;
    readonly LazyInject<IEconomyInitializeHelper> economy;
    readonly LazyInject<IZorvaneNavigation> navigation;
    readonly LazyInject<BlockingOfflinePlayHelper> offlineGames;

    public ProgressionEventManager(
        IGameStateSaveFactory gameStates,
        ISdkStats stats,
        IAssetBundleProvider bundleProvider,
        IJourneySaveManager saves,
        IJourneyConfigManager configs,
        IBestLevelDataProvider bestLevels,
        IAnalytics analytics,
        LazyInject<IEconomyInitializeHelper> economy,
        LazyInject<IZorvaneNavigation> navigation,
        LazyInject<BlockingOfflinePlayHelper> offlineGames)
    {
        this.gameStates = gameStates;
        this.stats = stats;
        this.bundleProvider = bundleProvider;
        this.saves = saves;
        this.configs = configs;
        this.bestLevels = bestLevels;
        this.analytics = analytics;
        this.economy = economy;
        this.navigation = navigation;
        this.offlineGames = offlineGames;
        bakedInEvents = new(new JsonResourcesConfigProvider<ZorvaneProgressionEvent>(), AllowedByCohortRule);
    }

    public IJourneySaveManager ProgressionSaveManager => saves;
    public IJourneyConfigManager ProgressionEventConfigManager => configs;

    public void Initialize()
    {
        OfferBakedInEvents();
        CheckSave();

        // Earlier versions tagged players with the status of their events.
        var statusTags = saves.EventsSaves.Select(static record => $"Event_{record.Id}_Status");
        ZorvanePushNotificationManager.RemoveTags(statusTags);

        SingleInstance<ZorvaneNotificationManager>.Instance?.OnPushNotificationSchedule += ScheduleNotifications;
        SDK.GameServer.RegisterInitCallHandler(response => TaskExtensions.RunTask(() => Fetch(response)));
    }

    public void CheckSave() => saves.CheckOldSaveData();

    /// <summary>The ID of the active event.</summary>
    public int EventId => ActiveProgressionEventData!.EventData.Id;
    /// <summary>Returns the number of the last level that the player has won, or 0 if there is none.</summary>
    public int GetCurrentLevelNumber() => GetActiveEventSaveData()!.LevelCompleted;
    public int GetNextLevelNumber(bool clampLevels) =>
        ActiveProgressionEventData!.GetNextLevelNumber(GetCurrentLevelNumber(), clampLevels);

    /// <summary>Whether there is an active event and the journey is unlocked.</summary>
    public bool IsEventDataAvailable() =>
        ActiveProgressionEventData is not null && EventFeatureIsAvailableByConditions();

    public ProgressionEventSaveData? GetActiveEventSaveData() =>
        IsEventDataAvailable() ? saves.GetEventSaveData(EventId) : null;

    public ProgressionEventSaveData? GetPreviousEventSaveData() =>
        saves.GetPreviousEventSaveData(ActiveProgressionEventData?.EventData.Id);

    /// <summary>
    /// Whether this is an activation event (an event for new players). False if the event has never been active.
    /// </summary>
    public bool IsActivationJourney(int eventId) => saves.GetEventSaveData(eventId) is { ActivationType: true };

    public bool IsEventActive() => IsEventActive(out _);

    /// <inheritdoc cref="IJourneyManager.IsEventActive"/>
    /// <param name="isCompleted">Whether the player has won all levels.</param>
    public bool IsEventActive(out bool isCompleted)
    {
        if (!IsEventPlayableByConditions(out isCompleted) || !IsEventAssetsCached()) return false;

        saves.CheckEventStart(EventId);   // logs the start to analytics, once per event
        return true;
    }

    public bool IsEventPlayableByConditions() => IsEventPlayableByConditions(out _);

    public bool IsEventPlayableByConditions(out bool isCompleted)
    {
        isCompleted = false;
        if (!IsEventDataAvailable()) return false;

        isCompleted = saves.IsCompleted(EventId);
        var journey = ActiveProgressionEventData!.EventData;
        return journey.IsAvailableByTime() && journey.AvailableByVersion();
    }

    public bool IsEventAssetsCached() => GetActiveEventSaveData()?.AllAssetsCached(bundleProvider) ?? false;

    public EventStates GetEventState()
    {
        if (IsEventActive()) return EventStates.Active;
        if (!EventFeatureIsAvailableByConditions()) return EventStates.Locked;
        if (pendingProgressionEventData is not { } pending) return EventStates.None;
        if (pending.IsInCountDownTime()) return EventStates.Countdown;
        if (!pending.IsAvailableByTime()) return EventStates.None;

        return pending.AvailableByVersion() ? EventStates.NoAssets : EventStates.WaitForUpdate;
    }

    public IEnumerable<Level<IGameLogicComponentsProvider>> GetUncompletedLevels() =>
        ActiveProgressionEventData!.EventData.Levels.Where(level => level.Number > GetCurrentLevelNumber());

    public bool HasNonShowedAwards()
    {
        if (!IsEventAssetsCached() || GetActiveEventSaveData() is not { } save) return false;

        // The map last showed this level as the next one to play.
        var firstNotShown = saves.GetEventState(save.Id).LastAnimatedLevel;
        return ActiveProgressionEventData!.EventData.Levels.Exists(level =>
            level.Number >= firstNotShown
            && level.Number <= save.LevelCompleted
            && level.Rewards is { Count: > 0 });
    }

    public bool CheckTabToGlow()
    {
        if (!EventFeatureIsAvailableByConditions()) return false;

        // The lobby may call this every second, so reuse the pending event while it is running.
        var pending = pendingProgressionEventData.IsAvailableByTime() ? pendingProgressionEventData : null;
        var journey = ActiveProgressionEventData?.EventData ?? pending ?? FindPendingEvent();
        if (journey is null || !journey.AllAssetsCached(bundleProvider)) return false;
        if (!journey.AvailableByVersion() || !journey.IsAvailableByTime()) return false;

        if (saves.GetEventSaveData(journey.Id) is not { } save) return true;
        if (save.LevelCompleted != 0) return false;

        var isWorthStarting = save.GetRemainingTime() >= TimeSpan.FromHours(1);
        return journey.IsEventActivation() || isWorthStarting;
    }

    public void CheckEconomyActivation(ProgressionEvent eventData)
    {
        if (eventData.Levels.Exists(static level => level.Rewards.HasReward("coins"))) economy.Value!.ActivateEconomy();
    }

    /// <summary>
    /// Creates the medallion awarded by a level. Returns null if the level has none or its template is missing.
    /// </summary>
    public SceneObject? CreateAward(int levelNumber, SceneObject? parent)
    {
        var rewards = ActiveProgressionEventData!.GetLevelInfo(levelNumber)?.Rewards;
        var medallion = rewards?.FirstOrDefault(static reward => reward.Type == LevelReward.Medallion);
        var template = medallion?.GetAwardTemplate(GetActiveEventSaveData()?.AssetBundleRewards);
        return template?.Instantiate(parent).Named("Element_ProgressionEvent_Award");
    }

    /// <summary>Unloads event bundles that the active event does not need.</summary>
    public void UnloadAssetBundles()
    {
        var kept = ActiveProgressionEventData?.EventData.GetEventAssetIds() ?? [];
        foreach (var bundle in saves.EventsSaves.SelectMany(static save => save.GetEventAssetIds()).Except(kept))
        {
            ZorvaneAssetBundleManager.UnloadBundle(bundle);
        }
    }

    public void CreateDebugLocalEventConfig() =>
        localEvents.SetValue(DebugLocalEventCreator.GenerateLocalEvents(levelCount: 32, eventsCount: 1));

    public void ResetCurrentEventProgress()
    {
        if (ActiveProgressionEventData is { } active) saves.ResetEventSaveData(active);
    }

    static void Log(string line) => ZorvaneLogger.Log(line, ZorvaneLogger.Context.ProgressionEvents);
}
