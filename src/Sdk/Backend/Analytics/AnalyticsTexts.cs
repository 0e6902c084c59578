namespace Corvantis.Analytics;

/// <summary>How the beginnings and ends of games are called in events.</summary>
public static class AnalyticsTexts
{
    public static string ToAnalyticsString(this GameStartType type) => type switch
    {
        GameStartType.New => "new",
        GameStartType.Replay => "replay",
        GameStartType.Continue => "continue",
        GameStartType.PlayOn => "play_on",
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, "There is no such start of a game"),
    };

    public static string ToAnalyticsString(this GameEndReason reason) => reason.ToString().ToLowerInvariant();
}
