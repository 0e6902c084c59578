/*
 * Flattens a path into a polyline once, in the constructor, and then turns each eased fraction
 * into a distance along that line. Looking positions up by distance keeps the speed even where
 * curve samples are unevenly spaced.
 */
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

        // The start point belongs to no segment.
        var pointsPerSegment = kind == PathKind.Bezier ? 3 : 1;
        // Rejects a lone start point and incomplete segments. A Bezier path may have 4 or 7
        // points, but not 5, as (5 - 1) % 3 is 1.
        if (points.Count <= pointsPerSegment || (points.Count - 1) % pointsPerSegment != 0)
        {
            throw new ArgumentException($"{points.Count} points do not form a {kind} path", nameof(points));
        }

        line.Add(points[0]);
        for (var end = pointsPerSegment; end < points.Count; end += pointsPerSegment)
        {
            if (kind == PathKind.Line) line.Add(points[end]);
            else AddCurve(points[end - 3], points[end - 2], points[end - 1], points[end]);
        }
        // Has to come last, because with a zero duration it calls Write at once, which needs the
        // rectangle and the finished line.
        WriteWithoutLength();
    }

    /// <summary>
    /// An ease that leaves the range 0 to 1 stops at the path's ends, because Polyline.At clamps
    /// the distance.
    /// </summary>
    private protected override void Write(float fraction) =>
        rectangle.WorldPosition = line.At(Eased(fraction) * line.Length);

    void AddCurve(Vector3 start, Vector3 startControl, Vector3 endControl, Vector3 end)
    {
        // Starts at 1 because the line already ends with this segment's start point.
        for (var i = 1; i <= SamplesPerSegment; i++)
        {
            var progress = (float)i / SamplesPerSegment;
            line.Add(Maths.Bezier(start, startControl, endControl, end, progress));
        }
    }
}
