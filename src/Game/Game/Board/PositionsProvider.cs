using System.Numerics;

namespace Zorvane.Scripts.Helpers;

public interface IPositionsProvider
{
    Vector3 GetCenterBetweenPoints(IReadOnlyList<Vector3> points);
}

/// <summary>
/// Calculates the centre of a set of points as the centre of their bounding box, not as their average.
/// </summary>
public sealed class PositionsProvider : IPositionsProvider
{
    public Vector3 GetCenterBetweenPoints(IReadOnlyList<Vector3> points)
    {
        if (points.Count == 0) return Vector3.Zero;

        var min = points[0];
        var max = points[0];
        foreach (var point in points)
        {
            min = Vector3.Min(min, point);
            max = Vector3.Max(max, point);
        }
        return (min + max) / 2;
    }
}
