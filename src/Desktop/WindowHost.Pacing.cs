using System.Diagnostics;
using Zorvane.Engine;
using static SDL.SDL3;

namespace Zorvane.Desktop;

/// <summary>
/// Waits between frames and processes events. While the picture changes, frames run at a steady rate. After some
/// unchanged frames, the game rests until an event arrives or it has something to do. While the window is minimised,
/// no frames run at all.
/// </summary>
partial class WindowHost
{
    const int PausedPollMilliseconds = 1000;

    /// <summary>The game rests once <see cref="idleFrameCount"/> exceeds this number.</summary>
    const int IdleFrameThreshold = 30;
    /// <summary>The frame interval until the window is shown, in seconds.</summary>
    const double HiddenFrameInterval = 0.001;
    /// <summary>The minimum interval before a frame that runs early because of posted work, in seconds.</summary>
    const double MinIdleFrameInterval = 0.002;
    /// <summary>How much earlier to wake up, in seconds, because sleeping may take a little longer.</summary>
    const double SleepMargin = 0.0005;

    /// <summary>
    /// How long the game must be idle before memory is returned to the system. Does not apply while it is paused.
    /// </summary>
    static readonly TimeSpan memoryReleaseDelay = TimeSpan.FromSeconds(5);

    readonly IdleMemoryCleanup memory = new();
    /// <summary>Signalled when another thread has posted work for the next frame.</summary>
    readonly AutoResetEvent wakeUpSignal = new(false);

    /// <summary>When the next frame is due, as a timestamp of <see cref="Stopwatch"/>.</summary>
    long nextFrameAt;
    long idleSince;
    /// <summary>The number of unchanged frames since the last event or visible change.</summary>
    int idleFrameCount;
    /// <summary>Whether the main thread is sleeping until an event arrives, see <see cref="Rest"/>.</summary>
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

    /// <summary>Sleeps until the next frame is due, then processes the events that have arrived.</summary>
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
        var headStart = isPacedByDisplay ? frameSeconds / 4 : SleepMargin;
        var wakeUpAt = nextFrameAt - ToTicks(headStart);

        // Do not wake up for events: a mouse sends many per frame, and waking up for each is expensive.
        if (idleFrameCount > 0) SleepUntilWorkIsPosted(wakeUpAt);
        else SleepUntil(wakeUpAt);
        if (ProcessEvents(milliseconds: 0)) idleFrameCount = 0;
    }

    /// <summary>Sleeps until an event arrives or the game has something to do, such as starting a tween.</summary>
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

    /// <summary>Processes events until the window is restored, the game quits or there is a later launch.</summary>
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

    /// <summary>Sleeps until the given time. If another thread posts work, the next frame runs early.</summary>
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
        // Do not clean up memory while the player holds a figure, because it may move again at any moment. The count is
        // 1 right after an event, because the last frame has already been counted.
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
