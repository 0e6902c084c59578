/*
 * Implements both analytics interfaces with empty methods, so that one object can serve either
 * kind of caller. It keeps no state, and logging a screen does not change LastShownScreenName.
 */
namespace Zorvane.Scripts.LevelEditor;

/// <summary>Discards all analytics events.</summary>
public sealed class StubMinigameAnalytics : IAnalytics, IMinigameAnalytics
{
    /// <summary>
    /// The session events are never raised, so their accessors discard the handlers.
    /// </summary>
    public event Action? SessionStarted { add { } remove { } }
    public event Action? SessionEnded { add { } remove { } }
    public event Action? SessionResumed { add { } remove { } }
    public event Action? PrepareDataForApplicationQuit { add { } remove { } }

    public string LastShownScreenName => "";
    public string? CurrentGameType => null;
    public string? CurrentSubGame => null;

    public void Init() { }
    public void LogEvent(Event e, DateTime? timestamp = null) { }
    public void LogScreenShown(Event shown) { }
    public void PrepareLogEventForAppQuitData(ZorvaneAnalytics.AnalyticsEventData data) { }
    public void LogNotificationBadgeDisplayedFirstTime(string screenName) { }
    public void LogPlayMinigameButtonPressed() { }
}
