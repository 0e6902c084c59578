using System.Numerics;

namespace Corvantis.UI;

/// <summary>
/// The path of a line, baked to evenly spaced points or, if optimised, to a limited number of points for each curve.
/// </summary>
public sealed class BezierPath(int bakeInterval, int precision, bool optimised) : BakedPath<Vector2>
{
    /// <summary>
    /// The smallest visible distance. Points closer together are merged, and curves that bend less count as straight.
    /// </summary>
    internal const float MinVisibleDistance = 0.01f;

    readonly List<Vector2> segmentPoints = [];

    /// <summary>The maximum distance between baked points; ignored if the path is optimised.</summary>
    public int BakeInterval { get => bakeInterval; set => Set(ref bakeInterval, value); }
    /// <summary>
    /// The number of segments that each curve is divided into. Straight curves of an optimised path are not divided.
    /// </summary>
    public int Precision { get => precision; set => Set(ref precision, value); }
    public bool Optimised { get => optimised; set => Set(ref optimised, value); }

    /// <summary>An optimised path uses the measured points as they are, because they are few.</summary>
    protected override Polyline BakedLine => optimised ? measuredLine : base.BakedLine;

    public override void Bake()
    {
        base.Bake();
        if (!optimised) BakeEvery(bakeInterval);
    }

    /// <summary>Returns the position at a fraction of the length, or zero if the path has no length.</summary>
    public Vector2 Interpolate(float t) => PlaceAt(t).AsVector2();

    /// <summary>
    /// Returns the points between two fractions of the length, in reverse if the end comes before the start. An
    /// optimised path always returns all of its points. The returned list is reused by the next call.
    /// </summary>
    public IReadOnlyList<Vector2> GetPoints(float start, float end)
    {
        segmentPoints.Clear();
        if (optimised)
        {
            for (var i = 0; i < BakedLine.Points.Count; i++) segmentPoints.Add(BakedLine.Points[i].AsVector2());
            return segmentPoints;
        }

        var pieces = PiecesOf(end - start, bakeInterval);
        if (pieces == 0)   // the start and the end coincide
        {
            segmentPoints.Add(Interpolate((start + end) / 2));
            return segmentPoints;
        }

        for (var i = 0; i <= pieces; i++)
        {
            var t = float.Lerp(start, end, (float)i / pieces);
            segmentPoints.Add(Interpolate(t));
        }
        return segmentPoints;
    }

    /// <summary>Returns approximately where the path is closest to a point, as a fraction of the length.</summary>
    public float GetClosestOffset(Vector2 point)
    {
        if (BakedLine.Points.Count < 2) return 0;

        var closest = GetClosestBakedPointIndex(point);
        return (GetLength(closest) + BakedLine.DistanceFrom(closest, point.AsVector3())) / Length;
    }

    public int GetClosestBakedPointIndex(Vector2 point) => BakedLine.ClosestTo(point.AsVector3());

    /// <summary>Returns the length of the path up to a baked point.</summary>
    public float GetLength(int index) => BakedLine.DistanceOf(index);

    /// <summary>
    /// Returns the point at <paramref name="t"/>, from 0 to 1, on a cubic curve from <paramref name="p1"/> to
    /// <paramref name="p4"/> with the handles <paramref name="p2"/> and <paramref name="p3"/>. A handle that equals its
    /// end point is ignored. If both end points are equal, the result is that point.
    /// </summary>
    public static Vector2 GetBezierInterpolatedPoint(Vector2 p1, Vector2 p2, Vector2 p3, Vector2 p4, float t)
    {
        if (p1 == p4) return p1;
        if (p1 == p2 && p3 == p4) return Vector2.Lerp(p1, p4, t);

        var u = 1 - t;
        if (p1 == p2) return u * u * p1 + 2 * u * t * p3 + t * t * p4;
        if (p3 == p4) return u * u * p1 + 2 * u * t * p2 + t * t * p4;
        return u * u * u * p1 + 3 * u * u * t * p2 + 3 * u * t * t * p3 + t * t * t * p4;
    }

    protected override void Measure()
    {
        measuredLine.Add(controlPoints[0].Position.AsVector3());
        for (var i = 1; i < controlPoints.Count; i++) MeasureCurve(controlPoints[i - 1], controlPoints[i]);
    }

    void MeasureCurve(ControlPoint from, ControlPoint to)
    {
        var p1 = from.Position;
        var p2 = from.OutHandle;
        var p3 = to.InHandle;
        var p4 = to.Position;

        var steps = optimised && IsStraight(p1, p2, p3, p4) ? 1 : precision;
        for (var i = 1; i <= steps; i++)
        {
            var point = GetBezierInterpolatedPoint(p1, p2, p3, p4, (float)i / steps).AsVector3();
            if (Vector3.Distance(measuredLine.Points[^1], point) > MinVisibleDistance) measuredLine.Add(point);
        }
    }

    static bool IsStraight(Vector2 p1, Vector2 p2, Vector2 p3, Vector2 p4)
    {
        var chord = p4 - p1;
        return IsOnChord(p2 - p1) && IsOnChord(p3 - p1);

        bool IsOnChord(Vector2 handle)
        {
            // This is the handle's distance from the chord, multiplied by the chord's length.
            var crossProduct = chord.X * handle.Y - chord.Y * handle.X;
            return MathF.Abs(crossProduct) <= MinVisibleDistance * chord.Length();
        }
    }

    void Set<T>(ref T field, T value) where T : IEquatable<T>
    {
        if (field.Equals(value)) return;
        field = value;
        Bake();
    }
}
