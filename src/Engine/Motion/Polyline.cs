using System.Numerics;

namespace Zorvane.Engine;

/// <summary>Straight pieces from place to place, on which any place is found by its distance from the start.</summary>
public sealed class Polyline
{
    readonly List<Vector3> places = [];
    readonly List<float> distances = [];

    public IReadOnlyList<Vector3> Places => places;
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

    /// <summary>How far from the start one of the places lies.</summary>
    public float DistanceOf(int index) => distances[index];

    /// <summary>The start or the end for distances beyond them; zero without any piece.</summary>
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

    /// <summary>The first of the places that are nearest to another one; -1 without any.</summary>
    public int ClosestTo(Vector3 place)
    {
        var (closest, least) = (-1, float.PositiveInfinity);
        for (var i = 0; i < places.Count; i++)
            if (Vector3.DistanceSquared(places[i], place) is var distance && distance < least) (closest, least) = (i, distance);
        return closest;
    }

    /// <summary>How far along the pieces another place lies from one of the places: backwards it is less than 0.</summary>
    public float DistanceFrom(int index, Vector3 place)
    {
        var way = place - places[index];
        var (ahead, back) = (Towards(index + 1), Towards(index - 1));
        return ahead > back ? ahead : -back;

        float Towards(int i) =>
            i < 0 || i >= places.Count ? 0 : Math.Max(Vector3.Dot(way, Maths.Unit(places[i] - places[index])), 0);
    }
}
