using EventStates = Zorvane.Scripts.Managers.ProgressionEventManager.EventStates;

namespace Zorvane.Scripts.Managers.Analytics;

/// <summary>Creates and logs the analytics events of the journey's map.</summary>
public interface IJourneyAnalytics
{
    /// <summary>Creates the analytics event for a tap on the map's share button.</summary>
    Event GetLogShareEvent();

    /// <summary>Logs that the map was shown, and in which state.</summary>
    /// <param name="currentMapState">The analytics name of the state.</param>
    /// <param name="mapInitializedId">
    /// The ID of the journey on the map, if <paramref name="isMapInitialized"/> is true.
    /// </param>
    /// <param name="openSource">Where the player opened the map from.</param>
    void LogScreenShown(
        EventStates eventStates,
        string currentMapState,
        bool isMapInitialized,
        int mapInitializedId,
        string openSource);

    /// <summary>Creates the analytics event that <see cref="LogScreenShown"/> logs.</summary>
    Event GetScreenShownEvent(
        EventStates state,
        string currentMapState,
        bool isMapInitialized,
        int mapInitializedId,
        string openSource);
}
