using System.Collections;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.UI.CollectionEvents;

/// <summary>A badge on the classic game's tab that announces a plant the player has not seen yet.</summary>
public sealed class CollectionEventTabSign : Component
{
    public UIStateBool notificationClassicUiState = [];

    LazyInject<ICollectionEventsManager> events = null!;
    LazyInject<ICollectionEventsNavigationEvaluator> evaluator = null!;
    SignalBus signalBus = null!;

    /// <summary>
    /// Services are injected lazily, so that the lobby still opens if collection events are not available.
    /// </summary>
    [Inject]
    void Construct(
        LazyInject<ICollectionEventsManager> events,
        LazyInject<ICollectionEventsNavigationEvaluator> evaluator,
        SignalBus signalBus)
    {
        this.events = events;
        this.evaluator = evaluator;
        this.signalBus = signalBus;
    }

    /// <summary>Creates the badge at the corner of the tab's icon.</summary>
    public static SceneObject Build()
    {
        var place = Box("New").Size(0, 0).Add(out CollectionEventTabSign sign);
        var token = Token(Icons.Plants).Pin(Align.Center).Hidden();
        sign.notificationClassicUiState = new() { { Bool.False }, { Bool.True, token } };
        return place.With(token);
    }

    protected override void OnFirstFrame()
    {
        events.Value!.OnConfigUpdated += UpdateView;
        events.Value.OnAvailableObjectiveSeen += OnSeen;
    }

    protected override void OnEnabled() => Run(UpdateWhenReady());

    protected override void OnDestroyed()
    {
        if (events?.Value is not { } manager) return;
        manager.OnConfigUpdated -= UpdateView;
        manager.OnAvailableObjectiveSeen -= OnSeen;
    }

    IEnumerator UpdateWhenReady()
    {
        yield return null;
        UpdateView();
    }

    void OnSeen(Objective objective) => UpdateView();

    void UpdateView()
    {
        var collectEvent = events.Value!.GetFirstAvailableEvent();
        var objective = events.Value.GetFirstAvailableObjective(collectEvent);
        var isVisible = evaluator.Value!.IsNavigationNotificationTooltipEnabled(collectEvent, objective);
        notificationClassicUiState.SetState(isVisible);
        signalBus.Fire(
            new ProgressionEventNavigationSignals.NotificationClassicStateChangedSignal(isVisible, objective));
    }
}
