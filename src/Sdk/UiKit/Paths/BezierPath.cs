using System.Numerics;

namespace Corvantis.TechArt;

/// <summary>A path for objects to follow, baked to evenly spaced points.</summary>
public sealed class BezierPath : BakedPath<Vector3>
{
    public int PixelsPerUnit = 100;
    /// <summary>The maximum distance between baked points, in pixels.</summary>
    public float BakeInterval = 16;
    /// <summary>The number of segments used to measure the curve between two control points.</summary>
    public int Detail = 64;

    readonly List<Vector3> segmentPoints = [];

    /// <summary>Raised after every bake.</summary>
    public event Action? OnChanged;

    public IReadOnlyList<Vector3> BakedPoints => BakedLine.Points;

    public override void Bake()
    {
        base.Bake();
        BakeEvery(BakeInterval / PixelsPerUnit);
        OnChanged?.Invoke();
    }

    public Vector3 Interpolate(float t) => PlaceAt(t);

    /// <summary>
    /// Returns the points between two fractions of the path. The fractions may be below 0 or above 1: the path
    /// continues there with copies of itself, stacked vertically. The returned list is reused.
    /// </summary>
    public IReadOnlyList<Vector3> GetBakedPoints(float start, float end)
    {
        if (start == 0 && end == 1) return BakedPoints;

        segmentPoints.Clear();
        var pieces = PiecesOf(end - start, BakeInterval / PixelsPerUnit);
        if (pieces == 0)
        {
            segmentPoints.Add(Interpolate((start + end) / 2));
            return segmentPoints;
        }

        var (low, high) = GetBounds();
        var height = new Vector3(0, high.Y - low.Y, 0);
        for (var i = 0; i <= pieces; i++)
        {
            segmentPoints.Add(InterpolateStacked(start + (end - start) * i / pieces, height));
        }
        return segmentPoints;
    }

    /// <summary>
    /// Returns the position at a fraction of the path or, outside the range 0 to 1, of a copy above or below it.
    /// </summary>
    Vector3 InterpolateStacked(float t, Vector3 height)
    {
        if (t is >= 0 and <= 1) return Interpolate(t);

        var copy = MathF.Floor(t);
        return Interpolate(t - copy) + copy * height;
    }

    /// <summary>Returns a box that contains the baked points and the origin.</summary>
    public (Vector3 Min, Vector3 Max) GetBounds()
    {
        Vector3 min = default;
        Vector3 max = default;
        for (var i = 0; i < BakedPoints.Count; i++)
        {
            min = Vector3.Min(min, BakedPoints[i]);
            max = Vector3.Max(max, BakedPoints[i]);
        }
        return (min, max);
    }

    /// <summary>Returns approximately where the path is closest to a point, as a fraction of the length.</summary>
    public float GetClosestOffset(Vector3 point)
    {
        if (BakedPoints.Count < 2) return 0;

        var closest = GetClosestBakedPointIndex(point);
        return closest / (BakedPoints.Count - 1f) + BakedLine.DistanceFrom(closest, point) / Length;
    }

    public int GetClosestBakedPointIndex(Vector3 point) => BakedLine.ClosestTo(point);

    public static Vector3 GetBezierInterpolatedPoint(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t) =>
        Maths.Bezier(p0, p1, p2, p3, t);

    protected override void Measure()
    {
        measuredLine.Add(controlPoints[0].Position);
        for (var i = 1; i < controlPoints.Count; i++) MeasureCurve(controlPoints[i - 1], controlPoints[i]);
    }

    void MeasureCurve(ControlPoint from, ControlPoint to)
    {
        for (var i = 1; i <= Detail; i++)
        {
            var t = (float)i / Detail;
            var point = GetBezierInterpolatedPoint(from.Position, from.OutHandle, to.InHandle, to.Position, t);
            measuredLine.Add(point);
        }
    }
}
