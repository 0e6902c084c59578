namespace Corvantis.Analytics;

/// <summary>A destination for events, with its own naming rules.</summary>
public abstract class AnalyticsTracker
{
    public virtual void LogEvent(Event e, DateTime? timestamp = null) =>
        LogEventImplementation(e with { Name = AdaptEventName(e.Name ?? "") }, timestamp);

    public virtual void Init() { }

    protected virtual string AdaptEventName(string name) => name;

    /// <param name="timestamp">The time when the event happened; null means now.</param>
    protected abstract void LogEventImplementation(Event e, DateTime? timestamp);

    public virtual void SetUserProperty(string key, string? value) { }
}
