using System.Numerics;

namespace Zorvane.Engine;

/// <summary>Moves a rectangle at even speed along a path in the world.</summary>
sealed class PathTween : Tween
{
    const int SamplesPerSegment = 10;

    readonly Rectangle rectangle;
    readonly Vector3[] places;
    readonly float[] distances;

    public PathTween(Rectangle rectangle, PathKind kind, IReadOnlyList<Vector3> points, float seconds)
        : base(rectangle, seconds)
    {
        this.rectangle = rectangle;
        places = Sample(kind, points);
        distances = new float[places.Length];
        for (var i = 1; i < places.Length; i++) distances[i] = distances[i - 1] + Vector3.Distance(places[i - 1], places[i]);
        WriteWithoutLength();
    }

    private protected override void Write(float fraction, int passed) => rectangle.WorldPosition = At(Eased(fraction));

    /// <summary>Eases that overshoot go on straight beyond the ends.</summary>
    Vector3 At(float part)
    {
        if (part == 1) return places[^1];
        var distance = part * distances[^1];
        var next = Array.BinarySearch(distances, distance);
        next = Math.Clamp(next < 0 ? ~next : next, 1, places.Length - 1);
        var length = distances[next] - distances[next - 1];
        return length == 0 ? places[next] : Vector3.Lerp(places[next - 1], places[next], (distance - distances[next - 1]) / length);
    }

    static Vector3[] Sample(PathKind kind, IReadOnlyList<Vector3> points)
    {
        var step = kind == PathKind.Bezier ? 3 : 1;
        if (points.Count <= step || (points.Count - 1) % step != 0)
            throw new ArgumentException($"{points.Count} points make no {kind} path", nameof(points));
        if (kind == PathKind.Line) return [.. points];
        var samples = new Vector3[(points.Count - 1) / step * SamplesPerSegment + 1];
        for (var i = 0; i < samples.Length - 1; i++)
        {
            var first = i / SamplesPerSegment * step;
            var t = (float)(i % SamplesPerSegment) / SamplesPerSegment;
            samples[i] = Bezier(points[first], points[first + 1], points[first + 2], points[first + 3], t);
        }
        samples[^1] = points[^1];
        return samples;
    }

    static Vector3 Bezier(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float t)
    {
        var rest = 1 - t;
        return rest * rest * rest * a + 3 * rest * rest * t * b + 3 * rest * t * t * c + t * t * t * d;
    }
}
