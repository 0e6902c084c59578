using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// A texture along a line, drawn with pens in place of triangles. Bitmaps take that ten times as fast when the texture has nothing but
/// stripes; graphics cards prefer triangles.
/// </summary>
sealed class Ribbon : IDisposable
{
    readonly SKPath line;
    readonly float thickness;
    SKPath? filled;
    float filledUpTo;

    public Ribbon(ReadOnlySpan<SKPoint> places, float thickness)
    {
        using var path = new SKPathBuilder();
        path.AddPoly(places, false);
        (line, this.thickness) = (path.Detach(), thickness);
    }

    /// <param name="paint">Its colour and filter count, too.</param>
    /// <param name="pixel">How much of the texture's width a pixel is.</param>
    /// <returns>The part of the texture's width that is left to triangles.</returns>
    public (float From, float To) Draw(SKCanvas canvas, SKPaint paint, Texture texture, Material material, float pixel)
    {
        var fills = material.Effect == Effect.LineFill;
        if (!fills && MaterialShader.Needs(material.Effect)) return (0, 1);
        if (canvas.Context is not null || texture.Stripes is not { Length: > 0 } stripes) return (0, 1);
        var (white, color) = (paint.Color, fills ? material.GetColor("_Color") : Color.White);
        color.A *= white.Alpha / 255f;
        if (color.A < 1 && (fills || stripes.Length > 1)) return (0, 1);   // what lies below another colour would shine through
        var (start, end) = fills ? MaterialShader.TipOf(material, pixel) : (1, 1);
        var path = start < 1 ? PartUpTo(start) : line;
        paint.IsStroke = true;
        foreach (var stripe in stripes)
        {
            (paint.StrokeWidth, paint.Color) = (stripe.Width * thickness, (stripe.Color * color).ToBytes());
            canvas.DrawPath(path, paint);
        }
        (paint.IsStroke, paint.Color) = (false, white);
        return (Math.Max(start, 0), end);
    }

    public void Dispose()
    {
        line.Dispose();
        filled?.Dispose();
    }

    SKPath PartUpTo(float end)
    {
        if (filled is not null && filledUpTo == end) return filled;
        using var measure = new SKPathMeasure(line);
        using var part = new SKPathBuilder();
        if (end > 0) measure.GetSegment(0, end * measure.Length, part, true);
        filled?.Dispose();
        (filled, filledUpTo) = (part.Detach(), end);
        return filled;
    }
}
