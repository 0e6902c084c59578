namespace Zorvane.Scripts.Managers.CollectionEvents;

/// <summary>Decides where the lobby shows a collection event.</summary>
public interface ICollectionEventsNavigationEvaluator
{
    /// <summary>
    /// Whether the classic game tab announces the event. This is the case until the player has seen the objective, and
    /// only if no other game mode counts towards the event.
    /// </summary>
    bool IsNavigationNotificationTooltipEnabled(CollectEvent? collectEvent, Objective? objective);

    /// <summary>
    /// Whether a lobby screen shows the event. The plant room shows all events, the classic tab those that classic
    /// games count towards, the journey tab those that journey games or daily challenges count towards, and other tabs
    /// none.
    /// </summary>
    bool IsCollectionWidgetEnabledFromConfig(LobbyScreen lobby, CollectEvent? collectEvent);
}
