using EventStates = Zorvane.Scripts.Managers.ProgressionEventManager.EventStates;

namespace Zorvane.Scripts.Managers.Analytics;

/// <summary>Reports to analytics what the player sees of the journey's map.</summary>
public interface IJourneyAnalytics
{
    /// <summary>Creates the event for a tap on the map's share button.</summary>
    Event GetLogShareEvent();

    /// <summary>Logs that the map was shown, with its state.</summary>
    /// <param name="currentMapState">The name of the state in analytics.</param>
    /// <param name="mapInitializedId">The ID of the journey on the map, if <paramref name="isMapInitialized"/> is set.</param>
    /// <param name="openSource">Where the player came from.</param>
    void LogScreenShown(
        EventStates eventStates, string currentMapState, bool isMapInitialized, int mapInitializedId, string openSource);

    /// <summary>Creates the event that <see cref="LogScreenShown"/> logs.</summary>
    Event GetScreenShownEvent(
        EventStates state, string currentMapState, bool isMapInitialized, int mapInitializedId, string openSource);
}
