namespace Zorvane.Engine;

/// <summary>
/// The waits that a routine can yield. It can also yield null (one frame), another iterator or a routine.
/// </summary>
public static class Wait
{
    internal sealed record GameSeconds(float Seconds);
    internal sealed record UnscaledSeconds(float Seconds);
    internal sealed record Condition(Func<bool> IsMet);

    /// <summary>Waits for the end of the frame, after drawing.</summary>
    public static object EndOfFrame { get; } = new();

    /// <summary>Waits in game time, which stops while <see cref="Time.Scale"/> is 0.</summary>
    public static object Seconds(float seconds) => new GameSeconds(seconds);

    public static object RealSeconds(float seconds) => new UnscaledSeconds(seconds);

    /// <summary>
    /// Waits until a condition is met. The condition is checked once per frame, starting with the next one.
    /// </summary>
    public static object Until(Func<bool> condition) => new Condition(condition);
}
