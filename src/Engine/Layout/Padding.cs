namespace Zorvane.Engine;

/// <summary>The insets from the four edges.</summary>
public record struct Padding(int Left, int Right, int Top, int Bottom)
{
    /// <summary>Returns the left or top inset, depending on the axis.</summary>
    internal readonly int Start(Axis axis) => axis == Axis.Horizontal ? Left : Top;
    internal readonly int Both(Axis axis) => axis == Axis.Horizontal ? Left + Right : Top + Bottom;
}
