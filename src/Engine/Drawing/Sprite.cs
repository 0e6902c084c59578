using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>A picture for images and particles: either a vector drawing or a texture.</summary>
public sealed class Sprite : Asset
{
    /// <summary>The maximum width of the rasterised segment of a strip, in pixels.</summary>
    internal const int StripSegmentWidth = 64;
    /// <summary>The width after which the dithering pattern repeats, in pixels.</summary>
    const int DitherWidth = 8;

    readonly SKPicture? drawing;
    readonly List<SpriteRaster> rasters = [];
    Texture? texture;

    public Sprite(Texture texture)
    {
        this.texture = texture;
        Size = new(texture.Width, texture.Height);
    }

    Sprite(SKPicture drawing, Vector2 size, Padding border, float bleed, bool isStrip)
    {
        this.drawing = drawing;
        IsStrip = isStrip;
        Size = size;
        Border = border;
        Bleed = bleed;
    }

    /// <summary>
    /// The texture. For a drawing, it is created on first use by rasterising the drawing at its natural size.
    /// </summary>
    public Texture Texture => texture ??= CreateTexture();

    public Vector2 Size { get; }
    /// <summary>The borders of a drawing, which keep their thickness when it is sliced.</summary>
    public Padding Border { get; }

    /// <summary>How far a drawing may extend beyond its edges, for example with a shadow.</summary>
    internal float Bleed { get; }
    internal bool IsDrawing => drawing is not null;
    /// <summary>
    /// Whether the drawing looks the same along its whole width, so that only a narrow segment is rasterised.
    /// </summary>
    internal bool IsStrip { get; }
    internal bool IsSliceable =>
        Border != default && Border.Left + Border.Right < Size.X && Border.Top + Border.Bottom < Size.Y;

    /// <summary>
    /// Creates a sprite from drawing commands. The drawing has the given size, with the origin at its upper left
    /// corner. It may extend beyond its edges by up to <paramref name="bleed"/> units, for example with a soft shadow.
    /// </summary>
    public static Sprite Draw(
        float width, float height, Action<SKCanvas> draw, Padding border = default, float bleed = 0) =>
        new(Record(width, height, bleed, draw), new(width, height), border, bleed, isStrip: false);

    /// <summary>
    /// Creates a sprite from a drawing that looks the same along its whole width, such as a vertical gradient. It can
    /// fill a screen using hardly any memory.
    /// </summary>
    public static Sprite DrawStrip(float height, Action<SKCanvas> draw) =>
        new(Record(DitherWidth, height, 0, draw), new(DitherWidth, height), default, 0, isStrip: true);

    /// <summary>Creates a filled shape from SVG path data. The size is given in the path's coordinates.</summary>
    public static Sprite Path(float width, float height, string svgPath, Color fill)
    {
        using var path = PathData.Read(svgPath);
        using var paint = new SKPaint { IsAntialias = true, Color = fill.ToSkia() };
        return Draw(width, height, canvas => canvas.DrawPath(path, paint));
    }

    /// <summary>
    /// Returns the drawing rasterised at this size in pixels, but not larger than <see cref="SpriteRaster.MaxSide"/>.
    /// </summary>
    internal SpriteRaster GetRaster(int width, int height)
    {
        width = ToRasterSide(width);
        height = ToRasterSide(height);
        foreach (var raster in rasters)
        {
            if (raster.Width == width && raster.Height == height) return raster;
        }

        var marginX = (int)MathF.Ceiling(Bleed * (width / Size.X));
        var marginY = (int)MathF.Ceiling(Bleed * (height / Size.Y));
        var made = new SpriteRaster(this, width, height, marginX, marginY);
        rasters.Add(made);
        SpriteRaster.Register(made);
        return made;
    }

