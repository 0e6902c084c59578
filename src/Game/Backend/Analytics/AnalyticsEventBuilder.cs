/*
 * Collects the parts of an event through chained calls and hands out the result in Build. The
 * plain fields live in an immutable record that each With call replaces by a changed copy, while
 * the payload grows in a dictionary of its own until Build joins the two.
 */
namespace Zorvane.Scripts.Managers.Analytics;

/// <summary>Puts an event together piece by piece. Each key of the payload can be given once.</summary>
public sealed class AnalyticsEventBuilder(IAnalytics analytics)
{
    Event built = new();
    Dictionary<string, object?>? payload;
    bool useCurrentGameType;

    public AnalyticsEventBuilder WithEventName(string name) => With(built with { Name = name });
    public AnalyticsEventBuilder WithArgumentType(string? type) => With(built with { ArgumentType = type });
    public AnalyticsEventBuilder WithArgumentValue(string? value) => With(built with { ArgumentValue = value });
    public AnalyticsEventBuilder WithArgument(string? type, string? value) => WithArgumentType(type).WithArgumentValue(value);
    public AnalyticsEventBuilder WithGameType(string? type) => With(built with { GameType = type });
    public AnalyticsEventBuilder WithScreenName(string? name) => With(built with { ScreenName = name });

    /// <summary>The game that is being played when the event is built.</summary>
    public AnalyticsEventBuilder WithCurrentGameType()
    {
        // Only sets a flag, which wins over WithGameType in whichever order the two are called.
        useCurrentGameType = true;
        return this;
    }

    public AnalyticsEventBuilder AppendPayload(string key, object? value)
    {
        (payload ??= []).Add(key, value);
        return this;
    }

    /// <summary>
    /// Copies the payload, so that appending more afterwards does not alter an event already built.
    /// Without any entries the payload is null, not empty.
    /// </summary>
    public Event Build() => built with
    {
        GameType = useCurrentGameType ? analytics.CurrentGameType : built.GameType,
        PayloadObject = payload is null ? null : new Dictionary<string, object?>(payload),
    };

    AnalyticsEventBuilder With(Event next)
    {
        built = next;
        return this;
    }
}
