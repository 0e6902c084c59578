namespace Corvantis.Analytics;

/// <summary>Converts game start types and end reasons to the values used in events.</summary>
public static class AnalyticsTexts
{
    public static string ToAnalyticsString(this GameStartType type) => type switch
    {
        GameStartType.New => "new",
        GameStartType.Replay => "replay",
        GameStartType.Continue => "continue",
        GameStartType.PlayOn => "play_on",
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, "Unknown type of game start"),
    };

    public static string ToAnalyticsString(this GameEndReason reason) => reason.ToString().ToLowerInvariant();
}
