namespace Zorvane.Engine;

/// <summary>Distances from the four edges inwards.</summary>
public record struct Padding(int Left, int Right, int Top, int Bottom)
{
    /// <summary>The left or the upper distance.</summary>
    internal readonly int Start(Axis axis) => axis == Axis.Horizontal ? Left : Top;
    internal readonly int Both(Axis axis) => axis == Axis.Horizontal ? Left + Right : Top + Bottom;
}
