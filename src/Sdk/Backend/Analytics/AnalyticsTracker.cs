namespace Corvantis.Analytics;

/// <summary>
/// Base class for trackers. Each sends events to one service, and can adapt event names to that service's rules.
/// </summary>
public abstract class AnalyticsTracker
{
    public virtual void LogEvent(Event e, DateTime? timestamp = null) =>
        LogEventImplementation(e with { Name = AdaptEventName(e.Name ?? "") }, timestamp);

    public virtual void Init() { }

    protected virtual string AdaptEventName(string name) => name;

    /// <param name="timestamp">When the event happened; null means now.</param>
    protected abstract void LogEventImplementation(Event e, DateTime? timestamp);

    public virtual void SetUserProperty(string key, string? value) { }
}
