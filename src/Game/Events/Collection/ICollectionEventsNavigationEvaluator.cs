namespace Zorvane.Scripts.Managers.CollectionEvents;

/// <summary>Decides where the lobby shows a collection event.</summary>
public interface ICollectionEventsNavigationEvaluator
{
    /// <summary>The tab of the classic game invites to an event that counts only there, until the player has met it.</summary>
    bool IsNavigationNotificationTooltipEnabled(CollectEvent? collectEvent, Objective? objective);

    /// <summary>Tabs show the events that their games count for; the plants all.</summary>
    bool IsCollectionWidgetEnabledFromConfig(LobbyScreen lobby, CollectEvent? collectEvent);
}
