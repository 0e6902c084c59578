using System.Numerics;

namespace Zorvane.Engine;

/// <summary>Where something smaller lies inside something larger.</summary>
public enum Align { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }

/// <summary>What an <see cref="Align"/> means in numbers.</summary>
public static class Alignment
{
    /// <summary>The place from 0 to 1: x from the left, y from the bottom.</summary>
    public static Vector2 Anchor(this Align align) => new((int)align % 3 / 2f, 1 - (int)align / 3 / 2f);
}
