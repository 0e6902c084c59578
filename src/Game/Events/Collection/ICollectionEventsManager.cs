namespace Zorvane.Scripts.Managers.CollectionEvents;

/// <summary>The player's collection events: which there are, how far he is, and what happens in them.</summary>
public interface ICollectionEventsManager
{
    /// <summary>The events may be others now, and the steps of all objectives are.</summary>
    event Action? OnConfigUpdated;
    /// <summary>A game that counts for the objective is ready.</summary>
    event Action<CollectEvent, Objective>? OnLevelOpened;
    event Action<Objective>? OnObjectiveCompleted;
    event Action<Objective, Objective.CollectionSource, int>? OnObjectiveCollected;
    event Action<StepCompletedArgs>? OnStepCompleted;
    event Action<Step>? OnStepCollected;
    /// <summary>The player meets what runs now for the first time.</summary>
    event Action<CollectEvent>? OnAvailableEventSeen;
    event Action<Objective>? OnAvailableObjectiveSeen;

    CollectEventsModel Model { get; }
    bool HasAnyEvents { get; }
    bool WasAvailableObjectiveSeen { get; }

    void Initialize();
    /// <summary>The player has come across what runs now.</summary>
    void SeeAvailableEventAndObjective();

    /// <summary>By the calendar alone, however far the player is; so are the five that follow.</summary>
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
    /// <summary>The next one of the event that runs, or else of the next event.</summary>
    Objective? GetFirstScheduledObjective();
    Objective? GetFirstScheduledObjective(CollectEvent? collectEvent);
    Objective? GetFirstAvailableOrScheduledObjective();
    /// <summary>The objective that began before this one; for one that has not begun, and for none, the latest that has.</summary>
    Objective? GetPreviousObjective(Objective? objective);
    /// <summary>In the order of their beginnings, over or not.</summary>
    List<Objective> GetBegunObjectives();
}
