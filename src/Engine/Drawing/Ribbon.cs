using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Draws a striped texture along a line, using strokes instead of triangles. This is faster on bitmaps, but not on
/// GPUs.
/// </summary>
sealed class Ribbon : IDisposable
{
    readonly SKPoint[] points;
    /// <summary>The distance of each point from the start, as a fraction of the line's length.</summary>
    readonly float[] offsets;

    readonly float thickness;
    SKPath? cachedPath;
    (int First, int Last, float End) cachedPart;

    public Ribbon(ReadOnlySpan<SKPoint> points, float thickness)
    {
        this.points = points.ToArray();
        this.thickness = thickness;
        offsets = new float[points.Length];
        for (var i = 1; i < points.Length; i++)
        {
            offsets[i] = offsets[i - 1] + SKPoint.Distance(points[i - 1], points[i]);
        }

        var length = offsets[^1];
        if (length > 0)
        {
            foreach (ref var offset in offsets.AsSpan()) offset /= length;
        }
    }

    /// <summary>Draws as much of the line as possible with strokes.</summary>
    /// <param name="paint">The paint to use. Its alpha and colour filter are applied to the texture.</param>
    /// <param name="pixel">The width of a pixel as a fraction of the texture's width.</param>
    /// <returns>The horizontal range of the texture that still has to be drawn with triangles.</returns>
    public (float From, float To) Draw(SKCanvas canvas, SKPaint paint, Texture texture, Material material, float pixel)
    {
        var isFilled = material.Effect == Effect.LineFill;
        if (!isFilled && MaterialShader.IsRequiredFor(material.Effect)) return (0, 1);
        if (canvas.Context is not null || texture.Stripes is not { Length: > 0 } stripes) return (0, 1);

        var white = paint.Color;
        var color = isFilled ? material.GetColor("_Color") : Color.White;
        color.A *= white.Alpha / 255f;

        var wouldShowOverlaps = color.A < 1 && (isFilled || stripes.Length > 1);
        if (wouldShowOverlaps) return (0, 1);

        var (start, end) = isFilled ? MaterialShader.GetTip(material, pixel) : (1, 1);
        if (GetVisiblePath(canvas.LocalClipBounds, start) is { } path)
        {
            paint.IsStroke = true;
            foreach (var stripe in stripes)
            {
                paint.StrokeWidth = stripe.Height * thickness;
                paint.Color = (stripe.Color * color).ToSkia();
                canvas.DrawPath(path, paint);
            }
        }

        paint.IsStroke = false;
        paint.Color = white;
        return (Math.Max(start, 0), end);
    }

    public void Dispose() => cachedPath?.Dispose();

    /// <summary>
    /// Returns the line up to the offset <paramref name="end"/>. Invisible sections at its start and end are omitted,
    /// because every point takes time to draw. Null if nothing is visible.
    /// </summary>
    SKPath? GetVisiblePath(SKRect visible, float end)
    {
        visible.Inflate(2 * thickness, 2 * thickness);   // the corners of a stroke extend beyond the points of the line

        var first = -1;
        var last = 0;
        for (var i = 1; i < points.Length && offsets[i - 1] < end; i++)
        {
            if (!visible.IntersectsWithInclusive(BoundsOf(points[i - 1], points[i]))) continue;

            if (first < 0) first = i - 1;
            last = i;
        }
        if (first < 0) return null;
        if (cachedPath is not null && cachedPart == (first, last, end)) return cachedPath;

        using var path = new SKPathBuilder();
        path.AddPoly(points.AsSpan(first, last - first), false);
        path.LineTo(GetPointOrEnd(last, end));

        cachedPath?.Dispose();
        cachedPath = path.Detach();
        cachedPart = (first, last, end);
        return cachedPath;
    }

    /// <summary>
    /// Returns the point with the given index, or the point at the offset <paramref name="end"/> if that comes first.
    /// </summary>
    SKPoint GetPointOrEnd(int i, float end)
    {
        if (offsets[i] <= end) return points[i];

        var from = points[i - 1];
        var to = points[i];
        var part = (end - offsets[i - 1]) / (offsets[i] - offsets[i - 1]);
        return new(float.Lerp(from.X, to.X, part), float.Lerp(from.Y, to.Y, part));
    }

    static SKRect BoundsOf(SKPoint a, SKPoint b) =>
        new(Math.Min(a.X, b.X), Math.Min(a.Y, b.Y), Math.Max(a.X, b.X), Math.Max(a.Y, b.Y));
}
