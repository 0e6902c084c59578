namespace Corvantis.Analytics;

/// <summary>An analytics event.</summary>
public sealed record Event
{
    public string? Name { get; init; }
    public string? GameType { get; init; }
    public string? ScreenName { get; init; }
    public string? ArgumentType { get; init; }
    public string? ArgumentValue { get; init; }
    public string? Subgame { get; init; }
    /// <summary>
    /// The payload, with values of any type. Takes precedence over <see cref="PayloadString"/> if both are set.
    /// </summary>
    public IReadOnlyDictionary<string, object?>? PayloadObject { get; init; }
    public IReadOnlyDictionary<string, string?>? PayloadString { get; init; }

    /// <summary>An alias for <see cref="PayloadObject"/>.</summary>
    public IReadOnlyDictionary<string, object?>? Payload { get => PayloadObject; init => PayloadObject = value; }
}
