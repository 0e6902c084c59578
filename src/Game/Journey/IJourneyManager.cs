using System.Collections;

namespace Zorvane.Scripts.Managers;

/// <summary>Manages the journey: the active event, the player's progress and the next level.</summary>
public interface IJourneyManager
{
    /// <summary>
    /// The event that became active last, even if it has ended since. Null if none has become active since launch.
    /// </summary>
    ZorvaneProgressionEventData? ActiveProgressionEventData { get; }
    /// <summary>The event to announce as the next one, or null if there is none.</summary>
    ZorvaneProgressionEventData? NextProgressionEventData { get; }

    /// <summary>
    /// Raised when an event becomes active. This can be the same event as before, with data from a newer file.
    /// </summary>
    event Action<ZorvaneProgressionEventData>? ActiveJourneyUpdated;

    void Initialize();

    /// <summary>
    /// Whether the journey is open now: it is unlocked, and the active event is running, supported by this version and
    /// downloaded. It makes no difference whether the player has already won all levels. The first time an event is
    /// found open, its start is saved and logged.
    /// </summary>
    bool IsEventActive();
    /// <summary>
    /// Like <see cref="IsEventActive"/>, but regardless of whether the event's assets have been downloaded.
    /// </summary>
    bool IsEventPlayableByConditions();
    /// <param name="isCompleted">Whether the player has won all levels.</param>
    bool IsEventPlayableByConditions(out bool isCompleted);
    ProgressionEventManager.EventStates GetEventState();

    /// <summary>
    /// Returns the number of the next level to play. If all levels have been won, returns the number of the last level
    /// plus one, or just the number of the last level if <paramref name="clampLevels"/> is true.
    /// </summary>
    int GetNextLevelNumber(bool clampLevels);
    /// <summary>
    /// Whether the map still has to show rewards that the player has won. False while the event's assets are missing.
    /// </summary>
    bool HasNonShowedAwards();

    /// <summary>
    /// Returns how many more daily challenges must be won to unlock the journey. If none, returns 0 or less.
    /// </summary>
    int GetChallengesLeftForJourneyUnlock();
    /// <summary>
    /// Returns the time at which the journey unlocks, or the current time if the unlock rule is not time-based.
    /// </summary>
    DateTime GetTimeTargetForJourneyUnlock();

    /// <summary>
    /// Selects the event to offer to the player (the pending event) and the one after it. Returns the pending event.
    /// </summary>
    ProgressionEvent? FindPendingEvent();
    /// <summary>
    /// Makes the pending event the active one, unless the journey is locked or an event is already in progress.
    /// </summary>
    void TrySetNewActiveEvent();

    /// <summary>
    /// Returns the player's progress in the active event, or null if there is none or the journey is locked.
    /// </summary>
    ProgressionEventSaveData? GetActiveEventSaveData();
    IEnumerable<Level<IGameLogicComponentsProvider>> GetUncompletedLevels();
    /// <summary>
    /// Migrates save data from earlier versions, logs ended events, and releases the bundles that they no longer need.
    /// </summary>
    void CheckSave();

    /// <summary>Opens the next level, or the map if there is no level to play.</summary>
    void OpenNextGame(string screenName, bool cancelIfBlockingOfflineMatch, string placement);
    void ProgressionEventLevelCompleted(LevelInfo levelInfo);
    /// <summary>
    /// A coroutine that preloads the map and the next level, one step per frame, so that they open faster.
    /// </summary>
    IEnumerator PreloadMapAndNextLevel();

    /// <summary>
    /// Creates a job that calls <see cref="TrySetNewActiveEvent"/>, then shows the journey popups that are due. The job
    /// does nothing if the conditions for the trigger are not met.
    /// </summary>
    IJob CreateJobProgressionEventPopupsJob(
        IScreenData startScreen,
        JourneySurfacingTriggerType triggerType,
        string? analyticsSourceScreen,
        Func<bool> ignorePopupShow);
    /// <summary>Marks the active event as announced, so that its announcement popup is not shown.</summary>
    void SeeSurfacingPopupForActiveEvent();

    /// <summary>
    /// Whether the journey tab should glow, to invite a player who has not won a level of the current event yet.
    /// </summary>
    bool CheckTabToGlow();

    /// <summary>Activates the economy if the event awards coins.</summary>
    void CheckEconomyActivation(ProgressionEvent eventData);
}

/// <summary>Debug actions for the journey.</summary>
public interface IDebugJourneyManager
{
    /// <summary>
    /// Generates a test event. It replaces the regular events while the local event is enabled in the debug options.
    /// </summary>
    void CreateDebugLocalEventConfig();
    void ResetCurrentEventProgress();
}
