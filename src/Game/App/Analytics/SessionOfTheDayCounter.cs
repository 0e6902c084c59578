/*
 * Raises a saved count by one whenever analytics reports that a session has started. A resumed
 * session belongs to one already counted, so it only logs the unchanged number.
 */
namespace Zorvane.Analytics;

/// <summary>Counts the sessions that have started today.</summary>
public sealed class SessionOfTheDayCounter
{
    public record struct Data(int SessionCount);

    readonly ISavedValue<Data> saved;

    public SessionOfTheDayCounter(IAnalytics analytics, ISavedValue<Data> savedValue)
    {
        saved = savedValue;
        // Subscribed in the constructor, so only sessions that start after this object was created
        // are counted.
        analytics.SessionStarted += Count;
        analytics.SessionResumed += () =>
            Log($"Session resumed, Session of the Day will remain at ({GetSessionOfTheDay()})");
    }

    public int GetSessionOfTheDay() => saved.Value.SessionCount;

    void Count()
    {
        var count = GetSessionOfTheDay();
        saved.SetValue(new(count + 1));
        Log(count == 0
            ? "Started the first Session of the Day (1)"
            : $"Session of the Day was incremented ({count}) -> ({count + 1})");
    }

    static void Log(string line) => ZorvaneLogger.Log(line, ZorvaneLogger.Context.Analytics);
}
