using System.Collections;

namespace Zorvane.Scripts.Managers;

/// <summary>Manages the journey: the active event, the player's progress and the next level.</summary>
public interface IJourneyManager
{
    /// <summary>The event the player is currently on. It stays set after the event has ended, until another one starts.</summary>
    ZorvaneProgressionEventData? ActiveProgressionEventData { get; }
    /// <summary>The event that follows the current one, or null if none is scheduled.</summary>
    ZorvaneProgressionEventData? NextProgressionEventData { get; }

    /// <summary>
    /// Raised when a different event becomes active, or when the active event's data has been replaced by that of a newer file.
    /// </summary>
    event Action<ZorvaneProgressionEventData>? ActiveJourneyUpdated;

    void Initialize();

    /// <summary>Whether the journey is playable now: an event is running, the journey is unlocked and its assets are cached.</summary>
    bool IsEventActive();
    /// <summary>Whether an event is running and unlocked, regardless of whether its assets have been downloaded.</summary>
    bool IsEventPlayableByConditions();
    /// <param name="isCompleted">Whether the player has won all levels.</param>
    bool IsEventPlayableByConditions(out bool isCompleted);
    ProgressionEventManager.EventStates GetEventState();

    /// <summary>
    /// Returns the number of the next level to play. If all levels have been won, returns the number of the last level plus one, or just
    /// the number of the last level if <paramref name="clampLevels"/> is true.
    /// </summary>
    int GetNextLevelNumber(bool clampLevels);
    /// <summary>Whether the player has won rewards that have not been shown on the map yet.</summary>
    bool HasNonShowedAwards();

    /// <summary>Returns how many more daily challenges must be won to unlock the journey, or 0 if it is unlocked in another way.</summary>
    int GetChallengesLeftForJourneyUnlock();
    /// <summary>Returns the time at which the journey unlocks, or the current time if the unlock rule is not time-based.</summary>
    DateTime GetTimeTargetForJourneyUnlock();

    /// <summary>Selects the event to offer to the player (the pending event) and the one after it. Returns the pending event.</summary>
    ProgressionEvent? FindPendingEvent();
    /// <summary>Starts the pending event, unless the active one is still running.</summary>
    void TrySetNewActiveEvent();

    /// <summary>Returns the player's progress in the active event, or null if there is none.</summary>
    ProgressionEventSaveData? GetActiveEventSaveData();
    IEnumerable<Level<IGameLogicComponentsProvider>> GetUncompletedLevels();
    /// <summary>Migrates save data from earlier versions.</summary>
    void CheckSave();

    /// <summary>Opens the next level, or the map if there is no level to play.</summary>
    void OpenNextGame(string screenName, bool cancelIfBlockingOfflineMatch, string placement);
    void ProgressionEventLevelCompleted(LevelInfo levelInfo);
    /// <summary>A coroutine that preloads the map and the next level, one step per frame. This halves the time they take to open.</summary>
    IEnumerator PreloadMapAndNextLevel();

    /// <summary>Creates a job that shows any journey popups that are due, unless <paramref name="ignorePopupShow"/> returns true.</summary>
    IJob CreateJobProgressionEventPopupsJob(
        IScreenData startScreen, JourneySurfacingTriggerType triggerType, string? analyticsSourceScreen, Func<bool> ignorePopupShow);
    /// <summary>Marks the active event as announced, so that its announcement popup is not shown.</summary>
    void SeeSurfacingPopupForActiveEvent();

    /// <summary>Whether the journey tab should glow. It does until the player has won a level of the current event.</summary>
    bool CheckTabToGlow();

    /// <summary>Activates the economy if the event awards coins.</summary>
    void CheckEconomyActivation(ProgressionEvent eventData);
}

/// <summary>Debug actions for the journey.</summary>
public interface IDebugJourneyManager
{
    /// <summary>Generates a test event. It replaces the regular events while the local event is enabled in the debug options.</summary>
    void CreateDebugLocalEventConfig();
    void ResetCurrentEventProgress();
}
