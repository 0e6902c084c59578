namespace Zorvane.Engine;

/// <summary>What a routine may yield besides null (one frame), another iterator and a running routine.</summary>
public static class Wait
{
    internal sealed record GameSeconds(float Seconds);
    internal sealed record UnscaledSeconds(float Seconds);
    internal sealed record Condition(Func<bool> IsMet);

    /// <summary>Game time, which stands when the scale is 0.</summary>
    public static object Seconds(float s) => new GameSeconds(s);
    public static object RealSeconds(float s) => new UnscaledSeconds(s);
    /// <summary>After the picture of this frame was drawn.</summary>
    public static object EndOfFrame { get; } = new();
    /// <summary>Tested once a frame.</summary>
    public static object Until(Func<bool> condition) => new Condition(condition);
}
