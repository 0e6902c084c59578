using System.Numerics;

namespace Zorvane.Engine;

/// <summary>Maths functions for numbers and vectors.</summary>
public static class Maths
{
    /// <summary>Returns whether two numbers are equal, up to a relative difference of one millionth.</summary>
    public static bool IsClose(float a, float b)
    {
        var larger = Math.Max(Math.Abs(a), Math.Abs(b));
        var tolerance = Math.Max(1e-6f * larger, float.Epsilon * 8);
        return Math.Abs(b - a) < tolerance;
    }

    /// <summary>Returns whether two positions are less than 0.00001 units apart.</summary>
    public static bool AreSamePosition(Vector3 p, Vector3 q) => Vector3.DistanceSquared(p, q) < 9.9999994e-11f;

    /// <summary>Returns the vector scaled to length 1, or zero if it is not longer than 0.00001.</summary>
    public static Vector3 Normalize(Vector3 v)
    {
        var length = v.Length();
        return length > 1e-5f ? v / length : Vector3.Zero;
    }

    /// <summary>
    /// Returns a point on the cubic Bezier curve from the first to the last point. The other two are its control
    /// points.
    /// </summary>
    public static Vector3 Bezier(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float t)
    {
        var rest = 1 - t;
        return rest * rest * rest * a + 3 * rest * rest * t * b + 3 * rest * t * t * c + t * t * t * d;
    }

    /// <summary>
    /// Clamps a value to a range. Returns <paramref name="min"/> if the limits are swapped or the value is NaN.
    /// </summary>
    public static float Clamp(float v, float min, float max)
    {
        if (v > min) return v < max ? v : Math.Max(min, max);
        return min;
    }
}
