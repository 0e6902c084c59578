using System.Numerics;

namespace Zorvane.Engine;

/// <summary>A line made of straight segments. Positions on it can be looked up by their distance from the start.</summary>
public sealed class Polyline
{
    readonly List<Vector3> points = [];
    readonly List<float> distances = [];

    public IReadOnlyList<Vector3> Points => points;
    public float Length => distances.Count > 0 ? distances[^1] : 0;

    public void Clear()
    {
        points.Clear();
        distances.Clear();
    }

    public void Add(Vector3 place)
    {
        distances.Add(points.Count > 0 ? Length + Vector3.Distance(points[^1], place) : 0);
        points.Add(place);
    }

    /// <summary>Returns the distance of a point from the start, measured along the line.</summary>
    public float DistanceOf(int index) => distances[index];

    /// <summary>
    /// Returns the position at a distance from the start, clamped to the ends of the line. Returns zero if there are fewer than two points.
    /// </summary>
    public Vector3 At(float distance)
    {
        if (points.Count < 2) return default;
        var next = distances.BinarySearch(distance);
        if (next >= 0) return points[next];
        next = ~next;
        if (next == 0 || next == points.Count) return points[Math.Min(next, points.Count - 1)];
        var before = distances[next - 1];
        return Vector3.Lerp(points[next - 1], points[next], (distance - before) / (distances[next] - before));
    }

    /// <summary>Returns the index of the point that is nearest to a position, or -1 if there is none.</summary>
    public int ClosestTo(Vector3 place)
    {
        var (closest, least) = (-1, float.PositiveInfinity);
        for (var i = 0; i < points.Count; i++)
            if (Vector3.DistanceSquared(points[i], place) is var distance && distance < least) (closest, least) = (i, distance);
        return closest;
    }

    /// <summary>
    /// Returns how far a position lies ahead of a point of the line, measured in the direction of an adjacent segment. The result is
    /// negative if the position lies behind the point.
    /// </summary>
    public float DistanceFrom(int index, Vector3 place)
    {
        var offset = place - points[index];
        var (ahead, back) = (Towards(index + 1), Towards(index - 1));
        return ahead > back ? ahead : -back;

        float Towards(int i) =>
            i < 0 || i >= points.Count ? 0 : Math.Max(Vector3.Dot(offset, Maths.Normalize(points[i] - points[index])), 0);
    }
}
