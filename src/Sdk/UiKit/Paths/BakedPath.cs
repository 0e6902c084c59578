using System.Numerics;

namespace Corvantis;

/// <summary>
/// A curve through control points, baked to a series of points between which positions are interpolated.
/// </summary>
public abstract class BakedPath<TPlace>
{
    /// <summary>
    /// The maximum number of segments. Without this limit, an interval of zero would result in infinitely many.
    /// </summary>
    const int MaxPieces = 10_000;

    /// <summary>A point of the curve and its handles, all as absolute positions.</summary>
    public readonly record struct ControlPoint(TPlace Position, TPlace InHandle, TPlace OutHandle);

    protected readonly List<ControlPoint> controlPoints = [];
    protected readonly Polyline measuredLine = new();
    readonly Polyline sampledLine = new();

    /// <summary>The line through the baked points. By default, these are evenly spaced.</summary>
    protected virtual Polyline BakedLine => sampledLine;

    /// <summary>
    /// The length of the curve. The line through the baked points can be shorter, because it may cut corners.
    /// </summary>
    public float Length => measuredLine.Length;

    public void AddPoint(TPlace position, TPlace inHandle, TPlace outHandle)
    {
        controlPoints.Add(new(position, inHandle, outHandle));
        Bake();
    }

    /// <summary>Replaces all control points. If the lists have different lengths, the path is left empty.</summary>
    public void SetPoints(
        IReadOnlyList<TPlace> positions, IReadOnlyList<TPlace> inHandles, IReadOnlyList<TPlace> outHandles)
    {
        controlPoints.Clear();
        if (positions.Count == inHandles.Count && positions.Count == outHandles.Count)
        {
            for (var i = 0; i < positions.Count; i++) controlPoints.Add(new(positions[i], inHandles[i], outHandles[i]));
        }
        Bake();
    }

    public void SetPoints(IReadOnlyList<ControlPoint> points)
    {
        controlPoints.Clear();
        controlPoints.AddRange(points);
        Bake();
    }

    public void Clear()
    {
        controlPoints.Clear();
        Bake();
    }

    public virtual void Bake()
    {
        measuredLine.Clear();
        sampledLine.Clear();
        if (controlPoints.Count > 1) Measure();
    }

    /// <summary>Adds points along the curve to <see cref="measuredLine"/>.</summary>
    protected abstract void Measure();

    /// <summary>Bakes evenly spaced points, including both ends.</summary>
    protected void BakeEvery(float interval)
    {
        if (Length <= 0) return;

        var pieces = PiecesOf(part: 1, interval);
        for (var i = 0; i <= pieces; i++) sampledLine.Add(measuredLine.At(Length * i / pieces));
    }

    /// <summary>
    /// Returns how many segments of at most <paramref name="interval"/> a fraction of the path needs, up to
    /// <see cref="MaxPieces"/>.
    /// </summary>
    protected int PiecesOf(float part, float interval)
    {
        var pieces = MathF.Ceiling(MathF.Abs(part) * Length / interval);
        return (int)Math.Min(pieces, MaxPieces);
    }

    /// <summary>Returns the position at a fraction of the length, or zero if the path has no length.</summary>
    protected Vector3 PlaceAt(float t) => BakedLine.At(Length * t);
}
