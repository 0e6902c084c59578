using System.Numerics;

namespace Zorvane.Engine;

/// <summary>Where something is placed within a larger area.</summary>
public enum Align { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }

/// <summary>Converts <see cref="Align"/> values to coordinates.</summary>
public static class Alignment
{
    /// <summary>Returns the position as fractions from 0 to 1: x from the left, y from the bottom.</summary>
    public static Vector2 Anchor(this Align align)
    {
        var column = (int)align % 3;
        var row = (int)align / 3;
        return new(column / 2f, 1 - row / 2f);
    }
}
