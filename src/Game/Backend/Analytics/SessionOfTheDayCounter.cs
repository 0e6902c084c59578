namespace Zorvane.Analytics;

/// <summary>Counts the sessions of today.</summary>
public sealed class SessionOfTheDayCounter(ISavedValue<SessionOfTheDayCounter.Data> saved)
{
    public record struct Data(int Count);

    public int Count => saved.Value.Count;
}
