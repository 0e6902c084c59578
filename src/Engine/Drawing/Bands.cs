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
    const int Height = 64, MostHelpers = 7;

    /// <summary>Changes no pixel, and is drawn all the same.</summary>
    static readonly SKPaint nothing = new() { Color = SKColors.Transparent, BlendMode = SKBlendMode.Screen };

    readonly Lock gate = new();
    readonly ManualResetEventSlim isDone = new();
    readonly SKPictureRecorder recorder = new();
    readonly Helper self;
    readonly Helper[] others;

    SKCanvas? target;
    SKPicture? commands;
    (SKImageInfo Info, nint Pixels, int RowBytes) bitmap;
    readonly List<SKRectI> parts = [];
    /// <summary>Those that nobody has taken yet.</summary>
    readonly Queue<SKRectI> rest = [];
    int unfinished;

    public Bands()
    {
        self = new(this);
        others = [.. Enumerable.Range(0, Math.Min(Environment.ProcessorCount - 1, MostHelpers)).Select(_ => new Helper(this))];
    }

    /// <summary>True when it is faster to draw these parts together, on all processors.</summary>
    public bool Suit(SKCanvas target, ReadOnlySpan<SKRectI> parts)
    {
        this.parts.Clear();
        if (others.Length == 0 || target is not { Context: null, Surface: not null }) return false;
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
            isDone.Reset();
            lock (gate)
            {
                foreach (var part in parts) Cut(part);
                unfinished = rest.Count;
            }
            foreach (var helper in others) helper.Wake();
            self.Execute();
            isDone.Wait();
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
            rest.Enqueue(band);
            part.Top = band.Bottom;
        }
    }

    bool Take(out SKRectI band)
    {
        lock (gate) return rest.TryDequeue(out band);
    }

    void Finish()
    {
        lock (gate)
            if (--unfinished > 0) return;
        isDone.Set();
    }

    /// <summary>A thread that draws bands, on a canvas of its own over the same pixels.</summary>
    sealed class Helper(Bands bands) : IThreadPoolWorkItem
    {
        SKSurface? surface;
        (SKImageInfo, nint, int) drawsOn;
        int isAwake;

        public void Wake()
        {
            // One that comes too late for a picture helps with the next.
            if (Interlocked.Exchange(ref isAwake, 1) == 0) ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
        }

        public void Execute()
        {
            while (bands.Take(out var band))
            {
                var canvas = Open(bands.bitmap);
                canvas.Save();
                canvas.ClipRect(band);
                canvas.DrawPicture(bands.commands);
                canvas.Restore();
                bands.Finish();
            }
            Volatile.Write(ref isAwake, 0);
        }

        SKCanvas Open((SKImageInfo Info, nint Pixels, int RowBytes) bitmap)
        {
            if (surface is null || drawsOn != bitmap)
            {
                surface?.Dispose();
                drawsOn = bitmap;
                surface = SKSurface.Create(bitmap.Info, bitmap.Pixels, bitmap.RowBytes);
            }
            return surface.Canvas;
        }
    }
}
