using System.Numerics;

namespace Zorvane.Engine;

/// <summary>Moves a rectangle along a path in world space. The speed is constant if the ease is linear.</summary>
sealed class PathTween : Tween
{
    const int SamplesPerSegment = 10;

    readonly Rectangle rectangle;
    readonly Polyline line = new();

    public PathTween(Rectangle rectangle, PathKind kind, IReadOnlyList<Vector3> points, float seconds)
        : base(rectangle, seconds)
    {
        this.rectangle = rectangle;
        var step = kind == PathKind.Bezier ? 3 : 1;
        if (points.Count <= step || (points.Count - 1) % step != 0)
        {
            throw new ArgumentException($"{points.Count} points do not form a {kind} path", nameof(points));
        }
        line.Add(points[0]);
        for (var i = 0; i + step < points.Count; i += step)
        {
            if (kind == PathKind.Line) line.Add(points[i + 1]);
            else
            {
                for (var k = 1; k <= SamplesPerSegment; k++)
                {
                    line.Add(Maths.Bezier(points[i], points[i + 1], points[i + 2], points[i + 3], (float)k / SamplesPerSegment));
                }
            }
        }
        WriteWithoutLength();
    }

    private protected override void Write(float fraction) => rectangle.WorldPosition = line.At(Eased(fraction) * line.Length);
}
