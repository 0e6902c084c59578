/// <summary>Logs the game's analytics events through the SDK.</summary>
public sealed partial class ZorvaneAnalytics(Analytics analytics) : IAnalytics
{
    static ZorvaneAnalytics? instance;

    /// <summary>
    /// Drops the instance on a reset, so that the next use of Instance wraps the SDK.Analytics of
    /// that moment and not an outdated one.
    /// </summary>
    static ZorvaneAnalytics() => Statics.OnReset(static () => instance = null);

    /// <summary>The shared instance, for code without access to the container.</summary>
    public static ZorvaneAnalytics Instance => instance ??= new(SDK.Analytics);

    /// <summary>
    /// Handlers are passed on to the wrapped object and not kept here, so this class never raises
    /// the session events itself. The two events below work the same way.
    /// </summary>
    public event Action? SessionStarted
    {
        add => analytics.SessionStarted += value;
        remove => analytics.SessionStarted -= value;
    }

    public event Action? SessionEnded
    {
        add => analytics.SessionEnded += value;
        remove => analytics.SessionEnded -= value;
    }

    public event Action? SessionResumed
    {
        add => analytics.SessionResumed += value;
        remove => analytics.SessionResumed -= value;
    }

    public string LastShownScreenName => analytics.LastShownScreenName;
    /// <summary>
    /// Read from the wrapped object on each access, so the value is not fixed when this object is
    /// created.
    /// </summary>
    public string? CurrentGameType => analytics.GameType;
    public string? CurrentSubGame => analytics.Subgame;

    public void LogEvent(Event e, DateTime? timestamp = null) => analytics.LogEvent(e, timestamp);
    public void LogScreenShown(Event shown) => analytics.LogScreenShown(shown);
}
