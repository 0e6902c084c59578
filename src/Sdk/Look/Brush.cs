using SkiaSharp;

namespace Zorvane.Scripts;

/// <summary>
/// Helper methods for drawing in the style of the game, for example with gradients, soft shadows and round lines.
/// </summary>
static class Brush
{
    /// <summary>
    /// The minimum size of a path whose gradient is drawn as bands of solid colour, as the area of its bounds.
    /// </summary>
    const float MinBandedArea = 60_000;

    /// <summary>The sprites that <see cref="Shared(string, Func{Sprite})"/> has drawn.</summary>
    static readonly Dictionary<(string Name, object? Look, Delegate Draw), Sprite> sprites = [];

    /// <summary>
    /// Returns a sprite that is drawn on first use and then cached. <paramref name="draw"/> must be static, because it
    /// also identifies the sprite.
    /// </summary>
    public static Sprite Shared(string name, Func<Sprite> draw) => Shared(name, draw, static draw => draw());

    /// <summary>
    /// Returns a sprite that is drawn on first use for each look and then cached. <paramref name="draw"/> must be
    /// static, so that the drawing depends on nothing but the look.
    /// </summary>
    /// <param name="look">Compared by value, for example a colour, or a tuple of a colour and a size.</param>
    public static Sprite Shared<TLook>(string name, TLook look, Func<TLook, Sprite> draw)
    {
        var key = (name, look, draw);
        if (sprites.TryGetValue(key, out var sprite) && sprite.Alive()) return sprite;

        sprite = draw(look);
        sprite.Name = name;
        sprites[key] = sprite;
        return sprite;
    }

    /// <summary>
    /// Creates a square sprite for soft shapes. It is rendered only once, because soft shapes can be scaled without
    /// visible loss.
    /// </summary>
    public static Sprite SoftSprite(float side, Action<SKCanvas> draw)
    {
        var drawing = Sprite.Draw(side, side, draw);
        return new(drawing.Texture);
    }

    /// <summary>Creates a vertical gradient for the background of a page.</summary>
    public static Sprite VerticalGradient(SKColor top, SKColor bottom)
    {
        const int height = 1920;
        const int margin = 8;   // drawn beyond the sides, so that the whole strip is covered
        var box = new SKRect(-margin, 0, 2 * margin, height);
        return Sprite.DrawStrip(height, canvas => canvas.RoundRect(box, corner: 0, top, bottom));
    }

    /// <summary>
    /// Returns the slicing borders for an image that is stretched horizontally, while both ends keep their shape.
    /// Vertically, only a strip in the middle can stretch. It is high enough not to vanish at small scales.
    /// </summary>
    /// <param name="end">The width of each end.</param>
    /// <param name="height">The height of the whole image.</param>
    public static Padding SideBorders(int end, int height) => new(end, end, height / 2 - 3, height / 2 - 3);

