using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>Small sprites packed into one image, so that the graphics card can draw many of them at once.</summary>
sealed class SpriteAtlas
{
    const int Side = 1024, LargestSprite = 256;
    /// <summary>The width by which the edge pixels of every sprite are extended, because smoothing reads the neighbouring pixels.</summary>
    const int Edge = 1;

    readonly List<SpriteRaster> packed = [], waiting = [];
    SKBitmap? bitmap;
    SKCanvas? canvas;
    int x, y, rowHeight;
    bool isFull;

    /// <summary>The image with all packed sprites.</summary>
    public SKImage? Image { get; private set; }

    /// <summary>Queues a sprite to be packed before the next frame, if there is room.</summary>
    public void Want(SpriteRaster raster)
    {
        if (raster.IsWanted || raster.Image.Width > LargestSprite || raster.Image.Height > LargestSprite) return;
        raster.IsWanted = true;
        waiting.Add(raster);
    }

    /// <summary>
    /// Packs the queued sprites. Each change uploads the whole image to the graphics card again, so all are added in one go.
    /// </summary>
    public void Pack()
    {
        if (waiting.Count == 0) return;
        if (isFull && IsMostlyUnseen()) Clear();
        var before = packed.Count;
        foreach (var raster in waiting)
        {
            if (!isFull) Add(raster);
            raster.IsWanted = !raster.InAtlas.IsEmpty;
        }
        waiting.Clear();
        if (packed.Count == before) return;
        Image?.Dispose();
        using var pixels = bitmap!.PeekPixels();
        Image = SKImage.FromPixels(pixels);
    }

    public void Forget(SpriteRaster raster)
    {
        packed.Remove(raster);
        waiting.Remove(raster);
    }

    /// <summary>Places a sprite in rows from top to bottom, each as high as its highest sprite.</summary>
    void Add(SpriteRaster raster)
    {
        var (width, height) = (raster.Image.Width + 2 * Edge, raster.Image.Height + 2 * Edge);
        if (x + width > Side) (x, y, rowHeight) = (0, y + rowHeight, 0);
        if (y + height > Side)
        {
            isFull = true;
            return;
        }
        canvas ??= new(bitmap = new(Side, Side, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        raster.InAtlas = SKRect.Create(x + Edge, y + Edge, raster.Image.Width, raster.Image.Height);
        using var shader = raster.Image.ToShader(
            SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, SKSamplingOptions.Default, SKMatrix.CreateTranslation(x + Edge, y + Edge));
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawRect(x, y, width, height, paint);
        packed.Add(raster);
        x += width;
        rowHeight = Math.Max(rowHeight, height);
    }

    bool IsMostlyUnseen()
    {
        var seen = 0f;
        foreach (var raster in packed)
            if (raster.IsInPicture) seen += raster.InAtlas.Width * raster.InAtlas.Height;
        return seen < Side * Side / 2f;
    }

    void Clear()
    {
        foreach (var raster in packed) (raster.InAtlas, raster.IsWanted) = (default, false);
        packed.Clear();
        canvas!.Clear();
        (x, y, rowHeight, isFull) = (0, 0, 0, false);
    }
}
