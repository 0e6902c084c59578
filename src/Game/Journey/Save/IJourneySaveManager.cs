namespace Zorvane.Scripts.Managers;

/// <summary>Stores the player's progress on all journeys.</summary>
public interface IJourneySaveManager
{
    /// <summary>Raised after a won level has been saved.</summary>
    event Action? LevelCompleted;

    IReadOnlyList<ProgressionEventSaveData> EventsSaves { get; }

    /// <summary>Whether the events shipped with the game may be offered. Setting it does not save; the next change does.</summary>
    bool CanPlayBakedActivationJourney { get; set; }
    /// <summary>Whether the player has played a level of a journey from the server.</summary>
    bool IsActivationJourneyPlayedFromServer { get; set; }

    /// <summary>Returns the state of an event; a default state if the event is unknown.</summary>
    ProgressionEventsSave.EventState GetEventState(int id);
    ProgressionEventSaveData? GetEventSaveData(int id);
    /// <summary>Returns the record of the event before the given one, or the last record if there is none before it.</summary>
    ProgressionEventSaveData? GetPreviousEventSaveData(int? activeEventId);

    bool IsCompleted(int eventDataId);
    /// <param name="completeAnimationPlayed">Whether the map has played the completion animation.</param>
    bool IsCompleted(int eventDataId, out bool completeAnimationPlayed);

    /// <summary>Migrates records from earlier versions and reports events that have ended to analytics.</summary>
    void CheckOldSaveData();
    /// <summary>Creates or updates the record of the active event.</summary>
    void SaveActiveEventData(ZorvaneProgressionEventData eventData);
    /// <summary>Reports to analytics, once per event, that the player has started it and that the previous one is over.</summary>
    void CheckEventStart(int id);

    void SaveEventState(int id, ProgressionEventsSaveManager.ProgressionEventsChangeAction changeEventState);
    void SaveEventState(int id, ProgressionEventsSave.EventState eventState);

    /// <summary>Saves a won level with its medallions and prepares its other rewards in the economy.</summary>
    void SaveLevelCompleted(LevelInfo levelInfo);

    /// <summary>Collects the pending rewards of all other events, because the player will not see their maps again.</summary>
    void CollectRewardsOfOtherEvents(int id);

    /// <summary>Resets the progress on the event, for testers.</summary>
    void ResetEventSaveData(ZorvaneProgressionEventData data);
}
