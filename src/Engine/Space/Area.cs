using System.Numerics;

namespace Zorvane.Engine;

/// <summary>An upright rectangle: its lower left corner and its size, which may be negative.</summary>
public record struct Area(float X, float Y, float Width, float Height)
{
    /// <summary>True for points on the edges, too.</summary>
    public readonly bool Contains(Vector2 point) => point.X >= X && point.Y >= Y && point.X <= X + Width && point.Y <= Y + Height;

    /// <summary>True when the two share more than an edge. Negative sizes reach to the left and down.</summary>
    public readonly bool Overlaps(Area other) =>
        Cross(X, Width, other.X, other.Width) && Cross(Y, Height, other.Y, other.Height);

    static bool Cross(float a, float length, float b, float otherLength) =>
        Math.Min(a, a + length) < Math.Max(b, b + otherLength) && Math.Min(b, b + otherLength) < Math.Max(a, a + length);
}
