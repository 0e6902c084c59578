using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>Packs small sprites into one image, so that the GPU can draw many of them at once.</summary>
sealed class SpriteAtlas
{
    const int Side = 1024;
    const int MaxSpriteSide = 256;
    /// <summary>
    /// The width of the border around each sprite. It repeats the sprite's edge pixels, because smoothing reads
    /// neighbouring pixels.
    /// </summary>
    const int Edge = 1;

    readonly List<SpriteRaster> packed = [];
    readonly HashSet<SpriteRaster> waiting = [];
    SKBitmap? bitmap;
    SKCanvas? canvas;
    int x;
    int y;
    int rowHeight;
    bool isFull;

    /// <summary>The image that contains all packed sprites.</summary>
    public SKImage? Image { get; private set; }

    /// <summary>Queues a sprite for <see cref="Pack"/>, unless it is already packed or too large.</summary>
    public void Enqueue(SpriteRaster raster)
    {
        var isSmall = raster.Image.Width <= MaxSpriteSide && raster.Image.Height <= MaxSpriteSide;
        if (isSmall && raster.AtlasArea.IsEmpty) waiting.Add(raster);
    }

    /// <summary>
    /// Packs the queued sprites until the atlas is full. They are packed together, because every change uploads the
    /// whole image to the GPU again.
    /// </summary>
    public void Pack()
    {
        if (waiting.Count == 0) return;

        if (isFull && IsMostlyInvisible()) Clear();

        var before = packed.Count;
        foreach (var raster in waiting)
        {
            if (!isFull) Add(raster);
        }
        waiting.Clear();
        if (packed.Count == before) return;

        Image?.Dispose();
        using var pixels = bitmap!.PeekPixels();
        Image = SKImage.FromPixels(pixels);
    }

    public void Remove(SpriteRaster raster)
    {
        packed.Remove(raster);
        waiting.Remove(raster);
    }

    /// <summary>
    /// Adds a sprite to the current row or to a new one below, or marks the atlas as full. Each row is as high as its
    /// tallest sprite.
    /// </summary>
    void Add(SpriteRaster raster)
    {
        var width = raster.Image.Width + 2 * Edge;
        var height = raster.Image.Height + 2 * Edge;

        if (x + width > Side)
        {
            x = 0;
            y += rowHeight;
            rowHeight = 0;
        }
        if (y + height > Side)
        {
            isFull = true;
            return;
        }

        if (canvas is null)
        {
            bitmap = new(Side, Side, SKImageInfo.PlatformColorType, SKAlphaType.Premul);
            canvas = new(bitmap);
        }

        var left = x + Edge;
        var top = y + Edge;
        raster.AtlasArea = SKRect.Create(left, top, raster.Image.Width, raster.Image.Height);
        using var shader = raster.Image.ToShader(
            SKShaderTileMode.Clamp,
            SKShaderTileMode.Clamp,
            SKSamplingOptions.Default,
            SKMatrix.CreateTranslation(left, top));
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawRect(x, y, width, height, paint);

        packed.Add(raster);
        x += width;
        rowHeight = Math.Max(rowHeight, height);
    }

    bool IsMostlyInvisible()
    {
        var visiblePixels = 0f;
        foreach (var raster in packed)
        {
            if (raster.MayBeVisible) visiblePixels += raster.AtlasArea.Width * raster.AtlasArea.Height;
        }
        return visiblePixels < Side * Side / 2f;
    }

    void Clear()
    {
        foreach (var raster in packed) raster.AtlasArea = default;
        packed.Clear();
        canvas!.Clear();

        x = 0;
        y = 0;
        rowHeight = 0;
        isFull = false;
    }
}
