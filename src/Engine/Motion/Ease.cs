namespace Zorvane.Engine;

/// <summary>
/// The easing function of an animation, which determines how the change progresses over its duration.
/// </summary>
public enum Ease
{
    OutQuad, Linear, InQuad, InOutQuad,
    InSine, OutSine, InOutSine,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    /// <summary>Runs to the end, back to the start and to the end again, in three equal parts.</summary>
    Flash,
}

/// <summary>Evaluates easing functions.</summary>
public static class Eases
{
    /// <summary>
    /// Returns the progress of the change at a fraction of its duration: 0 at the start and 1 at the end.
    /// </summary>
    public static float At(this Ease ease, float t) => ease switch
    {
        Ease.Linear => t,
        Ease.InQuad => t * t,
        Ease.OutQuad => 1 - Power(1 - t, 2),
        Ease.InOutQuad => InOut(t, 2),
        Ease.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
        Ease.OutSine => MathF.Sin(t * MathF.PI / 2),
        Ease.InOutSine => (1 - MathF.Cos(t * MathF.PI)) / 2,
        Ease.InCubic => Power(t, 3),
        Ease.OutCubic => 1 - Power(1 - t, 3),
        Ease.InOutCubic => InOut(t, 3),
        Ease.InQuart => Power(t, 4),
        Ease.OutQuart => 1 - Power(1 - t, 4),
        Ease.InOutQuart => InOut(t, 4),
        Ease.Flash => Zigzag(t * 3),
        _ => throw new ArgumentOutOfRangeException(nameof(ease), ease, "Unknown ease"),
    };

    static float Power(float t, int exponent)
    {
        var power = t;
        for (var i = 1; i < exponent; i++) power *= t;
        return power;
    }

    static float InOut(float t, int exponent) =>
        t < 0.5f ? Power(2 * t, exponent) / 2 : 1 - Power(2 - 2 * t, exponent) / 2;

    static float Zigzag(float t) => t switch
    {
        < 1 => t,
        < 2 => 2 - t,
        _ => t - 2,
    };
}
