using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Draws large areas of a bitmap in parallel: records the drawing commands, then replays them in horizontal bands on
/// several threads.
/// </summary>
sealed class Bands
{
    /// <summary>Where the pixels of a bitmap are in memory.</summary>
    readonly record struct PixelBuffer(SKImageInfo Info, nint Address, int RowBytes);

    /// <summary>The minimum number of pixels for which it is worth waking other threads.</summary>
    const long MinPixels = 200_000;
    /// <summary>The height of a band, in pixels.</summary>
    const int Height = 64;

    /// <summary>A paint that does not change any pixels. Drawing with it forces a pending copy-on-write.</summary>
    static readonly SKPaint noOpPaint = new() { Color = SKColors.Transparent, BlendMode = SKBlendMode.Screen };

    /// <summary>This thread's surface for drawing directly into the pixels of a bitmap.</summary>
    [ThreadStatic] static SKSurface? threadSurface;
    /// <summary>The pixels that this thread's surface draws into.</summary>
    [ThreadStatic] static PixelBuffer threadPixels;

    readonly SharedWork work = new();
    readonly Action<int> drawBand;
    readonly SKPictureRecorder recorder = new();
    readonly List<SKRectI> bands = [];

    /// <summary>The canvas to draw on in the end. Null while nothing is recorded.</summary>
    SKCanvas? target;
    PixelBuffer targetPixels;
    /// <summary>The recorded drawing commands. Null unless the bands are being drawn.</summary>
    SKPicture? commands;

    public Bands() => drawBand = DrawBand;   // created only once, to avoid garbage in every frame

    /// <summary>Returns whether it is faster to draw these parts together in parallel than one by one.</summary>
    public static bool IsWorthSplitting(SKCanvas target, ReadOnlySpan<SKRectI> parts)
    {
        var isBitmap = target is { Context: null, Surface: not null };
        if (!isBitmap || !SharedWork.HasHelpers) return false;

        var pixels = 0L;
        foreach (var part in parts)
        {
            var visible = SKRectI.Intersect(part, target.DeviceClipBounds);
            pixels += (long)visible.Width * visible.Height;
        }
        return pixels >= MinPixels;
    }

    /// <summary>
    /// Returns the canvas on which to draw the given parts. If they are worth splitting, this canvas only records the
    /// commands; otherwise, it is the target itself.
    /// </summary>
    public SKCanvas Begin(SKCanvas target, ReadOnlySpan<SKRectI> parts)
    {
        this.target = null;   // a failed frame may have left its target here, which may be disposed by now
        if (!IsWorthSplitting(target, parts)) return target;

        this.target = target;
        bands.Clear();
        foreach (var part in parts) AddBands(SKRectI.Intersect(part, target.DeviceClipBounds));
        return recorder.BeginRecording(BoundsOf(parts), useRTree: true);
    }

    /// <summary>Returns the bounding box of the given parts.</summary>
    public static SKRectI BoundsOf(ReadOnlySpan<SKRectI> parts)
    {
        var bounds = parts[0];
        foreach (var part in parts[1..]) bounds.Union(part);
        return bounds;
    }

    /// <summary>Draws everything recorded since <see cref="Begin"/> onto the target.</summary>
    public void End()
    {
        if (target is null) return;

        targetPixels = GetPixelBuffer(target);
        target = null;

        using var recorded = recorder.EndRecording();
        commands = recorded;
        work.Do(bands.Count, drawBand);
        commands = null;
    }

    PixelBuffer GetPixelBuffer(SKCanvas target)
    {
        // The first drawing operation after a snapshot may move the bitmap to a new buffer (copy-on-write). Force that
        // now, before the bands are drawn directly into the buffer.
        target.DrawPoint(bands[0].Left, bands[0].Top, noOpPaint);

        using var pixels = target.Surface!.PeekPixels();
        return new(pixels.Info, pixels.GetPixels(), pixels.RowBytes);
    }

    /// <summary>Splits a part into bands.</summary>
    void AddBands(SKRectI part)
    {
        while (part.Height > 0)
        {
            // Cut at multiples of the height. Antialiased curves render slightly differently where they are cut, so
            // moving cuts would be visible.
            var nextCut = (part.Top / Height + 1) * Height;
            var band = part with { Bottom = Math.Min(nextCut, part.Bottom) };
            bands.Add(band);
            part.Top = band.Bottom;
        }
    }

    void DrawBand(int number)
    {
        var canvas = GetThreadCanvas();
        canvas.Save();
        canvas.ClipRect(bands[number]);
        canvas.DrawPicture(commands);
        canvas.Restore();
    }

    SKCanvas GetThreadCanvas()
    {
        if (threadSurface is null || threadPixels != targetPixels)
        {
            threadSurface?.Dispose();
            threadSurface = SKSurface.Create(targetPixels.Info, targetPixels.Address, targetPixels.RowBytes);
            threadPixels = targetPixels;
        }
        return threadSurface.Canvas;
    }
}
