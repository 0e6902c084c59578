/// <summary>
/// Tells the analytics what the player sees and does. <see cref="AnalyticsExtensions"/> has a call for each event that many features share.
/// </summary>
public interface IAnalytics
{
    /// <summary>A session of the player began, ended or went on, see <see cref="AnalyticsSessionHelper"/>.</summary>
    event Action? SessionStarted, SessionEnded, SessionResumed;

    /// <summary>Raised when the application may be about to end, for events that tell how the player left it.</summary>
    event Action? PrepareDataForApplicationQuit;

    string LastShownScreenName { get; }
    /// <summary>The kind of game that is being played, as events name it.</summary>
    string? CurrentGameType { get; }
    string? CurrentSubGame { get; }

    void Init();

    /// <summary>Logs an event as it is; one that happened earlier tells when.</summary>
    void LogEvent(Event e, DateTime? timestamp = null);

    /// <summary>Logs that the player sees a screen, which is the last shown one from now on.</summary>
    void LogScreenShown(Event shown);

    /// <summary>Keeps an event that is logged at the next start, unless the player comes back before.</summary>
    void PrepareLogEventForAppQuitData(ZorvaneAnalytics.AnalyticsEventData data);
}
