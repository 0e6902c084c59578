using System.Numerics;

namespace Corvantis;

/// <summary>A curve through control points, measured in short pieces and baked to the points by which places on it are found.</summary>
public abstract class BakedPath<TPlace>
{
    /// <summary>Finer than this no path is cut, not even by a distance of zero between its points.</summary>
    const int MostPieces = 10_000;

    /// <summary>A point of the curve with its handles, which are places and no offsets.</summary>
    public readonly record struct ControlPoint(TPlace Position, TPlace InHandle, TPlace OutHandle);

    protected readonly List<ControlPoint> controlPoints = [];
    protected readonly Polyline measured = new(), baked = new();

    /// <summary>Of the measured curve; the baked points may cut its bends.</summary>
    public float Length => measured.Length;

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
        measured.Clear();
        baked.Clear();
        if (controlPoints.Count > 1) Measure();
    }

    /// <summary>Leads the measured line along the curve.</summary>
    protected abstract void Measure();

    /// <summary>Bakes points at even distances, no longer than this, with both ends among them.</summary>
    protected void BakeEvery(float interval)
    {
        if (Length <= 0) return;
        var pieces = PiecesOf(1, interval);
        for (var i = 0; i <= pieces; i++) baked.Add(measured.At(Length * i / pieces));
    }

    /// <summary>Into how many pieces no longer than this a part of the path is cut.</summary>
    protected int PiecesOf(float part, float interval) => (int)Math.Min(MathF.Ceiling(MathF.Abs(part) * Length / interval), MostPieces);

    /// <summary>The place at a fraction of the length; zero on an empty path.</summary>
    protected Vector3 PlaceAt(float t) => baked.At(Length * t);
}
