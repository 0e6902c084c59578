using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Lets all processors draw large parts of a bitmap: the drawing commands are written down first, and then whoever is free takes the next
/// band of a part.
/// </summary>
sealed class Bands
{
    /// <summary>Fewer pixels are drawn before another thread is awake.</summary>
    const long FewPixels = 200_000;
    const int Height = 64;

    /// <summary>Changes no pixel, and is drawn all the same.</summary>
    static readonly SKPaint nothing = new() { Color = SKColors.Transparent, BlendMode = SKBlendMode.Screen };

    /// <summary>Each thread draws on one of its own over the same pixels.</summary>
    [ThreadStatic] static (SKSurface Surface, SKImageInfo Info, nint Pixels, int RowBytes) own;

    readonly SharedWork work = new();
    readonly Action<int> drawBand;
    readonly SKPictureRecorder recorder = new();
    readonly List<SKRectI> parts = [], bands = [];

    SKCanvas? target;
    SKPicture? commands;
    (SKImageInfo Info, nint Pixels, int RowBytes) bitmap;

    public Bands() => drawBand = DrawBand;

    /// <summary>True when it is faster to draw these parts together, on all processors.</summary>
    public bool Suit(SKCanvas target, ReadOnlySpan<SKRectI> parts)
    {
        this.parts.Clear();
        if (!SharedWork.HasHelpers || target is not { Context: null, Surface: not null }) return false;
        var pixels = 0L;
        foreach (var part in parts)
        {
            var seen = SKRectI.Intersect(part, target.DeviceClipBounds);
            if (seen.IsEmpty) continue;
            this.parts.Add(seen);
            pixels += (long)seen.Width * seen.Height;
        }
        return pixels >= FewPixels;
    }

    /// <summary>Gives the canvas to draw some parts on: the target itself when that is faster.</summary>
    public SKCanvas Begin(SKCanvas target, ReadOnlySpan<SKRectI> parts)
    {
        this.target = null;   // a picture that failed has left its own, which may be gone by now
        if (!Suit(target, parts)) return target;
        this.target = target;
        return recorder.BeginRecording(Around(parts), useRTree: true);
    }

    public static SKRectI Around(ReadOnlySpan<SKRectI> parts)
    {
        var all = parts[0];
        foreach (var part in parts[1..]) all.Union(part);
        return all;
    }

    /// <summary>Everything drawn since <see cref="Begin"/> is on the target afterwards.</summary>
    public void End()
    {
        if (target is null) return;
        FindBitmap(target);
        target = null;
        using (commands = recorder.EndRecording())
        {
            bands.Clear();
            foreach (var part in parts) Cut(part);
            work.Do(bands.Count, drawBand);
        }
        commands = null;
    }

    void FindBitmap(SKCanvas target)
    {
        // A picture that was taken of the bitmap gets pixels of its own before the next thing is drawn, and only this canvas knows of it.
        target.DrawPoint(parts[0].Left, parts[0].Top, nothing);
        using var pixels = target.Surface!.PeekPixels();
        bitmap = (pixels.Info, pixels.GetPixels(), pixels.RowBytes);
    }

    void Cut(SKRectI part)
    {
        while (part.Height > 0)
        {
            // Always the same bands, as curves are smoothed a little otherwise where they are cut.
            var band = part with { Bottom = Math.Min((part.Top / Height + 1) * Height, part.Bottom) };
            bands.Add(band);
            part.Top = band.Bottom;
        }
    }

    void DrawBand(int number)
    {
        var canvas = OwnCanvas();
        canvas.Save();
        canvas.ClipRect(bands[number]);
        canvas.DrawPicture(commands);
        canvas.Restore();
    }

    SKCanvas OwnCanvas()
    {
        if (own.Surface is null || (own.Info, own.Pixels, own.RowBytes) != bitmap)
        {
            own.Surface?.Dispose();
            own = (SKSurface.Create(bitmap.Info, bitmap.Pixels, bitmap.RowBytes), bitmap.Info, bitmap.Pixels, bitmap.RowBytes);
        }
        return own.Surface.Canvas;
    }
}
