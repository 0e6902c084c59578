using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// A sprite's drawing, rasterised at a certain size. The pixels are created when they are first needed.
/// </summary>
sealed class SpriteRaster : IDisposable
{
    /// <summary>
    /// A strip looks the same along its whole width, so only a segment of this width is rasterised, in pixels.
    /// </summary>
    const int StripSegmentWidth = 64;
    /// <summary>The maximum number of colour filters whose results are cached.</summary>
    const int MaxFilters = 8;

    /// <summary>The width of the rasterised segment, in pixels. Except for strips, this is the whole width.</summary>
    readonly int segmentWidth;

    // The room for the drawing's bleed on each side, in pixels.
    readonly int marginX;
    readonly int marginY;

    /// <summary>Held while the pixels are being created.</summary>
    readonly Lock making = new();
    /// <summary>Copies of the pixels with a colour filter applied, from oldest to newest.</summary>
    readonly List<(SKColorFilter Filter, SKImage Image)> filtered = [];
    SKImage? image;
    /// <summary>The value of <see cref="Corner"/>. Trimming the image changes it.</summary>
    SKPointI corner;
    SKShader? shader;

    public SpriteRaster(SpriteDrawing drawing, int width, int height)
    {
        Source = drawing;
        Width = width;
        Height = height;
        segmentWidth = drawing.IsStrip ? Math.Min(StripSegmentWidth, width) : width;
        marginX = (int)MathF.Ceiling(drawing.Bleed * (width / drawing.Size.X));
        marginY = (int)MathF.Ceiling(drawing.Bleed * (height / drawing.Size.Y));
        corner = new(marginX, marginY);
    }

    /// <summary>The drawing that was rasterised.</summary>
    public SpriteDrawing Source { get; }
    /// <summary>The width of the drawing in pixels, without margins.</summary>
    public int Width { get; }
    /// <summary>The height of the drawing in pixels, without margins.</summary>
    public int Height { get; }

    /// <summary>
    /// The rasterised drawing, usually without its transparent margins. For a strip, only a segment of it.
    /// </summary>
    public SKImage Image
    {
        get
        {
            lock (making) return image ??= Rasterise();
        }
    }

    /// <summary>The position of the drawing's upper left corner in <see cref="Image"/>.</summary>
    public SKPointI Corner
    {
        get
        {
            _ = Image;   // creates the pixels, if necessary, and thereby determines the corner
            return corner;
        }
    }

    /// <summary>The shader that samples the drawing at texture coordinates.</summary>
    public SKShader Shader => shader ??= CreateShader();

    /// <summary>
    /// The memory for the pixels and their filtered copies, in bytes. Pixels that are yet to be created already count.
    /// </summary>
    public long Bytes => 4L * (segmentWidth + 2 * marginX) * (Height + 2 * marginY) * (1 + filtered.Count);

    /// <summary>The area of the pixels in the <see cref="SpriteAtlas"/>. Empty if they are not in it.</summary>
    public SKRect AtlasArea { get; set; }

    /// <summary>The number of the last frame that used the raster.</summary>
    public long LastUsedFrame { get; private set; }
    /// <summary>Whether the raster may still be visible. If false, it is certainly invisible.</summary>
    public bool MayBeVisible => LastUsedFrame >= Drawing.LastFullRedraw;
    /// <summary>Whether the raster has been disposed of. Images that still refer to it must choose another.</summary>
    public bool IsDropped { get; private set; }

    /// <summary>Returns the part of <see cref="Image"/> that lies between the borders of the drawing.</summary>
    public SKRectI GetCenter()
    {
        var scaleX = Width / Source.Size.X;
        var scaleY = Height / Source.Size.Y;
        var border = Source.Border;
        return new(
            marginX + (int)(border.Left * scaleX),
            marginY + (int)(border.Top * scaleY),
            marginX + Width - (int)(border.Right * scaleX),
            marginY + Height - (int)(border.Bottom * scaleY));
    }

    /// <summary>Records that the current frame uses the raster.</summary>
    public void MarkUsed() => LastUsedFrame = Drawing.FrameCount;

    /// <summary>Creates the pixels, unless the raster has been dropped. Can be called on any thread.</summary>
    public void MakeUnlessDropped()
    {
        lock (making)
        {
            if (!IsDropped) image ??= Rasterise();
        }
    }

