namespace Zorvane.Scripts.Managers;

/// <summary>Keeps what the player did on his journeys.</summary>
public interface IJourneySaveManager
{
    /// <summary>A level was won and kept.</summary>
    event Action? LevelCompleted;

    IReadOnlyList<ProgressionEventSaveData> EventsSaves { get; }

    /// <summary>The journeys that came with the program may be offered. It is stored with the next change.</summary>
    bool CanPlayBakedActivationJourney { get; set; }
    /// <summary>The player has played a level of a journey that a server sent.</summary>
    bool IsActivationJourneyPlayedFromServer { get; set; }

    /// <summary>An empty one where nothing is known of the event.</summary>
    ProgressionEventsSave.EventState GetEventState(int id);
    ProgressionEventSaveData? GetEventSaveData(int id);
    /// <summary>The event that began before another one; the last event where there is no such.</summary>
    ProgressionEventSaveData? GetPreviousEventSaveData(int? activeEventId);

    bool IsCompleted(int eventDataId);
    /// <param name="completeAnimationPlayed">The map has celebrated it.</param>
    bool IsCompleted(int eventDataId, out bool completeAnimationPlayed);

    /// <summary>Brings the records into today's form and tells of events that ended meanwhile.</summary>
    void CheckOldSaveData();
    /// <summary>The player is on this event now.</summary>
    void SaveActiveEventData(ZorvaneProgressionEventData eventData);
    /// <summary>Tells once that the player has begun an event, and that the one before it is over.</summary>
    void CheckEventStart(int id);

    void SaveEventState(int id, ProgressionEventsSaveManager.ProgressionEventsChangeAction changeEventState);
    void SaveEventState(int id, ProgressionEventsSave.EventState eventState);

    /// <summary>Keeps a won level with its medallions, and has the economy hold ready what else it gives.</summary>
    void SaveLevelCompleted(LevelInfo levelInfo);

    /// <summary>Gives the player what he won on events before this one, whose maps he will not see again.</summary>
    void CollectRewardsOfOthers(int id);

    /// <summary>The event begins anew, for testers.</summary>
    void ResetEventSaveData(ZorvaneProgressionEventData data);
}
