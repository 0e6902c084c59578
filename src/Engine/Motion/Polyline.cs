using System.Numerics;

namespace Zorvane.Engine;

/// <summary>
/// A line made of straight segments. Positions on it can be looked up by their distance from the start.
/// </summary>
public sealed class Polyline
{
    readonly List<Vector3> points = [];
    /// <summary>How far each point is from the start, measured along the line.</summary>
    readonly List<float> distances = [];

    public IReadOnlyList<Vector3> Points => points;
    public float Length => distances.Count > 0 ? distances[^1] : 0;

    public void Clear()
    {
        points.Clear();
        distances.Clear();
    }

    public void Add(Vector3 point)
    {
        var segmentLength = points.Count > 0 ? Vector3.Distance(points[^1], point) : 0;
        distances.Add(Length + segmentLength);
        points.Add(point);
    }

    /// <summary>Returns the distance of a point from the start, measured along the line.</summary>
    public float DistanceOf(int index) => distances[index];

    /// <summary>
    /// Returns the position at a distance from the start, clamped to the ends of the line. Returns zero if there are
    /// fewer than two points.
    /// </summary>
    public Vector3 At(float distance)
    {
        if (points.Count < 2) return default;

        var index = distances.BinarySearch(distance);
        if (index >= 0) return points[index];

        // Without an exact match, the search returns the complement of the next point's index.
        var next = ~index;
        if (next == 0) return points[0];
        if (next == points.Count) return points[^1];

        var previous = next - 1;
        var segmentLength = distances[next] - distances[previous];
        var progress = (distance - distances[previous]) / segmentLength;
        return Vector3.Lerp(points[previous], points[next], progress);
    }

    /// <summary>Returns the index of the point that is nearest to a position, or -1 if there is none.</summary>
    public int ClosestTo(Vector3 position)
    {
        var closest = -1;
        var leastSquaredDistance = float.PositiveInfinity;
        for (var i = 0; i < points.Count; i++)
        {
            var squaredDistance = Vector3.DistanceSquared(points[i], position);
            if (squaredDistance < leastSquaredDistance)
            {
                closest = i;
                leastSquaredDistance = squaredDistance;
            }
        }
        return closest;
    }

    /// <summary>
    /// Returns how far a position lies ahead of a point of the line, measured in the direction of an adjacent segment.
    /// The result is negative if the position lies behind the point.
    /// </summary>
    public float DistanceFrom(int index, Vector3 position)
    {
        var offset = position - points[index];
        var ahead = LengthTowards(neighbour: index + 1, index, offset);
        var behind = LengthTowards(neighbour: index - 1, index, offset);
        return ahead > behind ? ahead : -behind;
    }

    /// <summary>
    /// Returns how far an offset from a point leads towards a neighbouring point. Returns 0 if it leads away from
    /// there, or if there is no such neighbour.
    /// </summary>
    float LengthTowards(int neighbour, int index, Vector3 offset)
    {
        if (neighbour < 0 || neighbour >= points.Count) return 0;
        var direction = Maths.Normalize(points[neighbour] - points[index]);
        return Math.Max(Vector3.Dot(offset, direction), 0);
    }
}
