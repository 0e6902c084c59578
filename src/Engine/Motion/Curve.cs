namespace Zorvane.Engine;

/// <summary>A key of a curve, with the slopes before and after it.</summary>
public readonly record struct CurveKey(float Time, float Value, float In = 0, float Out = 0);

/// <summary>
/// A curve through a number of keys. It can be used as an ease, and its values may lie outside the range 0 to 1.
/// </summary>
public sealed class Curve(params CurveKey[] keys)
{
    public static readonly Curve EaseInOut = new(new(0, 0), new(1, 1));

    /// <summary>
    /// Returns the value at a time. The curve is constant before the first key and after the last one.
    /// </summary>
    public float At(float t)
    {
        if (keys.Length == 0) return 0;
        if (t <= keys[0].Time) return keys[0].Value;
        for (var i = 1; i < keys.Length; i++)
        {
            if (t < keys[i].Time) return Between(keys[i - 1], keys[i], t);
        }
        return keys[^1].Value;
    }

    static float Between(in CurveKey a, in CurveKey b, float t)
    {
        var length = b.Time - a.Time;
        var x = (t - a.Time) / length;
        var rest = 1 - x;
        return rest * rest * ((1 + 2 * x) * a.Value + x * length * a.Out) + x * x * ((1 + 2 * rest) * b.Value - rest * length * b.In);
    }
}
