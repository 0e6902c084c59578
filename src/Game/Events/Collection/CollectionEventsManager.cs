/*
 * Keeps one model of the player's events and passes on what happens in it. A config change, or
 * Initialize, loads the saved model, merges the config into it, connects the handlers, stores it
 * and then raises OnConfigUpdated. From then on, objectives and steps report to the handlers
 * attached in Connect, which raise the manager's own events. Until a config arrives, Model is
 * empty and the queries find nothing.
 */
namespace Zorvane.Scripts.Managers.CollectionEvents;

/// <summary>
/// Manages the player's collection events: merges the config with the saved progress, and notifies of changes.
/// </summary>
public sealed partial class CollectionEventsManager : ICollectionEventsManager
{
    readonly CollectionEventsLiveOpsConfigProvider configProvider;
    readonly ISavedValue<CollectEventsModel> saveProvider;
    readonly PeriodTimeConstraintEvaluator time;
    readonly IDateTimeProvider clock;

    public CollectionEventsManager(
        CollectionEventsLiveOpsConfigProvider configProvider,
        ISavedValue<CollectEventsModel> saveProvider,
        PeriodTimeConstraintEvaluator time,
        IDateTimeProvider clock)
    {
        this.configProvider = configProvider;
        this.saveProvider = saveProvider;
        this.time = time;
        this.clock = clock;
        configProvider.OnConfigChanged += OnConfigChanged;
    }

    public event Action? OnConfigUpdated;
    public event Action<CollectEvent, Objective>? OnLevelOpened;
    public event Action<Objective>? OnObjectiveCompleted;
    public event Action<Objective, Objective.CollectionSource, int>? OnObjectiveCollected;
    public event Action<StepCompletedArgs>? OnStepCompleted;
    public event Action<Step>? OnStepCollected;
    public event Action<CollectEvent>? OnAvailableEventSeen;
    public event Action<Objective>? OnAvailableObjectiveSeen;

    public CollectEventsModel Model { get; private set; } = new();

    /// <summary>
    /// Picks up a config that was there before the constructor subscribed; later ones come through
    /// the provider's event.
    /// </summary>
    public void Initialize() => OnConfigChanged();

    /// <summary>
    /// Merges the config into the saved events, keeping their progress. Events missing from the config end immediately.
    /// </summary>
    void OnConfigChanged()
    {
        if (configProvider.Config is not { } config) return;

        var model = saveProvider.Value!;
        Merge(config, model.Events);
        Model = model;

        // Runs after the merge, so that newly added events and the current steps get their
        // handlers too.
        foreach (var collectEvent in Model.Events)
        {
            foreach (var objective in collectEvent.Objectives) Connect(collectEvent, objective);
        }

        Model.SetSaveAction(SaveEvents);
        saveProvider.SetValue(Model);
        // Raised last, because listeners such as the analytics read Model at once and need the
        // merged events.
        OnConfigUpdated?.Invoke();
    }

    void Merge(CollectionEventsConfig config, List<CollectEvent> events)
    {
        // An event that ends exactly now would not count as ended yet.
        var latestEnd = clock.Now.AddTicks(-1);
        // Must come before the config is applied: at this point the list holds only saved events,
        // so new ones are not given this end, and those still configured are updated again below.
        foreach (var collectEvent in events) collectEvent.EvaluateUsingSave(latestEnd);

        foreach (var eventConfig in config.Events)
        {
            var configuredEvent = CreateEventBasedOnConfig(eventConfig);
            // Searches the growing list, so if the config repeats an ID, the second entry is
            // merged into the first instead of being added twice.
            var savedEvent = events.Find(saved => saved.CollectEventId == configuredEvent.CollectEventId);
            if (savedEvent is null) events.Add(configuredEvent);
            else savedEvent.EvaluateUsingConfig(configuredEvent);
        }

        // The array is filled before the list is cleared. A lazy query would read the list only
        // afterwards and find it empty. Queries for the first event rely on this order.
        CollectEvent[] inOrder = [.. events.OrderBy(static collectEvent => collectEvent.StartDate)];
        events.Clear();
        events.AddRange(inOrder);
    }

    public static CollectEvent CreateEventBasedOnConfig(EventConfig config)
    {
        var collectEvent = new CollectEvent(config);
        foreach (var objectiveConfig in config.Objectives)
        {
            // Missing steps become an empty list. Such an objective stays in the event, but
            // FindObjective passes over it.
            var steps = (objectiveConfig.Steps ?? []).Select(static step => new Step(step));
            collectEvent.Objectives.Add(new(steps, objectiveConfig));
        }
        return collectEvent;
    }

    /// <summary>
    /// Subscribes to the objective and its steps. Unlike steps, objectives are kept when the config changes, so their
    /// old handlers must be removed first.
    /// </summary>
    void Connect(CollectEvent collectEvent, Objective objective)
    {
        // Removing works because a method of the same instance makes an equal delegate each time;
        // if none is attached, it does nothing. Without it, each config change would add another
        // call per event.
        objective.OnLevelOpened -= RaiseLevelOpened;
        objective.OnLevelOpened += RaiseLevelOpened;
        objective.OnCompleted -= RaiseObjectiveCompleted;
        objective.OnCompleted += RaiseObjectiveCompleted;
        objective.OnCollected -= RaiseObjectiveCollected;
        objective.OnCollected += RaiseObjectiveCollected;

        foreach (var step in objective.Steps)
        {
            step.OnCollected += collected => OnStepCollected?.Invoke(collected);
            // A step passes only itself, so the lambda captures its event and objective. Lambdas
            // can't be removed like the handlers above, so this relies on the steps being new.
            step.OnCompleted += completed => OnStepCompleted?.Invoke(new(collectEvent, objective, completed));
        }
    }

    void RaiseLevelOpened(Objective objective)
    {
        // The handler receives only the objective, so the event is looked up by ID. If the model
        // has no such event, nothing is raised.
        var collectEvent = GetEventById(objective.Config.CollectionEventId);
        if (collectEvent is not null) OnLevelOpened?.Invoke(collectEvent, objective);
    }

    void RaiseObjectiveCompleted(Objective objective) => OnObjectiveCompleted?.Invoke(objective);

    void RaiseObjectiveCollected(Objective objective, Objective.CollectionSource source, int amount) =>
        OnObjectiveCollected?.Invoke(objective, source, amount);

    /// <summary>Schedules a save, so that several changes in a row are saved together.</summary>
    void SaveEvents() => saveProvider.Save();

    public void SeeAvailableEventAndObjective()
    {
        if (GetFirstAvailableEvent() is { } collectEvent && collectEvent.CollectEventId != Model.LastSeenEventId)
        {
            // The ID is stored before the event is raised, so handlers already find it marked as
            // seen. Only the last ID is kept, so repeated calls raise nothing until another event
            // becomes the first available.
            Model.SetLastSeenEventId(collectEvent.CollectEventId);
            OnAvailableEventSeen?.Invoke(collectEvent);
        }

        if (GetFirstAvailableObjective() is { } objective && objective.ObjectiveId != Model.LastSeenObjectiveId)
        {
            Model.SetLastSeenObjectiveId(objective.ObjectiveId);
            OnAvailableObjectiveSeen?.Invoke(objective);
        }
    }
}
