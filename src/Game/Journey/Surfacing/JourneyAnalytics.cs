using EventStates = Zorvane.Scripts.Managers.ProgressionEventManager.EventStates;
using System.Globalization;

namespace Zorvane.Scripts.Managers.Analytics;

/// <inheritdoc/>
public sealed class JourneyAnalytics(IAnalytics analytics, IJourneyManager journey) : IJourneyAnalytics
{
    public Event GetLogShareEvent() => new()
    {
        Name = AnalyticEvents.ScreenInteraction, GameType = ZorvaneAnalytics.GameTypeJourney, ScreenName = ScreenNames.ProgressionEventMap,
        ArgumentType = "screen_element", ArgumentValue = "share_button",
    };

    public void LogScreenShown(
        EventStates eventStates, string currentMapState, bool isMapInitialized, int mapInitializedId, string openSource) =>
        analytics.LogScreenShown(GetScreenShownEvent(eventStates, currentMapState, isMapInitialized, mapInitializedId, openSource));

    public Event GetScreenShownEvent(
        EventStates state, string currentMapState, bool isMapInitialized, int mapInitializedId, string openSource)
    {
        var id = (isMapInitialized ? mapInitializedId : journey.FindPendingEvent()?.Id)?.ToString(CultureInfo.InvariantCulture) ?? "";
        var isActive = state == EventStates.Active;
        Dictionary<string, object?> payload = new() { ["source"] = openSource, ["event_id"] = id };
        if (openSource == ScreenNames.DeepLink) payload["details"] = App.LastLink;
        return new()
        {
            GameType = ZorvaneAnalytics.GameTypeJourney, ScreenName = ScreenNames.ProgressionEventMap,
            ArgumentType = isActive ? "event_id" : "state", ArgumentValue = isActive ? id : currentMapState,
            Subgame = analytics.CurrentSubGame, PayloadObject = payload,
        };
    }
}
