namespace Zorvane.Engine;

/// <summary>What a routine can yield, besides null (one frame), another iterator and a running routine.</summary>
public static class Wait
{
    internal sealed record GameSeconds(float Seconds);
    internal sealed record UnscaledSeconds(float Seconds);
    internal sealed record Condition(Func<bool> IsMet);

    /// <summary>Waits in game time, which stands still while <see cref="Time.Scale"/> is 0.</summary>
    public static object Seconds(float s) => new GameSeconds(s);
    public static object RealSeconds(float s) => new UnscaledSeconds(s);
    /// <summary>Waits until this frame has been drawn.</summary>
    public static object EndOfFrame { get; } = new();
    /// <summary>Waits until the condition is met. It is checked once per frame.</summary>
    public static object Until(Func<bool> condition) => new Condition(condition);
}
