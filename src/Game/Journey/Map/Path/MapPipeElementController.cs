using System.Numerics;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.UI.BundleObject;

/// <summary>A segment of the path.</summary>
public sealed class MapPipeElementController : Component
{
    /// <summary>The corner points of the segment, in order. The path rounds them off.</summary>
    public Rectangle[] controlPoints = [];

    public IReadOnlyList<Rectangle> ControlPoints => controlPoints;

    public static MapPipeElementController Build(string name, params IEnumerable<Vector2> points)
    {
        var whole = Box(name).Size(0, 0).Pin(Align.Bottom).Add(out MapPipeElementController pipe);
        foreach (var point in points) whole.With(Box("Point").Size(0, 0).Pin(Align.Center, point.X, point.Y));
        pipe.controlPoints = [.. whole.Children.Select(static point => point.Rectangle)];
        return pipe;
    }
}
