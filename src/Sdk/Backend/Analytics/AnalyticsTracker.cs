namespace Corvantis.Analytics;

/// <summary>A place that events go to, with its own rules for their names.</summary>
public abstract class AnalyticsTracker
{
    public virtual void LogEvent(Event e, DateTime? timestamp = null) =>
        LogEventImplementation(e with { Name = AdaptEventName(e.Name ?? "") }, timestamp);

    public virtual void Init() { }

    protected virtual string AdaptEventName(string name) => name;

    /// <param name="timestamp">When it happened, if that was before now.</param>
    protected abstract void LogEventImplementation(Event e, DateTime? timestamp);

    public virtual void SetUserProperty(string key, string? value) { }
}
