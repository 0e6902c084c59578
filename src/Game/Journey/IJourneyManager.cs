using System.Collections;

namespace Zorvane.Scripts.Managers;

/// <summary>The journey through levels: which event is on, how far the player is, and the way into the next level.</summary>
public interface IJourneyManager
{
    /// <summary>The event that the player is on. It stays after its end until another one begins.</summary>
    ZorvaneProgressionEventData? ActiveProgressionEventData { get; }
    /// <summary>The event that is to follow.</summary>
    ZorvaneProgressionEventData? NextProgressionEventData { get; }

    /// <summary>Another event has begun.</summary>
    event Action<ZorvaneProgressionEventData>? ActiveJourneyUpdated;

    void Initialize();

    /// <summary>Whether the player can play: an event runs, the journey is open to him, and all pictures are here.</summary>
    bool IsEventActive();
    /// <summary>Whether an event runs and is open to the player, even if its pictures are still being downloaded.</summary>
    bool IsEventPlayableByConditions();
    /// <param name="isCompleted">The player has won all its levels.</param>
    bool IsEventPlayableByConditions(out bool isCompleted);
    ProgressionEventManager.EventStates GetEventState();

    /// <summary>The level to play next. Without <paramref name="clampLevels"/> it is one more than there are after the last win.</summary>
    int GetNextLevelNumber(bool clampLevels);
    /// <summary>A level was won that gives something, and the map has not shown it yet.</summary>
    bool HasNonShowedAwards();

    /// <summary>How many daily challenges are to be won before the journey opens; 0 where it does not depend on them.</summary>
    int GetChallengesLeftForJourneyUnlock();
    /// <summary>When the journey opens; now where it does not depend on time.</summary>
    DateTime GetTimeTargetForJourneyUnlock();

    /// <summary>Chooses anew which event to offer, and which one is to follow.</summary>
    ProgressionEvent? FindPendingEvent();
    /// <summary>Begins the event that waits for the player, unless he is still on another one.</summary>
    void TrySetNewActiveEvent();

    /// <summary>How far the player is on the event that he is on; null without one.</summary>
    ProgressionEventSaveData? GetActiveEventSaveData();
    IEnumerable<Level<IGameLogicComponentsProvider>> GetUncompletedLevels();
    /// <summary>Brings what earlier versions kept into today's form.</summary>
    void CheckSave();

    /// <summary>Opens the next level, or the map when there is none.</summary>
    void OpenNextGame(string screenName, bool cancelIfBlockingOfflineMatch, string placement);
    void ProgressionEventLevelCompleted(LevelInfo levelInfo);
    /// <summary>
    /// Reads and builds what the map needs, and what the next level needs beyond a classic game, a piece in each frame: else they open in
    /// twice the time.
    /// </summary>
    IEnumerator GetReady();

    /// <summary>Shows what is new on the journey, unless it is to be ignored when the job's turn comes.</summary>
    IJob CreateJobProgressionEventPopupsJob(
        IScreenData startScreen, JourneySurfacingTriggerType triggerType, string? analyticsSourceScreen, Func<bool> ignorePopupShow);
    /// <summary>The player knows of the event that he is on and needs no popup to tell.</summary>
    void SeeSurfacingPopupForActiveEvent();

    /// <summary>There is something new that the way to the journey may point at.</summary>
    bool CheckTabToGlow();

    /// <summary>An event that gives coins brings the economy with it.</summary>
    void CheckEconomyActivation(ProgressionEvent eventData);
}

/// <summary>What testers can do to the journey.</summary>
public interface IDebugJourneyManager
{
    /// <summary>Makes up an event that takes the place of the regular ones while these are switched to it.</summary>
    void CreateDebugLocalEventConfig();
    void ResetCurrentEventProgress();
}
