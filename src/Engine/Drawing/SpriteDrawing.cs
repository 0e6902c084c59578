using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>A sprite's vector drawing, with a raster for each size at which images need it.</summary>
/// <param name="size">The size in the drawing's own units, which all parameters use.</param>
/// <param name="border">The border, which keeps its thickness when the drawing is sliced.</param>
/// <param name="bleed">How far the drawing may extend beyond its edges, for example with a shadow.</param>
/// <param name="isStrip">
/// Whether the drawing looks the same along its whole width, so that only a narrow segment is rasterised.
/// </param>
sealed class SpriteDrawing(
    Vector2 size, Action<SKCanvas> draw, Padding border = default, float bleed = 0, bool isStrip = false) : IDisposable
{
    /// <summary>The width after which the dithering pattern of a strip repeats, in pixels.</summary>
    public const int DitherWidth = 8;
    /// <summary>The maximum width and height of a raster, in pixels.</summary>
    const int MaxSide = 4096;

    readonly SKPicture commands = Record(size, bleed, draw);
    readonly List<SpriteRaster> rasters = [];

    public Vector2 Size => size;
    public Padding Border => border;
    public float Bleed => bleed;
    public bool IsStrip => isStrip;
    /// <summary>Whether the drawing has borders that leave room for a part that can be stretched.</summary>
    public bool IsSliceable =>
        border != default && border.Left + border.Right < size.X && border.Top + border.Bottom < size.Y;

    /// <summary>Returns the raster of this size, rounded to whole pixels.</summary>
    public SpriteRaster GetRaster(float width, float height)
    {
        var rasterWidth = ToRasterSide(width);
        var rasterHeight = ToRasterSide(height);
        foreach (var raster in rasters)
        {
            if (raster.Width == rasterWidth && raster.Height == rasterHeight) return raster;
        }

        var added = new SpriteRaster(this, rasterWidth, rasterHeight);
        rasters.Add(added);
        RasterPool.Add(added);
        return added;
    }

    /// <summary>
    /// Returns a raster for a rotated or mirrored image of the given size in pixels. Such an image is smoothed anyway,
    /// so an existing raster may be up to twice as large.
    /// </summary>
    public SpriteRaster GetRasterForRotated(float width, float height) =>
        FindRaster(width, height, minFactor: 1, maxFactor: 2) ?? GetRaster(MathF.Ceiling(width), MathF.Ceiling(height));

    /// <summary>
    /// Returns a raster for a moving image that currently has the given size in pixels. A new raster has the size that
    /// the image will probably have at rest. If the image is currently larger, the raster is larger too, in fixed
    /// steps. This way, a growing image is not rasterised in every frame.
    /// </summary>
    /// <param name="toRestX">The factor that converts the given width to the width at rest.</param>
    /// <param name="toRestY">The factor that converts the given height to the height at rest.</param>
    public SpriteRaster GetRasterForMoving(float width, float height, float toRestX, float toRestY)
    {
        // Accept slightly smaller rasters. An animation that briefly overshoots its final size then needs no new one.
        var known = FindRaster(width, height, minFactor: 0.9f, maxFactor: float.PositiveInfinity);
        return known ?? GetRaster(ToSteppedSide(width, toRestX), ToSteppedSide(height, toRestY));
    }

    public void Remove(SpriteRaster raster) => rasters.Remove(raster);

    /// <summary>Rasterises the drawing at its natural size, without its bleed.</summary>
    public SKImage Rasterise()
    {
        var width = ToRasterSide(MathF.Ceiling(size.X));
        var height = ToRasterSide(MathF.Ceiling(size.Y));
        return Rasterise(width, height, marginX: 0, marginY: 0);
    }

    /// <summary>Rasterises the drawing at a size in pixels, with a margin around it. Thread-safe.</summary>
    public SKImage Rasterise(int width, int height, int marginX, int marginY)
    {
        var info = new SKImageInfo(
            width + 2 * marginX,
            height + 2 * marginY,
            SKImageInfo.PlatformColorType,
            SKAlphaType.Premul);
        using var data = PixelMemory.Allocate(info.BytesSize);

        // Of a strip, only draw the start, which is then repeated.
        var drawnPart = isStrip ? info.WithSize(Math.Min(width, DitherWidth), height) : info;
        PixelMemory.Draw(drawnPart, data, info.RowBytes, canvas =>
        {
            canvas.Translate(marginX, marginY);
            canvas.Scale(width / size.X, height / size.Y);
            canvas.DrawPicture(commands);
        });

        var pixels = MemoryMarshal.Cast<byte, uint>(data.Span);
        if (isStrip) RepeatStrip(pixels, width);

        // Opaque images are faster to draw, because they are copied instead of blended.
        if (IsOpaque(pixels)) info.AlphaType = SKAlphaType.Opaque;
        return SKImage.FromPixels(info, data);
    }

    public void Dispose()
    {
        while (rasters.Count > 0) RasterPool.Drop(rasters[^1]);   // this calls Remove
        commands.Dispose();
    }

    static SKPicture Record(Vector2 size, float bleed, Action<SKCanvas> draw)
    {
        using var recorder = new SKPictureRecorder();
        draw(recorder.BeginRecording(new(-bleed, -bleed, size.X + bleed, size.Y + bleed)));
        return recorder.EndRecording();
    }

    /// <summary>
    /// Returns the smallest raster that has between <paramref name="minFactor"/> and <paramref name="maxFactor"/> times
    /// the given width and height, give or take a pixel or two. Null if there is none.
    /// </summary>
    SpriteRaster? FindRaster(float width, float height, float minFactor, float maxFactor)
    {
        SpriteRaster? best = null;
        foreach (var raster in rasters)
        {
            if (!IsSuitable(raster.Width, width) || !IsSuitable(raster.Height, height)) continue;
            if (best is null || raster.Width < best.Width) best = raster;
        }
        return best;

        bool IsSuitable(int side, float wanted)
        {
            wanted = Math.Min(wanted, MaxSide);
            return side >= wanted * minFactor - 1 && side <= wanted * maxFactor + 2;
        }
    }

    static int ToRasterSide(float pixels) => (int)Math.Clamp(MathF.Round(pixels), 1, MaxSide);

    /// <summary>
    /// Returns the width or height that an image will have at rest, enlarged in steps until it reaches the current one.
    /// Two steps double the size.
    /// </summary>
    static float ToSteppedSide(float current, float toRest)
    {
        var enlargement = 1 / toRest;
        var steps = Math.Max(MathF.Ceiling(2 * MathF.Log2(enlargement) - 0.01f), 0);
        var atRest = Math.Min(current, MaxSide) * toRest;
        return atRest * MathF.Pow(2, steps / 2);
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
            if (pixel < 0xFF000000) return false;   // the highest byte is the alpha
        }
        return true;
    }
}
