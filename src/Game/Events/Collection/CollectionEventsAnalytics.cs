/*
 * Turns changes in the collection events into analytics events, driven by callbacks of the manager
 * and two bus signals. Before logging a delivery, start, end or tooltip, the code checks and sets
 * a flag in the AnalyticsData of the event or objective; progress and completion have no flag and
 * are logged whenever the manager reports them. Ends have no callback of their own, so they are
 * looked for when the lobby is shown and before a start is considered.
 */
using static Zorvane.Scripts.Installers.Signals.ProgressionEventNavigationSignals;

namespace Zorvane.Scripts.Managers.CollectionEvents;

/// <summary>
/// Logs the progress of collection events and their objectives. Each delivery, start and end is logged only once.
/// </summary>
public sealed class CollectionEventsAnalytics(
    ICollectionEventsManager events,
    IAnalytics analytics,
    SignalBus signalBus) : IDisposable
{
    public void Initialize()
    {
        events.OnConfigUpdated += EvaluateEventsDelivery;
        events.OnStepCompleted += OnObjectiveStepCompleted;
        events.OnLevelOpened += OnLevelOpened;
        events.OnAvailableEventSeen += EvaluateEventStart;
        signalBus.Subscribe<LobbyScreenShownSignal>(OnLobbyShown);
        signalBus.Subscribe<NotificationClassicStateChangedSignal>(OnNotificationClassicStateChanged);

        // The manager may have merged its config before this subscription, so the events already
        // in the model are checked once here.
        EvaluateEventsDelivery();
    }

    public void Dispose()
    {
        signalBus.Unsubscribe<LobbyScreenShownSignal>(OnLobbyShown);
        signalBus.Unsubscribe<NotificationClassicStateChangedSignal>(OnNotificationClassicStateChanged);
    }

    void EvaluateEventsDelivery()
    {
        foreach (var collectEvent in events.Model.Events)
        {
            // The period is not checked, so an upcoming event counts as delivered too.
            if (collectEvent.AnalyticsData.DeliveredFired) continue;

            collectEvent.AnalyticsData.DeliveredFired = true;
            LogEvent(ZorvaneAnalytics.EventDelivery, collectEvent);
        }
    }

    void OnLobbyShown(LobbyScreenShownSignal signal) => EvaluateEndAnalytics();

    /// <summary>Logs the end of each event and objective that is over, if its start has been logged.</summary>
    void EvaluateEndAnalytics()
    {
        foreach (var collectEvent in events.Model.Events)
        {
            EvaluateEventEnd(collectEvent);
            foreach (var objective in collectEvent.Objectives) EvaluateObjectiveEnd(collectEvent, objective);
        }
    }

    void EvaluateEventEnd(CollectEvent collectEvent)
    {
        var data = collectEvent.AnalyticsData;
        // An event whose start was never logged gets no end either: if it came and went unseen,
        // only its delivery is logged.
        if (!data.StartFired || data.EndFired || !events.IsEventEnded(collectEvent)) return;

        data.EndFired = true;
        LogEvent(ZorvaneAnalytics.EventEnd, collectEvent);
    }

    void EvaluateObjectiveEnd(CollectEvent collectEvent, Objective objective)
    {
        var data = objective.AnalyticsData;
        // These flags are the objective's own. Its start is logged when a level opens, so an
        // objective that was never played gets no end, even if its event does.
        if (!data.StartFired || data.EndFired || !events.IsObjectiveEnded(objective)) return;

        data.EndFired = true;
        LogEvent(ZorvaneAnalyticEvents.ObjectiveEnd, collectEvent, objective);
    }

    void EvaluateEventStart(CollectEvent collectEvent)
    {
        // Ends come first, so that the log closes a finished event before the next one starts.
        EvaluateEndAnalytics();
        if (!events.IsEventActive(collectEvent) || collectEvent.AnalyticsData.StartFired) return;

        collectEvent.AnalyticsData.StartFired = true;
        LogEvent(ZorvaneAnalytics.EventStart, collectEvent);
    }

    void OnLevelOpened(CollectEvent collectEvent, Objective objective)
    {
        // Puts the event's start before the objective's in the log, even if a level is opened
        // before the event was reported as seen.
        EvaluateEventStart(collectEvent);
        if (objective.AnalyticsData.StartFired) return;

        objective.AnalyticsData.StartFired = true;
        LogEvent(ZorvaneAnalyticEvents.ObjectiveStart, collectEvent, objective);
    }

    void OnObjectiveStepCompleted(StepCompletedArgs completed)
    {
        var (collectEvent, objective, step) = completed;
        LogEvent(ZorvaneAnalyticEvents.ObjectiveProgress, collectEvent, objective, step);
        // With three steps, the first two log progress only. The third logs progress, then the
        // objective's completion and, if no other objective is open, the event's completion.
        if (!objective.IsCompleted) return;

        LogEvent(ZorvaneAnalyticEvents.ObjectiveComplete, collectEvent, objective);
        if (collectEvent.IsCompleted) LogEvent(ZorvaneAnalytics.EventComplete, collectEvent);
    }

    /// <summary>Logs, once per objective, that the classic game's tab has announced it.</summary>
    void OnNotificationClassicStateChanged(NotificationClassicStateChangedSignal signal)
    {
        // The pattern also rejects a signal without an objective. A hidden notification leaves the
        // flag unset, so a later visible one is still logged.
        if (!signal.IsVisible || signal.Objective is not { AnalyticsData.TooltipShownFired: false } objective) return;

        objective.AnalyticsData.TooltipShownFired = true;
        var announced = analytics.GetEventBuilder()
            .WithEventName(ZorvaneAnalyticEvents.GameEvent)
            .WithArgument("tooltip", "notification_bubble")
            .WithScreenName(ScreenNames.LobbyScreen)
            .Build();
        analytics.LogEvent(announced);
    }

    void LogEvent(string name, CollectEvent collectEvent)
    {
        var configRefs = collectEvent.Objectives.ConvertAll(static objective => objective.Config.ConfigRef);
        var builder = analytics.GetEventBuilder()
            .WithEventName(name)
            .WithArgument("event_id", collectEvent.CollectEventId.Id)
            .AppendPayload("objectives_config_refs", configRefs);
        analytics.LogEvent(builder.Build());
    }

    /// <summary>Logs an event about an objective. Objectives and steps are numbered from 1.</summary>
    void LogEvent(string name, CollectEvent collectEvent, Objective objective, Step? step = null)
    {
        // IndexOf counts from 0, hence the added 1: the third step of the second objective gives
        // objective 2 and progress 3. An item missing from its list would give 0.
        var builder = analytics.GetEventBuilder()
            .WithEventName(name)
            .WithArgument("objective_id", $"{objective.ObjectiveId}")
            .WithCurrentGameType()
            .AppendPayload("config_ref", objective.Config.ConfigRef)
            .AppendPayload("objective", collectEvent.Objectives.IndexOf(objective) + 1);
        if (step is not null) builder.AppendPayload("progress", objective.Steps.IndexOf(step) + 1);
        analytics.LogEvent(builder.Build());
    }
}
