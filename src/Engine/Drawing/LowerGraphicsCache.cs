using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Caches the rendered pixels of the lowest graphics while only the graphics above them change, for example while a
/// popup opens over a screen. Without a GPU, copying pixels is much faster than drawing them again.
/// </summary>
sealed class LowerGraphicsCache
{
    /// <summary>
    /// How long the cache must be unused before its memory is freed, in seconds. Reallocating it is slow and would
    /// disturb animations.
    /// </summary>
    const double MaxUnusedSeconds = 20;
    /// <summary>The number of pixel rows that a thread copies at a time.</summary>
    const int PartHeight = 128;

    static readonly SKPaint copyPaint = new() { BlendMode = SKBlendMode.Src };

    readonly SharedWork work = new();
    SKBitmap? pixels;
    SKImage? picture;
    double droppedAt;

    /// <summary>The number of graphics in the cache.</summary>
    public int Count { get; private set; }

    public static bool CanCopy(SKCanvas target) => target is { Context: null, Surface: not null };

    /// <summary>
    /// Caches the pixels drawn so far in a full redraw. They show the lowest <paramref name="count"/> graphics.
    /// </summary>
    public void Keep(SKCanvas target, int count)
    {
        Drop();

        using var drawn = target.Surface!.PeekPixels();
        if (pixels?.Info != drawn.Info)
        {
            pixels?.Dispose();
            pixels = CreateUntouched(drawn.Info);
        }

        var from = drawn;
        var to = pixels;
        var height = drawn.Height;
        var partCount = (height + PartHeight - 1) / PartHeight;
        work.Do(partCount, part =>
        {
            var first = part * PartHeight;
            CopyRows(from, to, first, end: Math.Min(first + PartHeight, height));
        });

        using var kept = pixels.PeekPixels();
        picture = SKImage.FromPixels(kept);
        Count = count;
    }

    public void Draw(SKCanvas target) => target.DrawImage(picture, 0, 0, SKSamplingOptions.Default, copyPaint);

    public void Drop()
    {
        if (picture is null) return;

        picture.Dispose();
        picture = null;
        Count = 0;
        droppedAt = Time.RealExact;
    }

    /// <summary>Frees the memory if the cache has been unused for a while. Call this every frame.</summary>
    public void ReleaseIfUnused()
    {
        if (pixels is null || Count > 0 || Time.RealExact - droppedAt < MaxUnusedSeconds) return;

        pixels.Dispose();
        pixels = null;
    }

    /// <summary>
    /// Allocates the bitmap without accessing its memory. The first access is slow, so it is left to the threads that
    /// copy the pixels.
    /// </summary>
    static SKBitmap CreateUntouched(SKImageInfo info)
    {
        var bitmap = new SKBitmap();
        var memory = PixelMemory.Allocate(info.BytesSize);
        bitmap.InstallPixels(info, memory.Data, info.RowBytes, (_, _) => memory.Dispose());
        return bitmap;
    }

    static unsafe void CopyRows(SKPixmap from, SKBitmap to, int first, int end)
    {
        for (var y = first; y < end; y++)
        {
            var source = new ReadOnlySpan<byte>((void*)(from.GetPixels() + y * from.RowBytes), to.RowBytes);
            var target = new Span<byte>((void*)(to.GetPixels() + y * to.RowBytes), to.RowBytes);
            source.CopyTo(target);
        }
    }
}
