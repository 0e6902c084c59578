namespace Zorvane.Engine;

/// <summary>How a change is distributed over its duration.</summary>
public enum Ease
{
    OutQuad, Linear, InQuad, InOutQuad, InSine, OutSine, InOutSine, InCubic, OutCubic, InOutCubic, InQuart, OutQuart, InOutQuart,
    /// <summary>Forwards, backwards and forwards again, in three equal parts.</summary>
    Flash,
}

/// <summary>Evaluates eases.</summary>
public static class Eases
{
    /// <summary>Returns how much of the change is complete at a fraction of the duration: 0 at 0 and 1 at 1.</summary>
    public static float At(this Ease ease, float t) => ease switch
    {
        Ease.Linear => t,
        Ease.InQuad => t * t,
        Ease.OutQuad => 1 - Power(1 - t, 2),
        Ease.InOutQuad => Both(t, 2),
        Ease.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
        Ease.OutSine => MathF.Sin(t * MathF.PI / 2),
        Ease.InOutSine => (1 - MathF.Cos(t * MathF.PI)) / 2,
        Ease.InCubic => Power(t, 3),
        Ease.OutCubic => 1 - Power(1 - t, 3),
        Ease.InOutCubic => Both(t, 3),
        Ease.InQuart => Power(t, 4),
        Ease.OutQuart => 1 - Power(1 - t, 4),
        Ease.InOutQuart => Both(t, 4),
        Ease.Flash => Strokes(t * 3),
        _ => throw new ArgumentOutOfRangeException(nameof(ease), ease, "Unknown ease"),
    };

    static float Power(float t, int n)
    {
        var power = t;
        for (var i = 1; i < n; i++) power *= t;
        return power;
    }

    static float Both(float t, int n) => t < 0.5f ? Power(2 * t, n) / 2 : 1 - Power(2 - 2 * t, n) / 2;

    static float Strokes(float t) => t < 1 ? t : t < 2 ? 2 - t : t - 2;
}
