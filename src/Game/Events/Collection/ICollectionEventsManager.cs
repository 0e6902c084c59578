namespace Zorvane.Scripts.Managers.CollectionEvents;

/// <summary>The player's collection events, with their state and progress.</summary>
public interface ICollectionEventsManager
{
    /// <summary>Raised when the config has changed. The events may be different, and the steps of all objectives are new objects.</summary>
    event Action? OnConfigUpdated;
    /// <summary>Raised when a game that counts towards the objective is ready.</summary>
    event Action<CollectEvent, Objective>? OnLevelOpened;
    event Action<Objective>? OnObjectiveCompleted;
    event Action<Objective, Objective.CollectionSource, int>? OnObjectiveCollected;
    event Action<StepCompletedArgs>? OnStepCompleted;
    event Action<Step>? OnStepCollected;
    /// <summary>Raised when the player encounters the active event for the first time.</summary>
    event Action<CollectEvent>? OnAvailableEventSeen;
    event Action<Objective>? OnAvailableObjectiveSeen;

    CollectEventsModel Model { get; }
    bool HasAnyEvents { get; }
    bool WasAvailableObjectiveSeen { get; }

    void Initialize();
    /// <summary>Marks the active event and its objective as seen by the player.</summary>
    void SeeAvailableEventAndObjective();

    /// <summary>Depends only on the dates, not on the player's progress. This also applies to the next five methods.</summary>
    bool IsEventActive(CollectEvent? collectEvent);
    bool IsEventScheduled(CollectEvent? collectEvent);
    bool IsEventEnded(CollectEvent? collectEvent);
    bool IsObjectiveActive(Objective? objective);
    bool IsObjectiveScheduled(Objective? objective);
    bool IsObjectiveEnded(Objective? objective);
    CollectEventState GetEventState(CollectEvent? collectEvent);
    CollectEventState GetObjectiveState(Objective? objective);
    CollectEvent? GetEventById(CollectionEventId id);
    CollectEvent? GetFirstAvailableEvent();
    CollectEvent? GetFirstScheduledEvent();
    Objective? GetFirstAvailableObjective();
    Objective? GetFirstAvailableObjective(CollectEvent? collectEvent);
    /// <summary>Returns the next objective of the active event, or else of the next event.</summary>
    Objective? GetFirstScheduledObjective();
    Objective? GetFirstScheduledObjective(CollectEvent? collectEvent);
    Objective? GetFirstAvailableOrScheduledObjective();
    /// <summary>
    /// Returns the objective that started before the given one. If that is null or has not started, returns the last one that has started.
    /// </summary>
    Objective? GetPreviousObjective(Objective? objective);
    /// <summary>Returns all objectives that have started, including those that have ended, ordered by start date.</summary>
    List<Objective> GetStartedObjectives();
}
