using System.Numerics;

namespace Zorvane.Engine;

/// <summary>An axis-aligned rectangle, defined by one corner and a size, which may be negative.</summary>
public record struct Area(float X, float Y, float Width, float Height)
{
    /// <summary>
    /// Returns whether a point lies inside the area or on its edges. Always false if a size is negative.
    /// </summary>
    public readonly bool Contains(Vector2 point)
    {
        var isInColumn = point.X >= X && point.X <= X + Width;
        var isInRow = point.Y >= Y && point.Y <= Y + Height;
        return isInColumn && isInRow;
    }

    /// <summary>Returns whether two areas overlap. Sharing an edge is not enough. Sizes may be negative.</summary>
    public readonly bool Overlaps(Area other) =>
        RangesOverlap(X, Width, other.X, other.Width) && RangesOverlap(Y, Height, other.Y, other.Height);

    static bool RangesOverlap(float a, float lengthOfA, float b, float lengthOfB)
    {
        var startOfA = Math.Min(a, a + lengthOfA);
        var endOfA = Math.Max(a, a + lengthOfA);
        var startOfB = Math.Min(b, b + lengthOfB);
        var endOfB = Math.Max(b, b + lengthOfB);
        return startOfA < endOfB && startOfB < endOfA;
    }
}
