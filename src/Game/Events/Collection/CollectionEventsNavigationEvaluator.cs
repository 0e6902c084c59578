namespace Zorvane.Scripts.Managers.CollectionEvents;

/// <inheritdoc cref="ICollectionEventsNavigationEvaluator"/>
public sealed class CollectionEventsNavigationEvaluator(ICollectionEventsManager events) : ICollectionEventsNavigationEvaluator
{
    public bool IsNavigationNotificationTooltipEnabled(CollectEvent? collectEvent, Objective? objective) =>
        collectEvent is { Config.AvailableModes: AvailableModeFlags.Classic } && objective is not null && !events.WasAvailableObjectiveSeen;

    public bool IsCollectionWidgetEnabledFromConfig(LobbyScreen lobby, CollectEvent? collectEvent) => lobby switch
    {
        LobbyScreen.PlantRoom => true,
        LobbyScreen.ProgressionEvent => (Modes(collectEvent) & (AvailableModeFlags.DailyChallenge | AvailableModeFlags.Journey)) != 0,
        LobbyScreen.Classic => (Modes(collectEvent) & AvailableModeFlags.Classic) != 0,
        _ => false,
    };

    static AvailableModeFlags Modes(CollectEvent? collectEvent) => collectEvent?.Config.AvailableModes ?? AvailableModeFlags.None;
}
