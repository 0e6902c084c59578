using System.Numerics;
using Zorvane.Engine;

namespace Corvantis;

/// <summary>A curve through control points, measured in short pieces and baked to the points by which places on it are found.</summary>
public abstract class BakedPath<TPlace>
{
    /// <summary>A point of the curve with its handles, which are places and no offsets.</summary>
    public readonly record struct ControlPoint(TPlace Position, TPlace InHandle, TPlace OutHandle);

    protected readonly List<ControlPoint> controlPoints = [];
    protected readonly List<Vector3> placeholderPoints = [], bakedPoints = [];

    /// <summary>Of the measured curve; the baked points may cut its bends.</summary>
    public float Length { get; private set; }

    public void AddPoint(TPlace position, TPlace inHandle, TPlace outHandle)
    {
        controlPoints.Add(new(position, inHandle, outHandle));
        Bake();
    }

    /// <summary>Replaces all control points. Lists of different lengths leave none.</summary>
    public void SetPoints(IReadOnlyList<TPlace> positions, IReadOnlyList<TPlace> inHandles, IReadOnlyList<TPlace> outHandles)
    {
        controlPoints.Clear();
        if (positions.Count == inHandles.Count && positions.Count == outHandles.Count)
            for (var i = 0; i < positions.Count; i++) controlPoints.Add(new(positions[i], inHandles[i], outHandles[i]));
        Bake();
    }

    public void Clear()
    {
        controlPoints.Clear();
        Bake();
    }

    public virtual void Bake()
    {
        placeholderPoints.Clear();
        bakedPoints.Clear();
        Length = 0;
        if (controlPoints.Count > 1) Measure();
    }

    /// <summary>Leads the placeholder points along the curve.</summary>
    protected abstract void Measure();

    protected void MeasureTo(Vector3 point)
    {
        if (placeholderPoints.Count > 0) Length += Vector3.Distance(placeholderPoints[^1], point);
        placeholderPoints.Add(point);
    }

    /// <summary>Bakes points at even distances, no longer than this, with both ends among them.</summary>
    protected void BakeEvery(float interval)
    {
        if (Length <= 0) return;
        var pieces = MathF.Ceiling(Length / interval);
        for (var i = 0; i <= pieces; i++) bakedPoints.Add(PointAt(placeholderPoints, i / pieces));
    }

    /// <summary>The place at a fraction of the length; the last point when the points end before it, zero without any.</summary>
    protected Vector3 PointAt(List<Vector3> points, float t)
    {
        if (points.Count < 2) return default;
        var rest = Length * t;
        for (var i = 1; i < points.Count; i++)
        {
            var length = Vector3.Distance(points[i - 1], points[i]);
            if (length >= rest) return rest > 0 ? Vector3.Lerp(points[i - 1], points[i], rest / length) : points[i - 1];
            rest -= length;
        }
        return points[^1];
    }

    /// <summary>The first of the nearest baked points; -1 without any.</summary>
    protected int ClosestTo(Vector3 place)
    {
        var (closest, least) = (-1, float.PositiveInfinity);
        for (var i = 0; i < bakedPoints.Count; i++)
            if (Vector3.DistanceSquared(bakedPoints[i], place) is var distance && distance < least) (closest, least) = (i, distance);
        return closest;
    }

    /// <summary>How far along the path a place lies from its closest baked point: backwards it is less than 0.</summary>
    protected float DistanceFrom(int closest, Vector3 place)
    {
        var way = place - bakedPoints[closest];
        var (ahead, back) = (Towards(closest + 1), Towards(closest - 1));
        return ahead > back ? ahead : -back;

        float Towards(int i) =>
            i < 0 || i >= bakedPoints.Count ? 0 : Math.Max(Vector3.Dot(way, Maths.Unit(bakedPoints[i] - bakedPoints[closest])), 0);
    }
}
