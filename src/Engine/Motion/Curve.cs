namespace Zorvane.Engine;

/// <summary>A key of a curve, with the slopes before and after it.</summary>
public readonly record struct CurveKey(float Time, float Value, float In = 0, float Out = 0);

/// <summary>
/// A curve through a number of keys. It can be used as an ease, and its values may lie outside the range 0 to 1.
/// </summary>
public sealed class Curve(params CurveKey[] keys) : Asset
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

    /// <summary>
    /// Returns a value on the cubic curve that leaves the first key and reaches the second one with their slopes.
    /// </summary>
    static float Between(in CurveKey from, in CurveKey to, float t)
    {
        var length = to.Time - from.Time;
        var x = (t - from.Time) / length;
        var rest = 1 - x;

        var fromPart = rest * rest * ((1 + 2 * x) * from.Value + x * length * from.Out);
        var toPart = x * x * ((1 + 2 * rest) * to.Value - rest * length * to.In);
        return fromPart + toPart;
    }
}
