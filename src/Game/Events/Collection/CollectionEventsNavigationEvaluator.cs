namespace Zorvane.Scripts.Managers.CollectionEvents;

/// <summary>Decides where the lobby shows a collection event.</summary>
public sealed class CollectionEventsNavigationEvaluator(CollectionEventsManager events)
{
    /// <summary>The tab of the classic game invites to an event that counts only there, until the player has met it.</summary>
    public bool IsNavigationNotificationTooltipEnabled(CollectEvent? collectEvent, Objective? objective) =>
        collectEvent is { Config.AvailableModes: AvailableModeFlags.Classic } && objective is not null && !events.WasAvailableObjectiveSeen;

    /// <summary>Tabs show the events that their games count for; the plants all.</summary>
    public static bool IsCollectionWidgetEnabledFromConfig(LobbyScreen lobby, CollectEvent? collectEvent) => lobby switch
    {
        LobbyScreen.PlantRoom => true,
        LobbyScreen.ProgressionEvent => (Modes(collectEvent) & (AvailableModeFlags.DailyChallenge | AvailableModeFlags.Journey)) != 0,
        LobbyScreen.Classic => (Modes(collectEvent) & AvailableModeFlags.Classic) != 0,
        _ => false,
    };

    static AvailableModeFlags Modes(CollectEvent? collectEvent) => collectEvent?.Config.AvailableModes ?? AvailableModeFlags.None;
}
