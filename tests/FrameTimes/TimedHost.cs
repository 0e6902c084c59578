using System.Diagnostics;
using System.Globalization;
using Microsoft.Win32.SafeHandles;

namespace Zorvane.FrameTimes;

/// <summary>Measures how long frames take, without the time that its thread spends waiting for a processor.</summary>
sealed class TimedHost(int width, int height, DateTimeOffset? start) : OffscreenHost(width, height, start)
{
    /// <summary>
    /// After this many frames without a new picture, frames are no longer measured, because nobody notices a late one.
    /// </summary>
    const int StillFrames = 30;
    /// <summary>A frame that allocates more bytes than this is assumed to have opened a screen.</summary>
    const long ScreenBytes = 1 << 17;
    /// <summary>
    /// When a screen opens, this many frames take real time, because other threads still prepare images.
    /// </summary>
    const int RealTimeFrames = 3;

    readonly IdleMemoryCleanup memory = new();
    SafeFileHandle? schedulerStats;
    long pictures;
    int stillFrames;
    int realTimeFramesLeft;

    /// <summary>
    /// Raised after each frame, unless the picture has not changed for <see cref="StillFrames"/> frames.
    /// </summary>
    public event Action<FrameCost>? FrameMeasured;

    public override void Step(double seconds)
    {
        var began = Stopwatch.GetTimestamp();
        var allocatedBefore = GC.GetAllocatedBytesForCurrentThread();
        var collectionsBefore = GC.CollectionCount(0);
        var before = Now();

        base.Step(seconds);

        var took = Now() - before;
        var allocated = GC.GetAllocatedBytesForCurrentThread() - allocatedBefore;

        stillFrames = pictures == Drawing.FrameCount ? stillFrames + 1 : 0;
        if (stillFrames < StillFrames)
        {
            var ended = Stopwatch.GetTimestamp();
            var collections = GC.CollectionCount(0) - collectionsBefore;
            FrameMeasured?.Invoke(new(took, began, ended, allocated, collections));
        }
        pictures = Drawing.FrameCount;
        if (stillFrames >= IdleMemoryCleanup.IdleFramesBeforeCollect) memory.Collect();

        realTimeFramesLeft = allocated > ScreenBytes ? RealTimeFrames : realTimeFramesLeft - 1;
        if (realTimeFramesLeft > 0) Thread.Sleep((int)Math.Max(FrameSeconds * 1000 - took, 0));
    }

    public override void Dispose()
    {
        base.Dispose();
        schedulerStats?.Dispose();
    }

    /// <summary>
    /// Returns the time in milliseconds since an arbitrary point, without the time spent waiting for a processor.
    /// </summary>
    double Now()
    {
        // The file starts with this thread's running time and waiting time, in nanoseconds.
        schedulerStats ??= File.OpenHandle("/proc/thread-self/schedstat");
        Span<byte> buffer = stackalloc byte[80];
        var length = RandomAccess.Read(schedulerStats, buffer, fileOffset: 0);

        var text = buffer[..length];
        text = text[(text.IndexOf((byte)' ') + 1)..];
        var waited = long.Parse(text[..text.IndexOf((byte)' ')], CultureInfo.InvariantCulture);
        return Stopwatch.GetElapsedTime(0).TotalMilliseconds - waited / 1e6;
    }
}

/// <summary>
/// The duration of a frame, its start and end, the bytes allocated and the number of garbage collections.
/// </summary>
readonly record struct FrameCost(double Milliseconds, long Began, long Ended, long Allocated, int Collections);
