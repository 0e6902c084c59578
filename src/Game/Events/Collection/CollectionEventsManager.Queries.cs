/*
 * Answers which event or objective is running, next or previous, from the merged model and the
 * time evaluator, without changing either. The Is... methods go by time alone, while the state
 * methods put completion first. The GetFirst... methods build on those states and on the order of
 * the model's events, which Merge sorts by start date, so the first match is the earliest.
 */
namespace Zorvane.Scripts.Managers.CollectionEvents;

// Queries for current, past and upcoming events and objectives.
public sealed partial class CollectionEventsManager
{
    public bool HasAnyEvents => Model.Events.Count > 0;

    public bool WasAvailableObjectiveSeen
    {
        get
        {
            // With nothing available the answer is false, not true, so callers can't take false as
            // proof that something new is waiting.
            if (GetFirstAvailableEvent() is not { } collectEvent) return false;
            if (GetFirstAvailableObjective(collectEvent) is not { } objective) return false;
            return Model.LastSeenEventId == collectEvent.CollectEventId
                && Model.LastSeenObjectiveId == objective.ObjectiveId;
        }
    }

    /// <summary>
    /// A completed event is still active here until its period is over, whereas GetEventState
    /// reports it as Completed.
    /// </summary>
    public bool IsEventActive(CollectEvent? collectEvent) => time.IsActive(collectEvent);
    public bool IsEventScheduled(CollectEvent? collectEvent) => time.IsScheduled(collectEvent);
    public bool IsEventEnded(CollectEvent? collectEvent) => time.IsEnded(collectEvent);
    public bool IsObjectiveActive(Objective? objective) => time.IsActive(objective);
    public bool IsObjectiveScheduled(Objective? objective) => time.IsScheduled(objective);
    public bool IsObjectiveEnded(Objective? objective) => time.IsEnded(objective);

    public CollectEventState GetEventState(CollectEvent? collectEvent) =>
        GetState(collectEvent, isCompleted: collectEvent is { IsCompleted: true });

    public CollectEventState GetObjectiveState(Objective? objective) =>
        GetState(objective, isCompleted: objective is { IsCompleted: true });

    public CollectEvent? GetEventById(CollectionEventId id) =>
        Model.Events.Find(collectEvent => collectEvent.CollectEventId == id);

    /// <summary>
    /// Completed events don't match, so once the player finishes one, a later event that is already
    /// running takes its place.
    /// </summary>
    public CollectEvent? GetFirstAvailableEvent() =>
        Model.Events.Find(collectEvent => GetEventState(collectEvent) == CollectEventState.Active);

    public CollectEvent? GetFirstScheduledEvent() =>
        Model.Events.Find(collectEvent => GetEventState(collectEvent) == CollectEventState.Scheduled);

    public Objective? GetFirstAvailableObjective() => GetFirstAvailableObjective(GetFirstAvailableEvent());
    public Objective? GetFirstAvailableObjective(CollectEvent? collectEvent) =>
        FindObjective(collectEvent, CollectEventState.Active);

    /// <summary>
    /// Looks for the next objective in the running event first, and turns to the next event only if
    /// that has none left.
    /// </summary>
    public Objective? GetFirstScheduledObjective() =>
        GetFirstScheduledObjective(GetFirstAvailableEvent()) ?? GetFirstScheduledObjective(GetFirstScheduledEvent());
    public Objective? GetFirstScheduledObjective(CollectEvent? collectEvent) =>
        FindObjective(collectEvent, CollectEventState.Scheduled);

    public Objective? GetFirstAvailableOrScheduledObjective() =>
        GetFirstAvailableObjective() ?? GetFirstScheduledObjective();

    public Objective? GetPreviousObjective(Objective? objective)
    {
        var started = GetStartedObjectives();
        var index = objective is null ? -1 : started.IndexOf(objective);
        // If A, B and C have started, C gives B, and A gives null because index -1 is out of
        // range. Null or an objective that has not started gives C, the latest.
        return index < 0 ? started.LastOrDefault() : started.ElementAtOrDefault(index - 1);
    }

    public List<Objective> GetStartedObjectives() =>
    [
        .. Model.Events
            .Where(collectEvent => !IsEventScheduled(collectEvent))
            .SelectMany(static collectEvent => collectEvent.Objectives)
            .Where(objective => !IsObjectiveScheduled(objective))
            .OrderBy(static objective => objective.StartDate),
    ];

    /// <summary>
    /// Returns the first objective in the given state, skipping those without steps, because there is nothing to do in
    /// them.
    /// </summary>
    Objective? FindObjective(CollectEvent? collectEvent, CollectEventState state) =>
        collectEvent?.Objectives.Find(objective => objective.Steps.Count > 0 && GetObjectiveState(objective) == state);

    CollectEventState GetState(ITimeConstraint? period, bool isCompleted)
    {
        // Completion must be tested first, or a finished event would count as Active for the rest
        // of its period. Whatever is neither completed, running nor upcoming ends as NotScheduled.
        if (isCompleted) return CollectEventState.Completed;
        if (time.IsActive(period)) return CollectEventState.Active;
        return time.IsScheduled(period) ? CollectEventState.Scheduled : CollectEventState.NotScheduled;
    }
}