    public static void RoundRect(this SKCanvas canvas, SKRect box, float corner, SKColor color)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = color };
        canvas.DrawRoundRect(box, corner, corner, paint);
    }

    /// <summary>Draws a rounded rectangle with a vertical gradient.</summary>
    /// <param name="reach">The fraction of the height at which the gradient ends.</param>
    public static void RoundRect(
        this SKCanvas canvas, SKRect box, float corner, SKColor top, SKColor bottom, float reach = 1)
    {
        var shadedBox = box with { Bottom = box.Top + box.Height * reach };
        using var shader = VerticalShader(shadedBox, top, bottom);
        using var paint = new SKPaint { IsAntialias = true, IsDither = true, Shader = shader };
        canvas.DrawRoundRect(box, corner, corner, paint);
    }

    /// <summary>Draws the outline of a rounded rectangle inside its edge.</summary>
    /// <param name="inset">The distance between the edge and the outline.</param>
    public static void Rim(this SKCanvas canvas, SKRect box, float corner, float width, SKColor color, float inset = 0)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = color, IsStroke = true, StrokeWidth = width };
        DrawRim(canvas, box, corner, inset + width / 2, paint);
    }

    /// <summary>Draws the outline of a rounded rectangle with a vertical gradient, just inside its edge.</summary>
    public static void Rim(this SKCanvas canvas, SKRect box, float corner, float width, SKColor top, SKColor bottom)
    {
        using var shader = VerticalShader(box, top, bottom);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader, IsStroke = true, StrokeWidth = width };
        DrawRim(canvas, box, corner, inset: width / 2, paint);
    }

    /// <summary>Draws the soft brown shadow of a rounded rectangle.</summary>
    /// <param name="below">How far the shadow is moved down.</param>
    /// <param name="strength">The shadow's opacity, from 0 to 1.</param>
    public static void Shadow(this SKCanvas canvas, SKRect box, float corner, float below, float blur, float strength)
    {
        using var filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        var brown = new SKColor(0x5B, 0x4A, 0x2A, (byte)(strength * 255));
        using var paint = new SKPaint { IsAntialias = true, Color = brown, MaskFilter = filter };
        box.Offset(0, below);
        canvas.DrawRoundRect(box, corner, corner, paint);
    }

    /// <summary>Fills a shape.</summary>
    /// <param name="svgPath">The outline of the shape, as SVG path data.</param>
    public static void Fill(this SKCanvas canvas, string svgPath, SKColor color)
    {
        using var shape = PathData.Read(svgPath);
        using var paint = new SKPaint { IsAntialias = true, Color = color };
        canvas.DrawPath(shape, paint);
    }

    /// <summary>Fills a shape with a vertical gradient.</summary>
    /// <param name="svgPath">The outline of the shape, as SVG path data.</param>
    public static void Fill(this SKCanvas canvas, string svgPath, SKColor top, SKColor bottom)
    {
        using var shape = PathData.Read(svgPath);
        var box = shape.Bounds;
        if (box.Width * box.Height > MinBandedArea)
        {
            canvas.FillInBands(shape, box, top, bottom);
            return;
        }

        using var shader = VerticalShader(box, top, bottom);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        canvas.DrawPath(shape, paint);
    }

    /// <summary>Draws a line with round ends and corners.</summary>
    /// <param name="svgPath">The course of the line, as SVG path data.</param>
    public static void Line(this SKCanvas canvas, string svgPath, float width, SKColor color)
    {
        using var shape = PathData.Read(svgPath);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Color = color,
            IsStroke = true,
            StrokeWidth = width,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
        };
        canvas.DrawPath(shape, paint);
    }

    /// <summary>Draws the outline of a rounded rectangle.</summary>
    /// <param name="inset">The distance between the edge and the middle of the outline.</param>
    static void DrawRim(SKCanvas canvas, SKRect box, float corner, float inset, SKPaint paint)
    {
        box.Inflate(-inset, -inset);
        canvas.DrawRoundRect(box, corner - inset, corner - inset, paint);
    }

    /// <summary>Fills a shape with bands of colour. This looks like a gradient, but is much faster.</summary>
    static void FillInBands(this SKCanvas canvas, SKPath shape, SKRect box, SKColor top, SKColor bottom)
    {
        canvas.Save();
        canvas.ClipPath(shape, antialias: true);
        using var paint = new SKPaint();

        // The bands also cover the smoothed edges, one unit beyond the bounds.
        box.Inflate(1, 0);
        var count = CountBands(top, bottom);
        for (var i = 0; i < count; i++)
        {
            paint.Color = Mix(top, bottom, (i + 0.5f) / count);
            canvas.DrawRect(box.Left, TopOf(i), box.Width, TopOf(i + 1) - TopOf(i), paint);
        }
        canvas.Restore();

        float TopOf(int band)
        {
            if (band == 0) return box.Top - 1;
            if (band == count) return box.Bottom + 1;
            return box.Top + box.Height * band / count;
        }
    }

    /// <summary>
    /// Returns a number of bands that makes the steps between them invisible: two for each step of the channel that
    /// changes most, plus one.
    /// </summary>
    static int CountBands(SKColor top, SKColor bottom)
    {
        var red = Math.Abs(top.Red - bottom.Red);
        var green = Math.Abs(top.Green - bottom.Green);
        var blue = Math.Abs(top.Blue - bottom.Blue);
        var alpha = Math.Abs(top.Alpha - bottom.Alpha);
        var steps = Math.Max(Math.Max(red, green), Math.Max(blue, alpha));
        return 2 * steps + 1;
    }

    static SKColor Mix(SKColor from, SKColor to, float fraction)
    {
        return new(
            MixChannel(from.Red, to.Red),
            MixChannel(from.Green, to.Green),
            MixChannel(from.Blue, to.Blue),
            MixChannel(from.Alpha, to.Alpha));

        byte MixChannel(byte start, byte end) => (byte)MathF.Round(float.Lerp(start, end, fraction));
    }

    static SKShader VerticalShader(SKRect box, SKColor top, SKColor bottom) =>
        SKShader.CreateLinearGradient(new(0, box.Top), new(0, box.Bottom), [top, bottom], SKShaderTileMode.Clamp);
}