    /// <summary>
    /// Returns the pixels with a colour filter applied. On bitmaps, drawing these is much faster than filtering while
    /// drawing.
    /// </summary>
    public SKImage WithFilter(SKColorFilter filter)
    {
        if (FindFiltered(filter) is { } known) return known;

        var made = MakeFiltered(filter);
        CacheFiltered(filter, made);
        return made;
    }

    /// <summary>Returns whether <see cref="WithFilter"/> would return cached pixels.</summary>
    public bool HasFiltered(SKColorFilter filter) => FindFiltered(filter) is not null;

    /// <summary>Creates the pixels with a colour filter applied. Can be called on any thread.</summary>
    public SKImage MakeFiltered(SKColorFilter filter) => PixelMemory.Draw(Image.Info, canvas =>
    {
        using var paint = new SKPaint { ColorFilter = filter, BlendMode = SKBlendMode.Src };
        canvas.DrawImage(Image, 0, 0, SKSamplingOptions.Default, paint);
    });

    /// <summary>Caches filtered pixels for <see cref="WithFilter"/>, if necessary instead of the oldest ones.</summary>
    public void CacheFiltered(SKColorFilter filter, SKImage made)
    {
        if (filtered.Count == MaxFilters)
        {
            filtered[0].Image.Dispose();
            filtered.RemoveAt(0);
        }
        filtered.Add((filter, made));
    }

    public void Dispose()
    {
        // Background threads no longer read the drawing after this, so it may be disposed.
        lock (making) IsDropped = true;

        Source.Remove(this);
        shader?.Dispose();
        image?.Dispose();
        foreach (var copy in filtered) copy.Image.Dispose();
    }

    SKImage? FindFiltered(SKColorFilter filter)
    {
        foreach (var (knownFilter, pixels) in filtered)
        {
            if (knownFilter == filter) return pixels;
        }
        return null;
    }

    SKShader CreateShader()
    {
        var area = SKRect.Create(Corner.X, Corner.Y, Width, Height);
        return MaterialShader.CreateForImage(Image, area, repeats: Source.IsStrip);
    }

    /// <summary>Creates the pixels and trims their transparent margins.</summary>
    SKImage Rasterise()
    {
        var whole = Source.Rasterise(segmentWidth, Height, marginX, marginY);

        // Do not trim sprites that have borders, because these are measured from the edges of the untrimmed image.
        if (Source.IsStrip || whole.AlphaType == SKAlphaType.Opaque || Source.Border != default) return whole;

        var visible = FindVisibleBounds(whole);
        if (visible == whole.Info.Rect) return whole;

        corner -= new SKSizeI(visible.Left, visible.Top);
        using (whole) return CopyPart(whole, visible);
    }

    static SKImage CopyPart(SKImage whole, SKRectI part)
    {
        var info = whole.Info.WithSize(part.Width, part.Height);
        using var pixels = PixelMemory.Allocate(info.BytesSize);
        whole.ReadPixels(info, pixels.Data, info.RowBytes, part.Left, part.Top);
        return SKImage.FromPixels(info, pixels);
    }

    /// <summary>Returns the bounding box of all visible pixels and their neighbours, which smoothing needs.</summary>
    static SKRectI FindVisibleBounds(SKImage image)
    {
        using var peeked = image.PeekPixels();
        var pixels = MemoryMarshal.Cast<byte, uint>(peeked.GetPixelSpan());   // 0 is transparent
        if (!pixels.ContainsAnyExcept(0u)) return new(0, 0, 1, 1);   // an image cannot be empty

        var top = pixels.IndexOfAnyExcept(0u) / image.Width;
        var bottom = pixels.LastIndexOfAnyExcept(0u) / image.Width + 1;
        var left = image.Width;
        var right = 0;
        for (var y = top; y < bottom; y++)
        {
            var row = pixels.Slice(y * image.Width, image.Width);

            var first = row[..left].IndexOfAnyExcept(0u);
            if (first >= 0) left = first;

            var last = row[right..].LastIndexOfAnyExcept(0u);
            if (last >= 0) right += last + 1;
        }

        return SKRectI.Intersect(new(left - 1, top - 1, right + 1, bottom + 1), image.Info.Rect);
    }
}
