using System.Diagnostics;
using Zorvane.Engine;
using static SDL.SDL3;

namespace Zorvane.Desktop;

/// <summary>
/// Waits between the frames, and processes events at the same time. The less happens, the longer it waits: the next
/// frame is due at a steady rate while something moves, early if there is posted work while nothing moves, and only when
/// something happens once the game has been idle for a while. While the window is minimised, there are no frames.
/// </summary>
partial class WindowHost
{
    const int PausedPollMilliseconds = 1000;

    /// <summary>Frames may run less often once <see cref="idleFrameCount"/> exceeds this number.</summary>
    const int IdleFrameThreshold = 30;
    /// <summary>The frame interval until the window is shown, in seconds.</summary>
    const double HiddenFrameInterval = 0.001;
    /// <summary>The minimum interval before a frame that runs early because of posted work, in seconds.</summary>
    const double MinIdleFrameInterval = 0.002;

    /// <summary>
    /// How long the game must be idle before memory is returned to the system. Does not apply while it is paused.
    /// </summary>
    static readonly TimeSpan memoryReleaseDelay = TimeSpan.FromSeconds(5);

    readonly IdleMemoryCleanup memory = new();
    /// <summary>Signalled when another thread has posted work for the next frame.</summary>
    readonly AutoResetEvent wakeUpSignal = new(false);

    long nextFrameAt;
    long idleSince;
    /// <summary>The number of unchanged frames since the last event or visible change.</summary>
    int idleFrameCount;
    /// <summary>Whether the main thread sleeps until the next event.</summary>
    volatile bool isResting;

    /// <remarks>
    /// Pushes the wake-up event from a pool thread, because pushing it may block: while
    /// <see cref="RunFrameWhileResizing"/> runs, SDL blocks all other threads that push events. That frame may in turn
    /// be waiting for the caller of this method, which would be a deadlock.
    /// </remarks>
    protected override void WakeUp()
    {
        wakeUpSignal.Set();
        if (isResting) ThreadPool.UnsafeQueueUserWorkItem(static _ => PushWakeUp(), null);
    }

    void WaitForFrame()
    {
        idleFrameCount = hasNewFrame || !window.IsShown ? 0 : idleFrameCount + 1;
        CleanUpMemory();

        var frameSeconds = window.IsShown ? window.FrameSeconds(App.FrameRate) : HiddenFrameInterval;
        if (idleFrameCount > IdleFrameThreshold)
        {
            Rest(frameSeconds);
            return;
        }

        nextFrameAt = Math.Max(nextFrameAt + ToTicks(frameSeconds), Stopwatch.GetTimestamp());

        // If the display paces the frames, start early, because presenting the frame blocks for the remaining time.
        var isPacedByDisplay = hasNewFrame && window.UsesVSyncAt(App.FrameRate);
        var slack = isPacedByDisplay ? frameSeconds / 4 : 0.0005;
        var wakeUpAt = nextFrameAt - ToTicks(slack);

        // Handle all events with the next frame: a mouse sends many per frame, and waking up for each is expensive.
        if (idleFrameCount > 0) SleepUntilWorkIsPosted(wakeUpAt);
        else SleepUntil(wakeUpAt);
        if (ProcessEvents(milliseconds: 0)) idleFrameCount = 0;
    }

    /// <summary>Sleeps until an event arrives or the game has something to do.</summary>
    void Rest(double frameSeconds)
    {
        // Read MaxIdleSeconds only after setting isResting. Otherwise, work that another thread posts in between would
        // not end the sleep.
        isResting = true;
        var seconds = Math.Max(frameSeconds, MaxIdleSeconds);
        nextFrameAt = Math.Max(nextFrameAt + ToTicks(seconds), Stopwatch.GetTimestamp());

        var hadEvent = ProcessEvents(MillisecondsUntil(nextFrameAt));
        isResting = false;
        if (!hadEvent) return;

        idleFrameCount = 0;
        nextFrameAt = Stopwatch.GetTimestamp();
    }

    /// <summary>Processes events until the window is restored or a later launch needs it.</summary>
    void WaitWhilePaused(LinkPipe laterLaunches)
    {
        while (App.IsPaused && laterLaunches.IsEmpty && !IsQuitRequested)
        {
            var hadEvent = ProcessEvents(PausedPollMilliseconds);
            if (!hadEvent) ReleaseMemory();
        }
        lastStep = Stopwatch.GetTimestamp();   // the game does not notice how long it was paused
        idleFrameCount = 0;
    }

    /// <summary>Sleeps, but allows an earlier frame if another thread posts work for it.</summary>
    void SleepUntilWorkIsPosted(long timestamp)
    {
        var isPosted = wakeUpSignal.WaitOne(MillisecondsUntil(timestamp));
        if (!isPosted) return;

        nextFrameAt = Math.Min(nextFrameAt, lastStep + ToTicks(MinIdleFrameInterval));
        idleFrameCount--;   // the early frame does not count
        SleepUntil(nextFrameAt);
    }

    static void SleepUntil(long timestamp)
    {
        var timeLeft = Stopwatch.GetElapsedTime(Stopwatch.GetTimestamp(), timestamp);
        if (timeLeft > TimeSpan.Zero) SDL_DelayNS((ulong)timeLeft.TotalNanoseconds);
    }

    static int MillisecondsUntil(long timestamp)
    {
        var timeLeft = Stopwatch.GetElapsedTime(Stopwatch.GetTimestamp(), timestamp);
        return (int)Math.Ceiling(Math.Max(timeLeft.TotalMilliseconds, 0));
    }

    static long ToTicks(double seconds) => (long)(seconds * Stopwatch.Frequency);

    /// <summary>
    /// Collects garbage and returns memory to the system once the game has been idle for long enough.
    /// </summary>
    void CleanUpMemory()
    {
        // Do not clean up memory while the player holds a figure, because it may move again at any moment.
        if (idleFrameCount <= 1 || Pointer.Held) idleSince = Stopwatch.GetTimestamp();
        else if (Stopwatch.GetElapsedTime(idleSince) > memoryReleaseDelay) ReleaseMemory();
        else if (idleFrameCount >= IdleMemoryCleanup.IdleFramesBeforeCollect) memory.Collect();
    }

    void ReleaseMemory()
    {
        var isReleased = memory.ReleaseToSystem();
        if (isReleased) NativeHeap.ReleaseFreeMemory();
    }
}
