/*
 * Assembles an analytics event through chained calls that return the same builder. The With
 * methods that take a value replace the result with a changed copy, while payload entries gather
 * in a dictionary of their own. Build joins the two and fills in the current game type and subgame
 * if they were asked for.
 */
namespace Zorvane.Scripts.Managers.Analytics;

/// <summary>Supplies payload entries for an analytics event.</summary>
public interface IPayloadProvider
{
    IEnumerable<KeyValuePair<string, object?>> GetPayload();
}

/// <summary>Builds an analytics event step by step. Adding the same payload key twice throws.</summary>
public sealed class AnalyticsEventBuilder(IAnalytics analytics)
{
    Event result = new();
    Dictionary<string, object?>? payload;
    /// <summary>
    /// Nothing clears these flags, and in Build they win over an explicit value regardless of call
    /// order: WithCurrentGameType().WithGameType("Journey") still gives the type of the current
    /// game.
    /// </summary>
    bool useCurrentGameType;
    bool useCurrentSubGame;

    public AnalyticsEventBuilder WithEventName(string name) => With(result with { Name = name });
    public AnalyticsEventBuilder WithArgumentType(string? type) => With(result with { ArgumentType = type });
    public AnalyticsEventBuilder WithArgumentValue(string? value) => With(result with { ArgumentValue = value });
    public AnalyticsEventBuilder WithArgument(string? type, string? value) =>
        WithArgumentType(type).WithArgumentValue(value);
    public AnalyticsEventBuilder WithGameType(string? type) => With(result with { GameType = type });
    public AnalyticsEventBuilder WithSubGame(string? name) => With(result with { Subgame = name });
    public AnalyticsEventBuilder WithScreenName(string? name) => With(result with { ScreenName = name });

    /// <summary>
    /// Sets the event's game type to the type of the current game, which is determined in <see cref="Build"/>.
    /// </summary>
    public AnalyticsEventBuilder WithCurrentGameType()
    {
        useCurrentGameType = true;
        return this;
    }

    public AnalyticsEventBuilder WithCurrentSubGame()
    {
        useCurrentSubGame = true;
        return this;
    }

    public AnalyticsEventBuilder AppendPayload(IPayloadProvider provider) => AppendPayload(provider.GetPayload());

    public AnalyticsEventBuilder AppendPayload(IEnumerable<KeyValuePair<string, object?>> entries)
    {
        // If a key repeats partway through, the exception leaves the entries before it in the
        // payload.
        foreach (var (key, value) in entries) AppendPayload(key, value);
        return this;
    }

    public AnalyticsEventBuilder AppendPayload(string key, object? value)
    {
        (payload ??= []).Add(key, value);
        return this;
    }

    /// <summary>
    /// Copies the payload, so entries appended later do not change an event that was already built.
    /// If no entry was ever added, the payload is null and not an empty dictionary.
    /// </summary>
    public Event Build() => result with
    {
        GameType = useCurrentGameType ? analytics.CurrentGameType : result.GameType,
        Subgame = useCurrentSubGame ? analytics.CurrentSubGame : result.Subgame,
        PayloadObject = payload is null ? null : new Dictionary<string, object?>(payload),
    };

    AnalyticsEventBuilder With(Event next)
    {
        result = next;
        return this;
    }
}
