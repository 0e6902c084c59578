/// <summary>Logs analytics events. See <see cref="AnalyticsExtensions"/> for shortcuts for common events.</summary>
public interface IAnalytics
{
    // Raised when a player session starts, ends or resumes, as determined by AnalyticsSessionHelper.
    event Action? SessionStarted;
    event Action? SessionEnded;
    event Action? SessionResumed;

    /// <summary>
    /// Raised when the app loses focus, for example because it quits. Handlers can then prepare events for the next
    /// launch with <see cref="PrepareLogEventForAppQuitData"/>.
    /// </summary>
    event Action? PrepareDataForApplicationQuit;

    string LastShownScreenName { get; }
    /// <summary>
    /// The analytics name of the current game's type. Null or empty in classic games and outside a game.
    /// </summary>
    string? CurrentGameType { get; }
    string? CurrentSubGame { get; }

    void Init();

    /// <summary>Logs an event.</summary>
    /// <param name="timestamp">When the event occurred; null means now.</param>
    void LogEvent(Event e, DateTime? timestamp = null);

    /// <summary>Logs that a screen was shown and updates <see cref="LastShownScreenName"/>.</summary>
    void LogScreenShown(Event shown);

    /// <summary>
    /// Saves an event that is logged at the next launch. If the player returns to the app before it has quit, the event
    /// is discarded.
    /// </summary>
    void PrepareLogEventForAppQuitData(ZorvaneAnalytics.AnalyticsEventData data);
}
