/// <summary>Logs analytics events. <see cref="AnalyticsExtensions"/> has shortcuts for the events that several features share.</summary>
public interface IAnalytics
{
    /// <summary>Raised when a player session starts, ends or resumes, see <see cref="AnalyticsSessionHelper"/>.</summary>
    event Action? SessionStarted, SessionEnded, SessionResumed;

    /// <summary>Raised when the app loses focus and may be killed, so that features can prepare the events for that case.</summary>
    event Action? PrepareDataForApplicationQuit;

    string LastShownScreenName { get; }
    /// <summary>The analytics name of the current game's type.</summary>
    string? CurrentGameType { get; }
    string? CurrentSubGame { get; }

    void Init();

    /// <summary>Logs an event unchanged.</summary>
    /// <param name="timestamp">When the event happened, if that was earlier.</param>
    void LogEvent(Event e, DateTime? timestamp = null);

    /// <summary>Logs that a screen is shown and makes it the last shown screen.</summary>
    void LogScreenShown(Event shown);

    /// <summary>Saves an event to be logged at the next launch. It is discarded if the player returns to the app before that.</summary>
    void PrepareLogEventForAppQuitData(ZorvaneAnalytics.AnalyticsEventData data);
}
