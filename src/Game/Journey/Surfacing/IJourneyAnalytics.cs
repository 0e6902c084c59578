using EventStates = Zorvane.Scripts.Managers.ProgressionEventManager.EventStates;

namespace Zorvane.Scripts.Managers.Analytics;

/// <summary>Tells the analytics what the player sees of a journey's map.</summary>
public interface IJourneyAnalytics
{
    /// <summary>For the button that shares the end of a journey.</summary>
    Event GetLogShareEvent();

    /// <summary>Tells that the map is seen, and in which state.</summary>
    /// <param name="currentMapState">The state in the words of the analytics.</param>
    /// <param name="mapInitializedId">The journey that the map shows, when it shows one.</param>
    /// <param name="openSource">Where the player came from.</param>
    void LogScreenShown(
        EventStates eventStates, string currentMapState, bool isMapInitialized, int mapInitializedId, string openSource);

    /// <inheritdoc cref="LogScreenShown"/>
    Event GetScreenShownEvent(
        EventStates state, string currentMapState, bool isMapInitialized, int mapInitializedId, string openSource);
}
