using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Zorvane.FrameTimes;

/// <summary>
/// Tells how long each frame takes the processor. Other programs do not count, nor what the frame waits for because its clock is not the
/// real one.
/// </summary>
sealed partial class TimedHost(int width, int height, DateTimeOffset? start) : OffscreenHost(width, height, start)
{
    /// <summary>After so many frames without a new picture nobody sees that one comes late.</summary>
    const int StillFrames = 30;

    readonly MemoryAtRest memory = new();
    long pictures;
    int stillFrames;

    /// <summary>After each frame while something moves.</summary>
    public event Action<FrameCost>? Took;

    public override void Step(double seconds)
    {
        var (began, allocated, collections) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread(), GC.CollectionCount(0));
        var before = ProcessorTime();
        base.Step(seconds);
        var took = ProcessorTime() - before;
        stillFrames = pictures == Drawing.Pictures ? stillFrames + 1 : 0;
        if (stillFrames < StillFrames)
            Took?.Invoke(new(
                took, began, Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread() - allocated,
                GC.CollectionCount(0) - collections));
        pictures = Drawing.Pictures;
        if (stillFrames >= MemoryAtRest.StillFrames) memory.Collect();
    }

    /// <summary>In milliseconds, of this thread.</summary>
    static unsafe double ProcessorTime()
    {
        const int ofThread = 3;
        var time = stackalloc long[2];   // seconds and nanoseconds
        if (ReadClock(ofThread, time) != 0) throw new InvalidOperationException("The system does not count the time of threads");
        return time[0] * 1e3 + time[1] / 1e6;
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static unsafe partial int ReadClock(int clock, long* time);
}

/// <summary>What a frame took of the processor, when it began and ended, and what it did to the memory.</summary>
readonly record struct FrameCost(double Milliseconds, long Began, long Ended, long Allocated, int Collections);
