namespace Zorvane.Scripts.Managers.CollectionEvents;

/// <summary>Manages the player's collection events, including their state and progress.</summary>
public interface ICollectionEventsManager
{
    /// <summary>Raised when the config has been applied, even if it is unchanged. All step instances are new.</summary>
    event Action? OnConfigUpdated;
    /// <summary>Raised when a game that counts towards the objective has been opened.</summary>
    event Action<CollectEvent, Objective>? OnLevelOpened;
    event Action<Objective>? OnObjectiveCompleted;
    event Action<Objective, Objective.CollectionSource, int>? OnObjectiveCollected;
    event Action<StepCompletedArgs>? OnStepCompleted;
    event Action<Step>? OnStepCollected;
    /// <summary>Raised when the player sees the active event for the first time.</summary>
    event Action<CollectEvent>? OnAvailableEventSeen;
    event Action<Objective>? OnAvailableObjectiveSeen;

    CollectEventsModel Model { get; }
    bool HasAnyEvents { get; }
    bool WasAvailableObjectiveSeen { get; }

    void Initialize();
    /// <summary>Marks the active event and its objective as seen by the player.</summary>
    void SeeAvailableEventAndObjective();

    /// <summary>
    /// Whether the event is running. Like the next five methods, this depends only on dates, not on progress.
    /// </summary>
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
    /// <summary>Returns the next objective of the active event or, if there is none, of the next event.</summary>
    Objective? GetFirstScheduledObjective();
    Objective? GetFirstScheduledObjective(CollectEvent? collectEvent);
    Objective? GetFirstAvailableOrScheduledObjective();
    /// <summary>
    /// Returns the objective before the given one in <see cref="GetStartedObjectives"/>, or null if there is none. If
    /// the given one is null or has not started yet, returns the last one in that list.
    /// </summary>
    Objective? GetPreviousObjective(Objective? objective);
    /// <summary>Returns the active and ended objectives of all events, ordered by start date.</summary>
    List<Objective> GetStartedObjectives();
}
