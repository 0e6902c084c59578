using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using Zorvane.Engine;
using Zorvane.Scripts;
using static SDL.SDL3;

namespace Zorvane.Desktop;

/// <summary>
/// Runs the game in a window: processes events, paces the frames and opens links from later launches.
/// </summary>
sealed unsafe class WindowHost : AppHost, IDisposable
{
    const int PausedPollMilliseconds = 1000;
    const int LastFrameMilliseconds = 16;

    /// <summary>Frames may run less often once <see cref="idleFrameCount"/> exceeds this number.</summary>
    const int IdleFrameThreshold = 30;
    /// <summary>The frame interval until the window is shown, in seconds.</summary>
    const double HiddenFrameInterval = 0.001;
    /// <summary>The minimum interval before a frame that runs early because of posted work, in seconds.</summary>
    const double MinIdleFrameInterval = 0.002;

    /// <summary>
    /// How long to wait for keyboard focus before opening a link anyway. Some desktops refuse to give the window focus.
    /// </summary>
    static readonly TimeSpan linkFocusTimeout = TimeSpan.FromSeconds(0.5);
    /// <summary>
    /// How long the game must be idle before memory is returned to the system. Does not apply while it is paused.
    /// </summary>
    static readonly TimeSpan memoryReleaseDelay = TimeSpan.FromSeconds(5);
    /// <summary>
    /// How long after startup to skip frames without content. This way, the window opens with the title and keeps
    /// showing it until the next screen appears.
    /// </summary>
    static readonly TimeSpan emptyFrameTimeout = TimeSpan.FromSeconds(3);

    /// <summary>The host if <see cref="RunFrameWhileResizing"/> may run a frame, otherwise null.</summary>
    static WindowHost? waiting;

    readonly GameWindow window;
    readonly WindowEvents events;
    readonly IdleMemoryCleanup memory = new();
    /// <summary>Signalled when another thread has posted work for the next frame.</summary>
    readonly AutoResetEvent wakeUpSignal = new(false);
    readonly long started = Stopwatch.GetTimestamp();

    SoundDevice? sound;
    long firstFrameMilliseconds;
    long lastStep = Stopwatch.GetTimestamp();
    long nextFrameAt;
    long linkArrivedAt;
    long idleSince;
    bool needsFullRedraw = true;
    bool hasNewFrame;
    /// <summary>The approximate number of unchanged frames since the last event or visible change.</summary>
    int idleFrameCount;
    volatile bool isResting;

    /// <param name="remembersPlacement">
    /// Whether to restore the window's last position, size and state, and to save them again.
    /// </param>
    /// <param name="loadTitle">Loads the first scene to show. Runs on another thread while the window opens.</param>
    /// <exception cref="NoWindowException" />
    public WindowHost(string launchLink, string launchNotification, bool remembersPlacement, Action loadTitle)
        : base(TimeProvider.System, launchLink)
    {
        OpenNotification(launchNotification);
        window = OpenWhileLoading(() => OpenWindow(remembersPlacement), loadTitle);
        window.UpdateSize();

        events = new(window);
        InputFeed.TextInputChanged += events.SetTextInput;
        SDL_AddEventWatch(&RunFrameWhileResizing, 0);

        Log.Guard(ShowScene);
        // Without a second attempt, the window could stay empty until the game is loaded.
        if (window.IsShown && needsFullRedraw) Log.Guard(ShowScene);
        SDL_PumpEvents();   // some systems display the frame only once events are processed
    }

    /// <summary>Runs until the window is closed or the game quits.</summary>
    /// <param name="links">Receives the links and notifications from later launches.</param>
    public void Run(LinkPipe links)
    {
        links.LinkReceived += PushWakeUp;
        Frame();   // lets the game start before it receives window events
        while (!IsQuitRequested)
        {
            WaitForFrame(links);
            DeliverLinks(links);
            Frame();
            if (sound is null && window.IsShown) FinishStart();
        }

        window.CapturePlacement();
        window.SavePlacement();
        Close();
    }

    public void Dispose()
    {
        sound?.Dispose();
        window.Dispose();
    }