    /// <summary>Rasterises the drawing at a size in pixels, with a margin around it. Thread-safe.</summary>
    internal SKImage Rasterise(int width, int height, int marginX = 0, int marginY = 0)
    {
        if (drawing is null)
        {
            throw new InvalidOperationException($"Sprite '{Name}' is backed by a texture and cannot be rasterised");
        }

        var info = new SKImageInfo(
            width + 2 * marginX,
            height + 2 * marginY,
            SKImageInfo.PlatformColorType,
            SKAlphaType.Premul);
        using var data = PixelMemory.Allocate(info.BytesSize);
        var drawnPart = IsStrip ? info.WithSize(Math.Min(width, DitherWidth), height) : info;
        PixelMemory.Draw(drawnPart, data, info.RowBytes, canvas =>
        {
            canvas.Translate(marginX, marginY);
            canvas.Scale(width / Size.X, height / Size.Y);
            canvas.DrawPicture(drawing);
        });

        var pixels = MemoryMarshal.Cast<byte, uint>(data.Span);
        if (IsStrip) RepeatStrip(pixels, width);
        // Opaque images are faster to draw, because they are copied instead of blended.
        if (IsOpaque(pixels)) info.AlphaType = SKAlphaType.Opaque;
        return SKImage.FromPixels(info, data);
    }

    /// <summary>
    /// Returns the drawing rasterised at about the given size in pixels or larger, reusing an existing raster if
    /// possible. For a moving image, a new raster has the size that the image will probably have at rest. If the image
    /// is currently larger, the raster is one or more fixed steps larger too. This way, a growing image is not
    /// rasterised in every frame.
    /// </summary>
    /// <param name="toRestX">The factor that converts the given width to the width at rest.</param>
    /// <param name="toRestY">The factor that converts the given height to the height at rest.</param>
    internal SpriteRaster GetSufficientRaster(float width, float height, float toRestX, float toRestY, bool isAtRest)
    {
        width = Math.Min(width, SpriteRaster.MaxSide);
        height = Math.Min(height, SpriteRaster.MaxSide);

        // For moving images, accept slightly smaller rasters. An animation that briefly overshoots its final size then
        // needs no new one.
        var (minFactor, maxFactor) = isAtRest ? (1, 2) : (0.9f, float.PositiveInfinity);
        SpriteRaster? best = null;
        foreach (var raster in rasters)
        {
            if (!Covers(raster.Width, width, minFactor, maxFactor)) continue;
            if (!Covers(raster.Height, height, minFactor, maxFactor)) continue;
            if (best is null || raster.Width < best.Width) best = raster;
        }
        if (best is not null) return best;

        return isAtRest
            ? GetRaster((int)MathF.Ceiling(width), (int)MathF.Ceiling(height))
            : GetRaster(ToSteppedSide(width, toRestX), ToSteppedSide(height, toRestY));
    }

    internal void RemoveRaster(SpriteRaster raster) => rasters.Remove(raster);

    protected internal override void Release()
    {
        while (rasters.Count > 0) SpriteRaster.Drop(rasters[^1]);
        drawing?.Dispose();
    }

    static SKPicture Record(float width, float height, float bleed, Action<SKCanvas> draw)
    {
        using var recorder = new SKPictureRecorder();
        draw(recorder.BeginRecording(new(-bleed, -bleed, width + bleed, height + bleed)));
        return recorder.EndRecording();
    }

    /// <summary>Fills each row by repeating its first pixels.</summary>
    static void RepeatStrip(Span<uint> pixels, int width)
    {
        while (!pixels.IsEmpty)
        {
            for (var filled = DitherWidth; filled < width; filled *= 2)
            {
                var missing = width - filled;
                pixels[..Math.Min(filled, missing)].CopyTo(pixels[filled..]);
            }
            pixels = pixels[width..];
        }
    }

    static bool IsOpaque(ReadOnlySpan<uint> pixels)
    {
        foreach (var pixel in pixels)
        {
            if (pixel < 0xFF000000) return false;
        }
        return true;
    }

    Texture CreateTexture()
    {
        var width = ToRasterSide(MathF.Ceiling(Size.X));
        var height = ToRasterSide(MathF.Ceiling(Size.Y));
        return new(Rasterise(width, height));
    }

    static int ToRasterSide(float pixels) => (int)Math.Clamp(pixels, 1, SpriteRaster.MaxSide);

    static bool Covers(int side, float wanted, float minFactor, float maxFactor) =>
        side >= wanted * minFactor - 1 && side <= wanted * maxFactor + 2;

    static int ToSteppedSide(float wanted, float toRest)
    {
        var steps = Math.Max(MathF.Ceiling(-2 * MathF.Log2(toRest) - 0.01f), 0);
        var side = MathF.Round(wanted * toRest * MathF.Pow(2, steps / 2));
        return (int)Math.Min(side, SpriteRaster.MaxSide);
    }
}
