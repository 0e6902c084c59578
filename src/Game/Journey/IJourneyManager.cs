using System.Collections;

namespace Zorvane.Scripts.Managers;

/// <summary>The journey: its active event, the player's progress, and access to the next level.</summary>
public interface IJourneyManager
{
    /// <summary>The event that the player is on. It remains set after its end until another event starts.</summary>
    ZorvaneProgressionEventData? ActiveProgressionEventData { get; }
    /// <summary>The upcoming event.</summary>
    ZorvaneProgressionEventData? NextProgressionEventData { get; }

    /// <summary>Raised when another event has become active.</summary>
    event Action<ZorvaneProgressionEventData>? ActiveJourneyUpdated;

    void Initialize();

    /// <summary>Whether the player can play: an event is running, the journey is unlocked and its assets are cached.</summary>
    bool IsEventActive();
    /// <summary>Whether an event is running and unlocked, even if its assets are still being downloaded.</summary>
    bool IsEventPlayableByConditions();
    /// <param name="isCompleted">Whether the player has won all levels.</param>
    bool IsEventPlayableByConditions(out bool isCompleted);
    ProgressionEventManager.EventStates GetEventState();

    /// <summary>
    /// Returns the number of the next level to play. After the last level this is one more than the last number, or the last number again
    /// if <paramref name="clampLevels"/> is set.
    /// </summary>
    int GetNextLevelNumber(bool clampLevels);
    /// <summary>Whether the player has won levels with rewards that the map has not shown yet.</summary>
    bool HasNonShowedAwards();

    /// <summary>Returns how many daily challenges must still be won to unlock the journey; 0 if it does not depend on them.</summary>
    int GetChallengesLeftForJourneyUnlock();
    /// <summary>Returns when the journey unlocks; the current time if it does not depend on time.</summary>
    DateTime GetTimeTargetForJourneyUnlock();

    /// <summary>Selects the event to offer and the one after it.</summary>
    ProgressionEvent? FindPendingEvent();
    /// <summary>Starts the pending event, unless the active one is still running.</summary>
    void TrySetNewActiveEvent();

    /// <summary>Returns the player's progress on the active event; null if there is none.</summary>
    ProgressionEventSaveData? GetActiveEventSaveData();
    IEnumerable<Level<IGameLogicComponentsProvider>> GetUncompletedLevels();
    /// <summary>Migrates save data from earlier versions.</summary>
    void CheckSave();

    /// <summary>Opens the next level, or the map if there is none.</summary>
    void OpenNextGame(string screenName, bool cancelIfBlockingOfflineMatch, string placement);
    void ProgressionEventLevelCompleted(LevelInfo levelInfo);
    /// <summary>
    /// Preloads what the map and the next level need, spread over several frames. Without it they take twice as long to open.
    /// </summary>
    IEnumerator PreloadMapAndNextLevel();

    /// <summary>Creates a job that shows the due journey popups, unless <paramref name="ignorePopupShow"/> returns true.</summary>
    IJob CreateJobProgressionEventPopupsJob(
        IScreenData startScreen, JourneySurfacingTriggerType triggerType, string? analyticsSourceScreen, Func<bool> ignorePopupShow);
    /// <summary>Marks the active event as announced, so that no popup announces it.</summary>
    void SeeSurfacingPopupForActiveEvent();

    /// <summary>Whether the journey has something new that its button should draw attention to.</summary>
    bool CheckTabToGlow();

    /// <summary>Activates the economy if the event awards coins.</summary>
    void CheckEconomyActivation(ProgressionEvent eventData);
}

/// <summary>Debug actions on the journey.</summary>
public interface IDebugJourneyManager
{
    /// <summary>Generates a test event, which replaces the regular events while the local event is enabled in the debug options.</summary>
    void CreateDebugLocalEventConfig();
    void ResetCurrentEventProgress();
}
