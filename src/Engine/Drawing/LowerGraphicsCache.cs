using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Caches the lowest graphics as pixels while only those above them change, for example while a popup opens over a screen. Without a
/// graphics card, copying pixels is much faster than drawing them.
/// </summary>
sealed class LowerGraphicsCache
{
    /// <summary>
    /// Seconds without use after which the pixels are freed. Not earlier, because fresh memory is expensive during an animation.
    /// </summary>
    const double MaxUnusedSeconds = 20;
    /// <summary>The number of lines that a thread copies at a time.</summary>
    const int Part = 128;

    static readonly SKPaint copy = new() { BlendMode = SKBlendMode.Src };

    readonly SharedWork work = new();
    SKBitmap? pixels;
    SKImage? picture;
    double droppedAt;

    /// <summary>The number of graphics in the cache.</summary>
    public int Count { get; private set; }

    public static bool CanCopy(SKCanvas target) => target is { Context: null, Surface: not null };

    /// <summary>Caches everything that has been drawn so far of a full redraw.</summary>
    public void Keep(SKCanvas target, int count)
    {
        Drop();
        using var drawn = target.Surface!.PeekPixels();
        if (pixels?.Info != drawn.Info)
        {
            pixels?.Dispose();
            pixels = CreateUntouched(drawn.Info);
        }
        var (from, to, height) = (drawn, pixels, drawn.Height);
        work.Do((height + Part - 1) / Part, i => CopyLines(from, to, i * Part, Math.Min(height, (i + 1) * Part)));
        using var kept = pixels.PeekPixels();
        (picture, Count) = (SKImage.FromPixels(kept), count);
    }

    public void Draw(SKCanvas target) => target.DrawImage(picture, 0, 0, SKSamplingOptions.Default, copy);

    public void Drop()
    {
        if (picture is null) return;
        picture.Dispose();
        (picture, Count, droppedAt) = (null, 0, Time.RealExact);
    }

    /// <summary>Frees the pixels if they have not been used for a while. Call it in every frame.</summary>
    public void ReleaseIfUnused()
    {
        if (pixels is null || Count > 0 || Time.RealExact - droppedAt < MaxUnusedSeconds) return;
        pixels.Dispose();
        pixels = null;
    }

    /// <summary>
    /// Allocates the bitmap without touching its memory. The first access is slow, so it is left to the threads that copy.
    /// </summary>
    static SKBitmap CreateUntouched(SKImageInfo info)
    {
        var (made, memory) = (new SKBitmap(), PixelMemory.Take(info.BytesSize));
        made.InstallPixels(info, memory.Data, info.RowBytes, (_, _) => memory.Dispose());
        return made;
    }

    static unsafe void CopyLines(SKPixmap from, SKBitmap to, int first, int end)
    {
        for (var y = first; y < end; y++)
            new ReadOnlySpan<byte>((void*)(from.GetPixels() + y * from.RowBytes), to.RowBytes)
                .CopyTo(new((void*)(to.GetPixels() + y * to.RowBytes), to.RowBytes));
    }
}
