namespace Corvantis.Analytics;

/// <summary>One thing that happened, as it is told to the analytics.</summary>
public sealed record Event
{
    public string? Name { get; init; }
    public string? ArgumentType { get; init; }
    public string? ArgumentValue { get; init; }
    public string? GameType { get; init; }
    public string? ScreenName { get; init; }
    public IReadOnlyDictionary<string, string?>? Payload { get; init; }
    /// <summary>In place of the other one, where not all values are texts.</summary>
    public IReadOnlyDictionary<string, object?>? PayloadObject { get; init; }
}
