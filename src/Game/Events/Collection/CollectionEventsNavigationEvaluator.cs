/*
 * Decides from an event's available modes, and from what the player has seen, where the lobby
 * points to the collection event.
 */
namespace Zorvane.Scripts.Managers.CollectionEvents;

/// <inheritdoc cref="ICollectionEventsNavigationEvaluator"/>
public sealed class CollectionEventsNavigationEvaluator(ICollectionEventsManager events)
    : ICollectionEventsNavigationEvaluator
{
    public bool IsNavigationNotificationTooltipEnabled(CollectEvent? collectEvent, Objective? objective)
    {
        // Compares for equality, not with HasFlag: Classic together with Journey does not count,
        // while the widget below would show in both.
        var isClassicOnly = GetModes(collectEvent) == AvailableModeFlags.Classic;
        return isClassicOnly && objective is not null && !events.WasAvailableObjectiveSeen;
    }

    public bool IsCollectionWidgetEnabledFromConfig(LobbyScreen lobby, CollectEvent? collectEvent)
    {
        var modes = GetModes(collectEvent);
        return lobby switch
        {
            LobbyScreen.PlantRoom => true,
            LobbyScreen.ProgressionEvent =>
                modes.HasFlag(AvailableModeFlags.DailyChallenge) || modes.HasFlag(AvailableModeFlags.Journey),
            LobbyScreen.Classic => modes.HasFlag(AvailableModeFlags.Classic),
            _ => false,
        };
    }

    /// <summary>
    /// Without an event no mode is set, so the tooltip is off and only the plant room keeps its
    /// widget.
    /// </summary>
    static AvailableModeFlags GetModes(CollectEvent? collectEvent) =>
        collectEvent?.Config.AvailableModes ?? AvailableModeFlags.None;
}
