/// <summary>The game's events, each with a call of its own.</summary>
public interface IAnalytics
{
    /// <summary>A session of the player began, ended or went on, see <see cref="AnalyticsSessionHelper"/>.</summary>
    event Action? SessionStarted, SessionEnded, SessionResumed;

    /// <summary>The application may be about to end: the time to prepare the events that tell how it was left.</summary>
    event Action? PrepareDataForApplicationQuit;

    void Init();
    void LogEvent(Event e, DateTime? timestamp = null);
    void LogScreenInteraction(string argumentValue, string screenName, string? gameType);
    void LogEventCounted(string eventName, params ReadOnlySpan<int> availableIndexes);
    /// <summary>Keeps an event that is logged at the next start, unless the player comes back before.</summary>
    void PrepareLogEventForAppQuitData(ZorvaneAnalytics.AnalyticsEventData data);
}

/// <summary>Writes the game's events through the SDK.</summary>
public sealed partial class ZorvaneAnalytics(Analytics analytics) : IAnalytics
{
    const string CounterKey = "ANALYTIC_COUNTER_";

    public Analytics Analytics => analytics;

    public event Action? SessionStarted { add => analytics.SessionStarted += value; remove => analytics.SessionStarted -= value; }
    public event Action? SessionEnded { add => analytics.SessionEnded += value; remove => analytics.SessionEnded -= value; }
    public event Action? SessionResumed { add => analytics.SessionResumed += value; remove => analytics.SessionResumed -= value; }

    public void LogEvent(Event e, DateTime? timestamp = null) => analytics.LogEvent(e, timestamp);

    public void LogScreenInteraction(string argumentValue, string screenName, string? gameType) =>
        analytics.LogEvent("Screen_Interaction", "screen_element", argumentValue, gameType, screenName, payload: null);

    /// <summary>Counts the calls for a name for good, and logs it at chosen counts with the count in place of "%".</summary>
    public void LogEventCounted(string eventName, params ReadOnlySpan<int> availableIndexes)
    {
        var count = Prefs.GetInt(CounterKey + eventName);
        if (count == int.MaxValue) return;
        Prefs.SetInt(CounterKey + eventName, ++count);
        Prefs.SaveSoon();
        if (availableIndexes.Contains(count)) analytics.LogEvent(eventName.Replace("%", $"{count}"));
    }
}
