namespace Zorvane.Scripts.Managers.CollectionEvents;

/// <summary>Decides where the lobby shows a collection event.</summary>
public interface ICollectionEventsNavigationEvaluator
{
    /// <summary>
    /// Whether the classic game tab shows a tooltip for the event. This is the case until the player has seen the objective, and only if no
    /// other game mode counts towards the event.
    /// </summary>
    bool IsNavigationNotificationTooltipEnabled(CollectEvent? collectEvent, Objective? objective);

    /// <summary>
    /// Whether a lobby tab shows the event: the plants tab shows all, other tabs those that their game modes count towards.
    /// </summary>
    bool IsCollectionWidgetEnabledFromConfig(LobbyScreen lobby, CollectEvent? collectEvent);
}
