namespace Corvantis.Analytics;

/// <summary>One thing that happened, as it is told to the analytics.</summary>
public sealed record Event
{
    public string? Name { get; init; }
    public string? GameType { get; init; }
    public string? ScreenName { get; init; }
    public string? ArgumentType { get; init; }
    public string? ArgumentValue { get; init; }
    public string? Subgame { get; init; }
    /// <summary>Values of any kind. They count where both payloads are there.</summary>
    public IReadOnlyDictionary<string, object?>? PayloadObject { get; init; }
    public IReadOnlyDictionary<string, string?>? PayloadString { get; init; }

    /// <summary>The payload whose values may be anything.</summary>
    public IReadOnlyDictionary<string, object?>? Payload { get => PayloadObject; init => PayloadObject = value; }
}
