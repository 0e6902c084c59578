using System.Numerics;

namespace Zorvane.Engine;

/// <summary>A line made of straight segments. Positions on it can be looked up by their distance from the start.</summary>
public sealed class Polyline
{
    readonly List<Vector3> places = [];
    readonly List<float> distances = [];

    public IReadOnlyList<Vector3> Points => places;
    public float Length => distances.Count > 0 ? distances[^1] : 0;

    public void Clear()
    {
        places.Clear();
        distances.Clear();
    }

    public void Add(Vector3 place)
    {
        distances.Add(places.Count > 0 ? Length + Vector3.Distance(places[^1], place) : 0);
        places.Add(place);
    }

    /// <summary>Returns the distance of a point from the start of the line.</summary>
    public float DistanceOf(int index) => distances[index];

    /// <summary>
    /// Returns the position at a distance from the start, clamped to the ends of the line. Returns zero if there are fewer than two points.
    /// </summary>
    public Vector3 At(float distance)
    {
        if (places.Count < 2) return default;
        var next = distances.BinarySearch(distance);
        if (next >= 0) return places[next];
        next = ~next;
        if (next == 0 || next == places.Count) return places[Math.Min(next, places.Count - 1)];
        var before = distances[next - 1];
        return Vector3.Lerp(places[next - 1], places[next], (distance - before) / (distances[next] - before));
    }

    /// <summary>Returns the index of the point that is nearest to a position, or -1 if there is none.</summary>
    public int ClosestTo(Vector3 place)
    {
        var (closest, least) = (-1, float.PositiveInfinity);
        for (var i = 0; i < places.Count; i++)
            if (Vector3.DistanceSquared(places[i], place) is var distance && distance < least) (closest, least) = (i, distance);
        return closest;
    }

    /// <summary>
    /// Returns the distance from a point of the line to a position, measured along the line. The result is negative if the position lies
    /// towards the start.
    /// </summary>
    public float DistanceFrom(int index, Vector3 place)
    {
        var way = place - places[index];
        var (ahead, back) = (Towards(index + 1), Towards(index - 1));
        return ahead > back ? ahead : -back;

        float Towards(int i) =>
            i < 0 || i >= places.Count ? 0 : Math.Max(Vector3.Dot(way, Maths.Normalize(places[i] - places[index])), 0);
    }
}
