using System.Collections.Concurrent;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Keeps all sprite rasters within a memory budget, and creates their pixels on several processors. When the budget is
/// exceeded, rasters that have been invisible for the longest time are dropped first.
/// </summary>
static class RasterPool
{
    /// <summary>The memory budget for all rasters, in bytes.</summary>
    const long MaxBytes = 48 << 20;
    /// <summary>The budget for new pixels per frame, in bytes. See <see cref="IsFrameBudgetUsedUp"/>.</summary>
    const int MaxNewBytesPerFrame = 3 << 20;

    /// <summary>The atlas of small sprites. Only used when drawing with a GPU.</summary>
    public static readonly SpriteAtlas Atlas = new();

    static readonly List<SpriteRaster> all = [];
    /// <summary>The rasters added since the last call that creates new pixels.</summary>
    static readonly List<SpriteRaster> newRasters = [];
    /// <summary>The rasters whose pixels are needed with a colour filter applied.</summary>
    static readonly List<(SpriteRaster Raster, SKColorFilter Filter)> queuedFiltered = [];
    static readonly SharedWork parallelWork = new();

    /// <summary>The size of the rasters that were added in the current frame, in bytes.</summary>
    static long newBytes;
    /// <summary>
    /// The <see cref="CreatedCount"/> at the last full redraw that <see cref="EnforceBudget"/> has requested.
    /// </summary>
    static long createdAtLastRequest;

    static RasterPool() => Statics.OnReset(static () => DropWhere(static _ => true));

    /// <summary>
    /// Whether the frame's budget for new pixels is used up. Images that already have usable pixels may then keep them
    /// until a later frame.
    /// </summary>
    public static bool IsFrameBudgetUsedUp => newBytes >= MaxNewBytesPerFrame;

    /// <summary>The number of rasters created so far. Their pixels may follow later.</summary>
    public static long CreatedCount { get; private set; }

    public static void Add(SpriteRaster raster)
    {
        raster.MarkUsed();   // so that it is not dropped before it is drawn
        all.Add(raster);
        newRasters.Add(raster);
        newBytes += raster.Bytes;
        CreatedCount++;
    }

    /// <summary>Queues the raster's pixels with a colour filter for the next <see cref="MakeNewPixels"/>.</summary>
    public static void QueueFiltered(SpriteRaster raster, SKColorFilter filter)
    {
        var isKnown = raster.HasFiltered(filter) || queuedFiltered.Contains((raster, filter));
        if (!isKnown) queuedFiltered.Add((raster, filter));
    }

    /// <summary>
    /// Creates the pixels of all new rasters in parallel, and then all queued filtered pixels. If there is just one
    /// image to create in either step, it is left until it is drawn.
    /// </summary>
    public static void MakeNewPixels()
    {
        if (newRasters.Count > 1)
        {
            newRasters.Sort(static (a, b) => b.Bytes.CompareTo(a.Bytes));   // start with those that take longest
            Log.Guard(static () => parallelWork.Do(newRasters.Count, static i => _ = newRasters[i].Image));
        }
        newRasters.Clear();

        if (queuedFiltered.Count > 1) Log.Guard(MakeQueuedFiltered);
        queuedFiltered.Clear();
    }

    /// <summary>
    /// Creates the pixels of all new rasters in the background. This keeps up to half of the processors busy; idle ones
    /// may help with parts of large images. If a frame needs a raster that is still waiting, the frame creates its
    /// pixels.
    /// </summary>
    public static void MakeNewPixelsInBackground()
    {
        var rasters = new ConcurrentQueue<SpriteRaster>(newRasters);
        var taskCount = Math.Min(newRasters.Count, Environment.ProcessorCount / 2);
        newRasters.Clear();
        newBytes = 0;   // no frame has to wait for these pixels

        for (var i = 0; i < taskCount; i++)
        {
            Task.Run(() =>
            {
                while (rasters.TryDequeue(out var next)) next.MakeUnlessDropped();
            });
        }
    }

    /// <summary>Drops invisible rasters while the memory budget is exceeded. Call this after drawing a frame.</summary>
    public static void EnforceBudget()
    {
        newBytes = 0;   // the next frame has a budget of its own

        var bytes = 0L;
        foreach (var raster in all) bytes += raster.Bytes;
        if (bytes <= MaxBytes) return;

        all.Sort(static (a, b) => a.LastUsedFrame.CompareTo(b.LastUsedFrame));
        while (bytes > MaxBytes && !all[0].MayBeVisible)
        {
            bytes -= all[0].Bytes;
            Drop(all[0]);
        }
        if (bytes <= MaxBytes) return;

        // Some of the remaining rasters may be invisible by now. Only a full redraw reveals which of them can be
        // dropped. If all of them are needed, wait for new rasters before trying again.
        if (createdAtLastRequest == CreatedCount) return;

        createdAtLastRequest = CreatedCount;
        Drawing.RequestFullRedraw();
    }

    /// <summary>
    /// Drops all rasters that are certainly invisible; see <see cref="SpriteRaster.MayBeVisible"/>.
    /// </summary>
    public static void ReleaseInvisible() => DropWhere(static r => !r.MayBeVisible);

    public static void Drop(SpriteRaster raster)
    {
        all.Remove(raster);
        newRasters.Remove(raster);
        Atlas.Remove(raster);
        raster.Dispose();
    }

    static void DropWhere(Predicate<SpriteRaster> match)
    {
        for (var i = all.Count - 1; i >= 0; i--)
        {
            if (match(all[i])) Drop(all[i]);
        }
    }

    static void MakeQueuedFiltered()
    {
        var made = new SKImage[queuedFiltered.Count];
        parallelWork.Do(made.Length, i =>
        {
            var (raster, filter) = queuedFiltered[i];
            made[i] = raster.MakeFiltered(filter);
        });

        for (var i = 0; i < made.Length; i++)
        {
            var (raster, filter) = queuedFiltered[i];
            raster.CacheFiltered(filter, made[i]);
        }
    }
}
