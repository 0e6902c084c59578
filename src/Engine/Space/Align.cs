using System.Numerics;

namespace Zorvane.Engine;

/// <summary>The position of something smaller inside something larger.</summary>
public enum Align { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }

/// <summary>Converts an <see cref="Align"/> to numbers.</summary>
public static class Alignment
{
    /// <summary>Returns the position as fractions from 0 to 1: x from the left, y from the bottom.</summary>
    public static Vector2 Anchor(this Align align) => new((int)align % 3 / 2f, 1 - (int)align / 3 / 2f);
}
