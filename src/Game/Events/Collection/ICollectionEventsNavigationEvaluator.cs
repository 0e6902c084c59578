namespace Zorvane.Scripts.Managers.CollectionEvents;

/// <summary>Decides where the lobby shows a collection event.</summary>
public interface ICollectionEventsNavigationEvaluator
{
    /// <summary>
    /// Whether the tab of the classic game shows a tooltip for the event: only if no other game mode counts, and until the player has seen
    /// the event.
    /// </summary>
    bool IsNavigationNotificationTooltipEnabled(CollectEvent? collectEvent, Objective? objective);

    /// <summary>Whether a tab of the lobby shows the event, because its games count towards it. The plants tab shows all events.</summary>
    bool IsCollectionWidgetEnabledFromConfig(LobbyScreen lobby, CollectEvent? collectEvent);
}