    protected override void Draw()
    {
        var mayBeEmpty = Stopwatch.GetElapsedTime(started) >= emptyFrameTimeout;
        hasNewFrame = mayBeEmpty || Drawing.HasContent;
        if (!hasNewFrame) return;

        hasNewFrame = Drawing.Draw(window.Canvas, needsFullRedraw, window.PreservesContent);
        needsFullRedraw = false;
    }

    protected override void Present()
    {
        if (!hasNewFrame) return;

        var isComplete = window.Present();
        if (!isComplete) needsFullRedraw = true;
        if (firstFrameMilliseconds == 0) firstFrameMilliseconds = App.MillisecondsSinceProcessStart;
    }

    protected override double WaitForLastFrame()
    {
        Thread.Sleep(LastFrameMilliseconds);
        return Stopwatch.GetElapsedTime(lastStep).TotalSeconds;
    }

    protected override string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    protected override void SetWindowSize(int width, int height) => window.SetSize(width, height);

    protected override void ReleaseUnused() => window.ReleaseUnused();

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

    /// <summary>Wakes up the event loop. Thread-safe.</summary>
    static void PushWakeUp()
    {
        var wake = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_USER };
        SDL_PushEvent(&wake);
    }

    void Frame()
    {
        var now = Stopwatch.GetTimestamp();
        var elapsed = Stopwatch.GetElapsedTime(lastStep, now).TotalSeconds;
        lastStep = now;
        Step(elapsed);
    }

    /// <summary>
    /// Keeps the game running while the player resizes the window. During this time, Windows and macOS block the call
    /// that waits for events, but keep requesting redraws. Each of these requests runs a frame.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool RunFrameWhileResizing(nint data, SDL_Event* e)
    {
        const int duringResize = 1;
        var isRedrawRequest = (SDL_EventType)e->type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED;
        if (!isRedrawRequest || e->window.data1 != duringResize || waiting is not { } host) return true;

        waiting = null;
        host.needsFullRedraw = true;
        if (Log.Guard(host.window.UpdateSize)) host.Frame();
        waiting = host;
        return true;
    }

    static GameWindow OpenWindow(bool remembersPlacement)
    {
        // Try X11 first if there is no Wayland display, otherwise SDL would load the Wayland libraries for nothing. Do
        // this only on Linux, because other systems may have DISPLAY set but use neither driver.
        if (OperatingSystem.IsLinux() && !HasVariable("WAYLAND_DISPLAY") && HasVariable("DISPLAY"))
        {
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11,wayland"u8);
        }

        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
        {
            throw new NoWindowException($"No display available: {SDL_GetError()}. "
                + "Zorvane needs a desktop; on Linux, libX11 and libXext, or Wayland.");
        }
        return new("Zorvane", remembersPlacement);
    }

    static bool HasVariable(string name) => Environment.GetEnvironmentVariable(name) is not null;

    /// <summary>Sets up the sound and the icon, which can wait until the first frame is visible.</summary>
    void FinishStart()
    {
        Log.Info($"First frame shown after {firstFrameMilliseconds} ms.");
        sound = new();
        Sound.Output = sound;

        // Only Linux needs this. Other systems use the program's own icon, which contains all sizes.
        if (OperatingSystem.IsLinux()) window.SetIcon(Look.Tiles.Plain.Texture.ToPng());
    }

    void ReleaseMemory()
    {
        var isReleased = memory.ReleaseToSystem();
        if (isReleased) NativeHeap.ReleaseFreeMemory();
    }

    /// <summary>
    /// Sleeps until the next frame is due, and processes events. While the game is idle, the first event ends the
    /// sleep.
    /// </summary>
    void WaitForFrame(LinkPipe links)
    {
        idleFrameCount = hasNewFrame || !window.IsShown ? 0 : idleFrameCount + 1;
        CleanUpMemory();

        isResting = idleFrameCount > IdleFrameThreshold;
        // Read MaxIdleSeconds only after setting isResting. Otherwise, work that another thread posts in between would
        // not end the sleep.
        var maxDelay = isResting ? MaxIdleSeconds : 0;
        var seconds = window.IsShown ? Math.Max(window.FrameSeconds(App.FrameRate), maxDelay) : HiddenFrameInterval;
        var interval = (long)(seconds * Stopwatch.Frequency);
        nextFrameAt = Math.Max(nextFrameAt + interval, Stopwatch.GetTimestamp());

        // If the display paces the frames, start early, because presenting the frame blocks for the remaining time.
        var isPacedByDisplay = hasNewFrame && window.UsesVSyncAt(App.FrameRate);
        var slack = isPacedByDisplay ? interval / 4 : Stopwatch.Frequency / 2000;

        bool isDue;
        do
        {
            var hadEvent = SleepUntil(nextFrameAt - slack);
            if (App.IsPaused)
            {
                lastStep = Stopwatch.GetTimestamp();
                if (!hadEvent) ReleaseMemory();
            }
            else if (hadEvent && isResting)
            {
                nextFrameAt = Stopwatch.GetTimestamp();
            }
            if (hadEvent) idleFrameCount = 0;

            isDue = !App.IsPaused && Stopwatch.GetTimestamp() >= nextFrameAt - slack;
        }
        while (!isDue && links.IsEmpty && !IsQuitRequested);

        isResting = false;
    }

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

    /// <summary>
    /// Sleeps until a point in time and processes events. While the game is resting or paused, the first event ends the
    /// sleep.
    /// </summary>
    /// <returns>Whether any events were processed.</returns>
    bool SleepUntil(long timestamp)
    {
        if (App.IsPaused) return ProcessEvents(PausedPollMilliseconds);

        var ticksLeft = Math.Max(timestamp - Stopwatch.GetTimestamp(), 0);
        var timeLeft = TimeSpan.FromSeconds(ticksLeft / (double)Stopwatch.Frequency);
        var millisecondsLeft = (int)Math.Ceiling(timeLeft.TotalMilliseconds);
        if (isResting) return ProcessEvents(millisecondsLeft);

        if (idleFrameCount == 0)
        {
            // Handle all events with the next frame: a mouse sends many per frame, and waking up for each is expensive.
            SDL_DelayNS((ulong)timeLeft.TotalNanoseconds);
        }
        else if (wakeUpSignal.WaitOne(millisecondsLeft))
        {
            // While nothing moves, run the next frame early if another thread has posted work for it.
            var earliest = lastStep + (long)(MinIdleFrameInterval * Stopwatch.Frequency);
            nextFrameAt = Math.Min(nextFrameAt, earliest);
            idleFrameCount--;   // the early frame does not count
        }
        return ProcessEvents(milliseconds: 0);
    }

    /// <summary>Waits up to the given time for an event, then processes all that have arrived.</summary>
    /// <returns>Whether any events were processed.</returns>
    bool ProcessEvents(int milliseconds)
    {
        var changes = WindowChange.None;
        SDL_Event e;

        waiting = this;
        bool hadEvent = SDL_WaitEventTimeout(&e, milliseconds);
        bool hasEvent = hadEvent;
        while (hasEvent)
        {
            changes |= events.Handle(e);
            hasEvent = SDL_PollEvent(&e);
        }
        waiting = null;

        if (changes == WindowChange.None)
        {
            window.SavePlacementWhenSettled();
            return hadEvent;
        }

        var hasNewSize = changes.HasFlag(WindowChange.Size);
        if (hasNewSize) window.UpdateSize();
        if (changes.HasFlag(WindowChange.State)) SetState(window.HasFocus, window.IsMinimizedOrHidden);
        if (hasNewSize || changes.HasFlag(WindowChange.Picture)) needsFullRedraw = true;
        window.CapturePlacement();
        return true;
    }

    void DeliverLinks(LinkPipe links)
    {
        if (links.IsEmpty) return;

        // Do this before the window gets focus, because that is when the game checks for an opened notification and
        // cancels the scheduled ones.
        while (links.TryTakeNotification(out var notification)) OpenNotification(notification);

        if (linkArrivedAt == 0)
        {
            linkArrivedAt = Stopwatch.GetTimestamp();
            window.BringToFront();
        }

        var hasFocus = App.HasFocus && !App.IsPaused;
        if (!hasFocus && Stopwatch.GetElapsedTime(linkArrivedAt) < linkFocusTimeout) return;

        linkArrivedAt = 0;
        while (links.TryTake(out var link))
        {
            if (link != "") OpenLink(link);
        }
    }
}
