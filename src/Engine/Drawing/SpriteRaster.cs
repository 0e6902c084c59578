using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// A sprite's drawing, rasterised at a certain size. All instances share a memory budget. When it is exceeded, those
/// that have been invisible for the longest time are dropped first.
/// </summary>
sealed class SpriteRaster
{
    /// <summary>The maximum width of the rasterised segment of a strip, in pixels.</summary>
    const int StripSegmentWidth = 64;
    const long Budget = 48 << 20;
    /// <summary>The budget for new pixels per frame, in bytes. See <see cref="IsFrameBudgetUsedUp"/>.</summary>
    const int MaxNewBytesPerFrame = 3 << 20;
    /// <summary>The maximum number of colour filters whose results are cached per raster.</summary>
    const int MaxFilters = 8;

    static readonly List<SpriteRaster> all = [];
    static readonly List<SpriteRaster> newRasters = [];
    static readonly List<(SpriteRaster Raster, SKColorFilter Filter)> queuedFiltered = [];
    static readonly SharedWork sharedMaking = new();

    /// <summary>The atlas of small sprites. Only used when drawing with a GPU.</summary>
    public static readonly SpriteAtlas Atlas = new();

    /// <summary>The memory that all pixels use. Pixels that are yet to be created already count.</summary>
    static long bytes;
    static long newBytes;
    /// <summary>
    /// The <see cref="CreatedCount"/> at the last full redraw that <see cref="EnforceBudget"/> has requested.
    /// </summary>
    static long createdAtLastRequest;

    /// <summary>Held while the pixels are being created.</summary>
    readonly Lock making = new();
    readonly SpriteDrawing drawing;
    readonly int marginX;
    readonly int marginY;
    SKImage? image;
    SKShader? shader;
    List<(SKColorFilter Filter, SKImage Image)>? filtered;

    public SpriteRaster(SpriteDrawing drawing, int width, int height)
    {
        this.drawing = drawing;
        Width = width;
        Height = height;
        marginX = (int)MathF.Ceiling(drawing.Bleed * (width / drawing.Size.X));
        marginY = (int)MathF.Ceiling(drawing.Bleed * (height / drawing.Size.Y));
        Corner = new(marginX, marginY);
    }

    static SpriteRaster() => Statics.OnReset(static () => DropWhere(static _ => true));

    /// <summary>
    /// Whether the frame's budget for new pixels is used up. Images that already have usable pixels may then keep them
    /// until a later frame.
    /// </summary>
    public static bool IsFrameBudgetUsedUp => newBytes >= MaxNewBytesPerFrame;

    /// <summary>The number of rasters created so far. Their pixels may follow later.</summary>
    public static long CreatedCount { get; private set; }

    /// <summary>
    /// The rasterised drawing, usually without its transparent margins. For a strip, only a segment of it.
    /// </summary>
    public SKImage Image
    {
        get
        {
            lock (making) return image ??= Make();
        }
    }

    /// <summary>The drawing's own size in pixels, without margins.</summary>
    public int Width { get; }
    public int Height { get; }
    /// <summary>
    /// The position of the drawing's upper left corner in <see cref="Image"/>. Only valid once the image has been read.
    /// </summary>
    public SKPointI Corner { get; private set; }
    public bool IsStrip => drawing.IsStrip;
    /// <summary>Whether the raster may be visible in the current frame. If false, it is certainly invisible.</summary>
    public bool IsInCurrentFrame => LastSeenFrame >= Drawing.LastFullRedraw;
    public bool IsDropped { get; private set; }
    /// <summary>The area of the pixels in the atlas. Empty if they are not packed.</summary>
    public SKRect AtlasArea { get; set; }
    /// <summary>Whether the pixels are in the atlas or queued for it.</summary>
    public bool IsInAtlasOrQueued { get; set; }

    /// <summary>The shader that samples the drawing at texture coordinates.</summary>
    public SKShader Shader => shader ??= CreateShader();

    long LastSeenFrame { get; set; }
    long Bytes => 4L * (RasterWidth + 2 * marginX) * (Height + 2 * marginY);
    int RasterWidth => IsStrip ? Math.Min(StripSegmentWidth, Width) : Width;

    /// <summary>
    /// Returns the pixels with a colour filter applied. On bitmaps, drawing these is much faster than filtering while
    /// drawing.
    /// </summary>
    public SKImage WithFilter(SKColorFilter filter) => FindFiltered(filter) ?? Keep(filter, MakeFiltered(filter));

    /// <summary>Queues the filtered pixels for the next <see cref="MakeNewPixels"/>.</summary>
    public void QueueFiltered(SKColorFilter filter)
    {
        var isKnown = FindFiltered(filter) is not null || queuedFiltered.Contains((this, filter));
        if (!isKnown) queuedFiltered.Add((this, filter));
    }

    SKImage? FindFiltered(SKColorFilter filter)
    {
        if (filtered is null) return null;

        foreach (var (knownFilter, pixels) in filtered)
        {
            if (knownFilter == filter) return pixels;
        }
        return null;
    }

    SKImage Keep(SKColorFilter filter, SKImage made)
    {
        filtered ??= [];
        if (filtered.Count == MaxFilters) DropFiltered();

        filtered.Add((filter, made));
        bytes += Bytes;
        return made;
    }

