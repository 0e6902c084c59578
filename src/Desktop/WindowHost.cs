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

    /// <param name="remembersPlacement">Whether to restore the window's last position, size and state, and to save them again.</param>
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
        if (window.IsShown && needsFullRedraw) Log.Guard(ShowScene);   // otherwise the window could stay empty until the game is loaded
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
        hasNewFrame = Stopwatch.GetElapsedTime(started) >= emptyFrameTimeout || Drawing.HasContent;
        if (!hasNewFrame) return;
        hasNewFrame = Drawing.Draw(window.Canvas, needsFullRedraw, window.PreservesContent);
        needsFullRedraw = false;
    }

    protected override void Present()
    {
        if (!hasNewFrame) return;
        needsFullRedraw |= !window.Present();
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
        const int isResizing = 1;
        if (e->type != (uint)SDL_EventType.SDL_EVENT_WINDOW_EXPOSED || e->window.data1 != isResizing || waiting is not { } host)
        {
            return true;
        }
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
        if (OperatingSystem.IsLinux()
            && Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is null && Environment.GetEnvironmentVariable("DISPLAY") is not null)
        {
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11,wayland"u8);
        }
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
        {
            throw new NoWindowException(
                $"No display available: {SDL_GetError()}. Zorvane needs a desktop; on Linux, libX11 and libXext, or Wayland.");
        }
        return new("Zorvane", remembersPlacement);
    }

    /// <summary>Sets up the sound and the icon, which can wait until the first frame is visible.</summary>
    void FinishStart()
    {
        Log.Info($"First frame shown after {firstFrameMilliseconds} ms.");
        Sound.Output = sound = new();
        // Only Linux needs this. Other systems use the program's own icon, which contains all sizes.
        if (OperatingSystem.IsLinux()) window.SetIcon(Look.Tiles.Plain.Texture.ToPng());
    }

    void ReleaseMemory()
    {
        if (memory.ReleaseToSystem()) NativeHeap.ReleaseFreeMemory();
    }

    /// <summary>
    /// Sleeps until the next frame is due, and processes events. While the game is idle, the first event ends the
    /// sleep.
    /// </summary>
    void WaitForFrame(LinkPipe links)
    {
        idleFrameCount = hasNewFrame || !window.IsShown ? 0 : idleFrameCount + 1;
        // Do not clean up memory while the player holds a figure, because it may move again at any moment.
        if (idleFrameCount <= 1 || Pointer.Held) idleSince = Stopwatch.GetTimestamp();
        else if (Stopwatch.GetElapsedTime(idleSince) > memoryReleaseDelay) ReleaseMemory();
        else if (idleFrameCount >= IdleMemoryCleanup.IdleFramesBeforeCollect) memory.Collect();
        isResting = idleFrameCount > IdleFrameThreshold;
        // Read MaxIdleSeconds only after setting isResting. Otherwise, work that another thread posts in between would
        // not end the sleep.
        var seconds = window.IsShown ? Math.Max(window.FrameSeconds(App.FrameRate), isResting ? MaxIdleSeconds : 0) : HiddenFrameInterval;
        var interval = (long)(seconds * Stopwatch.Frequency);
        nextFrameAt = Math.Max(nextFrameAt + interval, Stopwatch.GetTimestamp());
        // If the display paces the frames, start early, because presenting the frame blocks for the remaining time.
        var slack = hasNewFrame && window.UsesVSyncAt(App.FrameRate) ? interval / 4 : Stopwatch.Frequency / 2000;
        do
        {
            var left = TimeSpan.FromSeconds(Math.Max(nextFrameAt - slack - Stopwatch.GetTimestamp(), 0) / (double)Stopwatch.Frequency);
            if (!isResting && !App.IsPaused)
            {
                // Handle all events with the next frame: a mouse sends many per frame, and waking up for each is
                // expensive.
                if (idleFrameCount == 0) SDL_DelayNS((ulong)left.TotalNanoseconds);
                // While nothing moves, run the next frame early if another thread has posted work for it.
                else if (wakeUpSignal.WaitOne((int)Math.Ceiling(left.TotalMilliseconds)))
                {
                    nextFrameAt = Math.Min(nextFrameAt, lastStep + (long)(MinIdleFrameInterval * Stopwatch.Frequency));
                    idleFrameCount--;   // the early frame does not count
                }
                left = TimeSpan.Zero;
            }
            var hadEvent = ProcessEvents(App.IsPaused ? PausedPollMilliseconds : (int)Math.Ceiling(left.TotalMilliseconds));
            if (App.IsPaused)
            {
                lastStep = Stopwatch.GetTimestamp();
                if (!hadEvent) ReleaseMemory();
            }
            else if (hadEvent && isResting) nextFrameAt = Stopwatch.GetTimestamp();
            if (hadEvent) idleFrameCount = 0;
        }
        while (!IsQuitRequested && links.IsEmpty && (App.IsPaused || Stopwatch.GetTimestamp() < nextFrameAt - slack));
        isResting = false;
    }

    /// <returns>Whether any events were processed.</returns>
    bool ProcessEvents(int milliseconds)
    {
        SDL_Event e;
        var changes = WindowChange.None;
        waiting = this;
        bool hadEvent = SDL_WaitEventTimeout(&e, milliseconds);
        bool more = hadEvent;
        for (; more; more = SDL_PollEvent(&e)) changes |= events.Handle(e);
        waiting = null;
        if (changes == WindowChange.None)
        {
            window.SavePlacementWhenSettled();
            return hadEvent;
        }
        if (changes.HasFlag(WindowChange.Size)) window.UpdateSize();
        if (changes.HasFlag(WindowChange.State)) SetState(window.HasFocus, window.IsMinimizedOrHidden);
        needsFullRedraw |= changes.HasFlag(WindowChange.Size) || changes.HasFlag(WindowChange.Picture);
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
        if ((App.IsPaused || !App.HasFocus) && Stopwatch.GetElapsedTime(linkArrivedAt) < linkFocusTimeout) return;
        linkArrivedAt = 0;
        while (links.TryTake(out var link))
        {
            if (link != "") OpenLink(link);
        }
    }
}
