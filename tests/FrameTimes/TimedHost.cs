using System.Diagnostics;
using System.Globalization;
using Microsoft.Win32.SafeHandles;

namespace Zorvane.FrameTimes;

/// <summary>Tells how long each frame takes by the clock, without the time in which other programs had the processor.</summary>
sealed class TimedHost(int width, int height, DateTimeOffset? start) : OffscreenHost(width, height, start)
{
    /// <summary>After so many frames without a new picture nobody sees that one comes late.</summary>
    const int StillFrames = 30;
    /// <summary>Who allocates more in a frame has made or opened a page.</summary>
    const long PageBytes = 1 << 17;
    /// <summary>So many frames after a page came, other threads still make its pictures ready, for which they have real time.</summary>
    const int FramesOfPage = 3;

    readonly MemoryAtRest memory = new();
    SafeFileHandle? schedule;
    long pictures;
    int stillFrames, realFrames;

    /// <summary>After each frame while something moves.</summary>
    public event Action<FrameCost>? Took;

    public override void Step(double seconds)
    {
        var (began, allocated, collections) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread(), GC.CollectionCount(0));
        var before = Now();
        base.Step(seconds);
        var took = Now() - before;
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        stillFrames = pictures == Drawing.Pictures ? stillFrames + 1 : 0;
        if (stillFrames < StillFrames)
            Took?.Invoke(new(took, began, Stopwatch.GetTimestamp(), allocated, GC.CollectionCount(0) - collections));
        pictures = Drawing.Pictures;
        if (stillFrames >= MemoryAtRest.StillFrames) memory.Collect();
        realFrames = allocated > PageBytes ? FramesOfPage : realFrames - 1;
        if (realFrames > 0) Thread.Sleep((int)Math.Max(FrameSeconds * 1000 - took, 0));
    }

    public override void Dispose()
    {
        base.Dispose();
        schedule?.Dispose();
    }

    /// <summary>In milliseconds, since any time.</summary>
    double Now()
    {
        // The running time of this thread, its waiting time, both in nanoseconds, and more.
        schedule ??= File.OpenHandle("/proc/thread-self/schedstat");
        Span<byte> text = stackalloc byte[80];
        text = text[..RandomAccess.Read(schedule, text, 0)];
        text = text[(text.IndexOf((byte)' ') + 1)..];
        var waited = long.Parse(text[..text.IndexOf((byte)' ')], CultureInfo.InvariantCulture);
        return Stopwatch.GetElapsedTime(0).TotalMilliseconds - waited / 1e6;
    }
}

/// <summary>How long a frame took, when it began and ended, and what it did to the memory.</summary>
readonly record struct FrameCost(double Milliseconds, long Began, long Ended, long Allocated, int Collections);
