using System.Numerics;

namespace Zorvane.Engine;

/// <summary>Comparisons and limits that hold for the small numbers of world space.</summary>
public static class Maths
{
    /// <summary>True when two numbers differ only by rounding.</summary>
    public static bool Near(float a, float b) =>
        Math.Abs(b - a) < Math.Max(1e-6f * Math.Max(Math.Abs(a), Math.Abs(b)), float.Epsilon * 8);

    /// <summary>True when two places are less than a hundredth of a thousandth apart.</summary>
    public static bool Same(Vector3 p, Vector3 q) => Vector3.DistanceSquared(p, q) < 9.9999994e-11f;

    /// <summary>The direction at length 1, or zero when there is none.</summary>
    public static Vector3 Unit(Vector3 v)
    {
        var length = v.Length();
        return length > 1e-5f ? v / length : Vector3.Zero;
    }

    /// <summary>A place on the curve from the first point to the last, bent towards the two between.</summary>
    public static Vector3 Bezier(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float t)
    {
        var rest = 1 - t;
        return rest * rest * rest * a + 3 * rest * rest * t * b + 3 * rest * t * t * c + t * t * t * d;
    }

    /// <summary>The nearest value within the limits; the lower limit wins when they are crossed or the value is no number.</summary>
    public static float Clamp(float v, float min, float max) => v > min ? v < max ? v : Math.Max(min, max) : min;
}
