/*
 * Builds the analytics events for the map's share button and for showing the map. LogScreenShown
 * passes its arguments through GetScreenShownEvent and hands the result to the analytics service.
 * The share event is only returned, so logging it is left to the caller.
 */
using System.Globalization;
using EventStates = Zorvane.Scripts.Managers.ProgressionEventManager.EventStates;

namespace Zorvane.Scripts.Managers.Analytics;

/// <inheritdoc/>
public sealed class JourneyAnalytics(IAnalytics analytics, IJourneyManager journey) : IJourneyAnalytics
{
    public Event GetLogShareEvent() => new()
    {
        Name = AnalyticEvents.ScreenInteraction,
        GameType = ZorvaneAnalytics.GameTypeJourney,
        ScreenName = ScreenNames.ProgressionEventMap,
        ArgumentType = "screen_element",
        ArgumentValue = "share_button",
    };

    public void LogScreenShown(
        EventStates eventStates,
        string currentMapState,
        bool isMapInitialized,
        int mapInitializedId,
        string openSource)
    {
        var shown = GetScreenShownEvent(eventStates, currentMapState, isMapInitialized, mapInitializedId, openSource);
        analytics.LogScreenShown(shown);
    }

    public Event GetScreenShownEvent(
        EventStates state,
        string currentMapState,
        bool isMapInitialized,
        int mapInitializedId,
        string openSource)
    {
        // Without an initialized map, mapInitializedId is ignored and the pending event supplies
        // the ID. If there is no pending event either, the ID becomes an empty string, so the
        // payload has its event_id key in every case.
        var id = isMapInitialized ? mapInitializedId : journey.FindPendingEvent()?.Id;
        var eventId = id?.ToString(CultureInfo.InvariantCulture) ?? "";
        var payload = new Dictionary<string, object?> { ["source"] = openSource, ["event_id"] = eventId };
        if (openSource == ScreenNames.DeepLink) payload["details"] = App.LastLink;

        // In the active state, event 12 is reported as event_id with the value 12. Any other state
        // is reported as state with its analytics name, and the ID is then found only in the
        // payload.
        var isActive = state == EventStates.Active;
        return new()
        {
            GameType = ZorvaneAnalytics.GameTypeJourney,
            ScreenName = ScreenNames.ProgressionEventMap,
            ArgumentType = isActive ? "event_id" : "state",
            ArgumentValue = isActive ? eventId : currentMapState,
            Subgame = analytics.CurrentSubGame,
            PayloadObject = payload,
        };
    }
}
