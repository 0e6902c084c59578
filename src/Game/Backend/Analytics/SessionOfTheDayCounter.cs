/*
 * Keeps a running count of sessions in a saved value. Each SessionStarted event reads the stored
 * count, writes it back one higher and logs the step.
 */
namespace Zorvane.Analytics;

/// <summary>Counts the sessions that began today.</summary>
public sealed class SessionOfTheDayCounter
{
    public record struct Data(int SessionCount);

    readonly ISavedValue<Data> saved;

    public SessionOfTheDayCounter(IAnalytics analytics, ISavedValue<Data> savedValue)
    {
        saved = savedValue;
        analytics.SessionStarted += Count;
    }

    public int GetSessionOfTheDay() => saved.Value.SessionCount;

    void Count()
    {
        // The count before this session: 0 makes it the first of the day, while 2 is stored as 3.
        var count = GetSessionOfTheDay();
        saved.SetValue(new(count + 1));
        ZorvaneLogger.Log(
            count == 0 ? "Started the first Session of the Day (1)" : $"Session of the Day was incremented ({count}) -> ({count + 1})",
            ZorvaneLogger.Context.Analytics);
    }
}
