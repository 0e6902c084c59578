namespace Zorvane.Scripts.Managers;

/// <summary>Stores the player's progress in all journeys.</summary>
public interface IJourneySaveManager
{
    /// <summary>Raised after a won level has been saved.</summary>
    event Action? LevelCompleted;

    IReadOnlyList<ProgressionEventSaveData> EventsSaves { get; }

    /// <summary>
    /// Whether the built-in events may be offered. A change is not saved immediately, but with the next save.
    /// </summary>
    bool CanPlayBakedActivationJourney { get; set; }
    /// <summary>Whether the player has opened a level of a journey from the server.</summary>
    bool IsActivationJourneyPlayedFromServer { get; set; }

    /// <summary>Returns the state of an event, or the default state if the event is unknown.</summary>
    ProgressionEventsSave.EventState GetEventState(int id);
    ProgressionEventSaveData? GetEventSaveData(int id);
    /// <summary>
    /// Returns the record of the event before the given one, or the last record if there is none before it.
    /// </summary>
    ProgressionEventSaveData? GetPreviousEventSaveData(int? activeEventId);

    bool IsCompleted(int eventDataId);
    /// <param name="completeAnimationPlayed">
    /// Whether the map has played the completion animation, or no longer needs to.
    /// </param>
    bool IsCompleted(int eventDataId, out bool completeAnimationPlayed);

    /// <summary>
    /// Migrates records from earlier versions, logs events that have ended to analytics, and releases bundles that are
    /// no longer needed.
    /// </summary>
    void CheckOldSaveData();
    /// <summary>Creates or updates the record of the active event.</summary>
    void SaveActiveEventData(ZorvaneProgressionEventData eventData);
    /// <summary>
    /// Logs to analytics, once per event, that the event is open to the player and that the previous one has ended.
    /// </summary>
    void CheckEventStart(int id);

    void SaveEventState(int id, ProgressionEventsSaveManager.ProgressionEventsChangeAction changeEventState);
    void SaveEventState(int id, ProgressionEventsSave.EventState eventState);

    /// <summary>Saves a won level and its medallions, and adds its other rewards to the economy as pending.</summary>
    void SaveLevelCompleted(LevelInfo levelInfo);

    /// <summary>
    /// Collects the pending rewards of all events except the given one. The player can no longer collect them on the
    /// map.
    /// </summary>
    void CollectRewardsOfOtherEvents(int id);

    /// <summary>Resets the player's progress in the event, for testing.</summary>
    void ResetEventSaveData(ZorvaneProgressionEventData data);
}
