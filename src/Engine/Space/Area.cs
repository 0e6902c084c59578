using System.Numerics;

namespace Zorvane.Engine;

/// <summary>An axis-aligned rectangle, defined by one corner and a size, which may be negative.</summary>
public record struct Area(float X, float Y, float Width, float Height)
{
    /// <summary>
    /// Returns whether a point lies inside the area or on its edges. Always false if a size is negative.
    /// </summary>
    public readonly bool Contains(Vector2 point) => point.X >= X && point.Y >= Y && point.X <= X + Width && point.Y <= Y + Height;

    /// <summary>Returns whether two areas overlap. Sharing an edge is not enough. Sizes may be negative.</summary>
    public readonly bool Overlaps(Area other) =>
        RangesOverlap(X, Width, other.X, other.Width) && RangesOverlap(Y, Height, other.Y, other.Height);

    static bool RangesOverlap(float a, float length, float b, float otherLength) =>
        Math.Min(a, a + length) < Math.Max(b, b + otherLength) && Math.Min(b, b + otherLength) < Math.Max(a, a + length);
}