    SKImage MakeFiltered(SKColorFilter filter) => PixelMemory.Draw(Image.Info, canvas =>
    {
        using var paint = new SKPaint { ColorFilter = filter, BlendMode = SKBlendMode.Src };
        canvas.DrawImage(Image, 0, 0, SKSamplingOptions.Default, paint);
    });

    public void MarkVisible() => LastSeenFrame = Drawing.FrameCount;

    public static void Register(SpriteRaster raster)
    {
        raster.MarkVisible();
        all.Add(raster);
        newRasters.Add(raster);
        bytes += raster.Bytes;
        newBytes += raster.Bytes;
        CreatedCount++;
    }

    /// <summary>
    /// Creates the pixels of all new rasters in parallel, and then all queued filtered pixels. If there is just one
    /// image to create in either step, it is left until it is drawn.
    /// </summary>
    public static void MakeNewPixels()
    {
        if (newRasters.Count > 1)
        {
            newRasters.Sort(static (a, b) => b.Bytes.CompareTo(a.Bytes));
            Log.Guard(static () => sharedMaking.Do(newRasters.Count, static i => _ = newRasters[i].Image));
        }
        newRasters.Clear();

        if (queuedFiltered.Count > 1) Log.Guard(MakeQueuedFiltered);
        queuedFiltered.Clear();
    }

    static void MakeQueuedFiltered()
    {
        var made = new SKImage[queuedFiltered.Count];
        sharedMaking.Do(made.Length, i =>
        {
            var (raster, filter) = queuedFiltered[i];
            made[i] = raster.MakeFiltered(filter);
        });

        for (var i = 0; i < made.Length; i++)
        {
            var (raster, filter) = queuedFiltered[i];
            raster.Keep(filter, made[i]);
        }
    }

    /// <summary>
    /// Creates the pixels of all new rasters in the background. This keeps up to half of the processors busy; idle ones
    /// may help with parts of large images. If a frame needs a raster that is still waiting, the frame creates its
    /// pixels.
    /// </summary>
    public static void MakeNewPixelsInBackground()
    {
        var rasters = new ConcurrentQueue<SpriteRaster>(newRasters);
        var helpers = Math.Min(newRasters.Count, Environment.ProcessorCount / 2);
        newRasters.Clear();
        newBytes = 0;

        for (var i = 0; i < helpers; i++)
        {
            Task.Run(() =>
            {
                while (rasters.TryDequeue(out var next)) next.MakeInBackground();
            });
        }
    }

    void MakeInBackground()
    {
        lock (making)
        {
            if (!IsDropped) image ??= Make();
        }
    }

    /// <summary>Drops invisible rasters while the memory budget is exceeded. Call this after drawing a frame.</summary>
    public static void EnforceBudget()
    {
        newBytes = 0;
        if (bytes <= Budget) return;

        all.Sort(static (a, b) => a.LastSeenFrame.CompareTo(b.LastSeenFrame));
        while (bytes > Budget && !all[0].IsInCurrentFrame) Drop(all[0]);
        if (bytes <= Budget || createdAtLastRequest == CreatedCount) return;

        // Some of the remaining rasters may be invisible by now. Only a full redraw reveals which of them can be
        // dropped.
        createdAtLastRequest = CreatedCount;
        Drawing.RequestFullRedraw();
    }

    /// <summary>Drops all rasters that are certainly invisible; see <see cref="IsInCurrentFrame"/>.</summary>
    public static void ReleaseInvisible() => DropWhere(static r => !r.IsInCurrentFrame);

    public static void Drop(SpriteRaster raster)
    {
        all.Remove(raster);
        newRasters.Remove(raster);
        raster.Free();
    }

    static void DropWhere(Predicate<SpriteRaster> match)
    {
        for (var i = all.Count - 1; i >= 0; i--)
        {
            if (match(all[i])) Drop(all[i]);
        }
    }

    SKImage Make()
    {
        var whole = drawing.Rasterise(RasterWidth, Height, marginX, marginY);

        // Do not trim sprites that have borders, because these are measured from the edges of the untrimmed image.
        if (IsStrip || whole.AlphaType == SKAlphaType.Opaque || drawing.Border != default) return whole;

        var visible = FindVisibleBounds(whole);
        if (visible == whole.Info.Rect) return whole;

        Corner -= new SKSizeI(visible.Left, visible.Top);
        using (whole) return Copy(whole, visible);
    }

    SKShader CreateShader()
    {
        var pixels = Image;   // also determines the corner
        return MaterialShader.Read(pixels, SKRect.Create(Corner.X, Corner.Y, Width, Height), repeats: IsStrip);
    }

    static SKImage Copy(SKImage whole, SKRectI part)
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
        var pixels = MemoryMarshal.Cast<byte, uint>(peeked.GetPixelSpan());
        if (!pixels.ContainsAnyExcept(0u)) return new(0, 0, 1, 1);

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

    void Free()
    {
        // Background threads no longer read the drawing after this, so it may be disposed.
        lock (making) IsDropped = true;

        bytes -= Bytes;
        while (filtered is { Count: > 0 }) DropFiltered();

        drawing.Remove(this);
        Atlas.Remove(this);
        shader?.Dispose();
        image?.Dispose();
    }

    /// <summary>Drops the oldest filtered pixels.</summary>
    void DropFiltered()
    {
        filtered![0].Image.Dispose();
        filtered.RemoveAt(0);
        bytes -= Bytes;
    }
}
