using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using Zorvane.Engine;
using Zorvane.Scripts;
using static SDL.SDL3;

namespace Zorvane.Desktop;

/// <summary>Runs the game in a window: processes events, paces the frames and opens the links of later launches.</summary>
sealed unsafe class WindowHost : AppHost, IDisposable
{
    const int PausedTick = 1000, LastFrameWait = 16;
    /// <summary>The number of unchanged frames after which the program goes idle.</summary>
    const int StillFrames = 30;
    /// <summary>In seconds: the frame interval until the window is shown, and the shortest one while nothing moves.</summary>
    const double UnseenFrame = 0.001, StillFrame = 0.002;
    /// <summary>How long a link waits for the window to get the keyboard focus, which some desktops refuse.</summary>
    static readonly TimeSpan linkPatience = TimeSpan.FromSeconds(0.5);
    /// <summary>The time without changes after which memory is returned to the system: the player is thinking or away.</summary>
    static readonly TimeSpan longRest = TimeSpan.FromSeconds(5);
    /// <summary>
    /// How long after the start frames without content are skipped, so that the window opens with the title and keeps showing it.
    /// </summary>
    static readonly TimeSpan emptyPatience = TimeSpan.FromSeconds(3);

    /// <summary>The host while it is waiting for events, otherwise null.</summary>
    static WindowHost? waiting;

    readonly GameWindow window;
    readonly WindowEvents events;
    readonly MemoryAtRest memory = new();
    /// <summary>Set when something has arrived that the next frame should handle.</summary>
    readonly AutoResetEvent called = new(false);
    readonly long started = Stopwatch.GetTimestamp();
    SoundDevice? sound;
    long firstPictureAfter, lastStep = Stopwatch.GetTimestamp(), due, linkSince, stillSince;
    bool isPictureLost = true, isPictureNew;
    /// <summary>The number of frames since the last event or visible change.</summary>
    int stillFrames;
    volatile bool isResting;

    /// <param name="keepsPlace">Whether the window opens where it was last closed.</param>
    /// <param name="loadTitle">Loads what the window shows first. Runs on another thread while the window opens.</param>
    /// <exception cref="NoWindowException" />
    public WindowHost(string launchLink, string launchNotification, bool keepsPlace, Action loadTitle)
        : base(TimeProvider.System, launchLink)
    {
        OpenNotification(launchNotification);
        window = OpenWhileLoading(() => OpenWindow(keepsPlace), loadTitle);
        window.Fit();
        events = new(window);
        InputFeed.TextInputChanged += events.SetTextInput;
        SDL_AddEventWatch(&GoOnWhileResized, 0);
        Log.Guard(ShowScene);
        if (window.IsShown && isPictureLost) Log.Guard(ShowScene);   // otherwise the window would stay empty until the game is loaded
        SDL_PumpEvents();   // some systems display the frame only once events are processed
    }

    /// <summary>Runs until the window is closed or the game quits.</summary>
    /// <param name="links">The links and notifications of later launches.</param>
    public void Run(LinkPipe links)
    {
        links.Came += PushWakeUp;
        Frame();   // lets the game start before it receives window events
        while (!IsQuitRequested)
        {
            WaitForFrame(links);
            DeliverLinks(links);
            Frame();
            if (sound is null && window.IsShown) FinishStart();
        }
        window.NotePlace();
        window.SavePlace();
        Close();
    }

    public void Dispose()
    {
        sound?.Dispose();
        window.Dispose();
    }

    protected override void Draw()
    {
        isPictureNew = Stopwatch.GetElapsedTime(started) >= emptyPatience || Drawing.HasContent;
        if (!isPictureNew) return;
        isPictureNew = Drawing.Draw(window.Canvas, isPictureLost, window.KeepsPicture);
        isPictureLost = false;
    }

    protected override void Present()
    {
        if (!isPictureNew) return;
        isPictureLost |= !window.Present();
        if (firstPictureAfter == 0) firstPictureAfter = App.MillisecondsSinceProcessStart;
    }

    protected override double WaitForLastFrame()
    {
        Thread.Sleep(LastFrameWait);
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
    /// Uses another thread, because a frame of <see cref="GoOnWhileResized"/> locks the event queue and may be waiting for the caller.
    /// </remarks>
    protected override void WakeUp()
    {
        called.Set();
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
    /// Keeps the game running while the player resizes the window. Windows and macOS then block the call that waits for events, but keep
    /// requesting redraws, and each of these runs a frame.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool GoOnWhileResized(nint data, SDL_Event* e)
    {
        const int isResizing = 1;
        if (e->type != (uint)SDL_EventType.SDL_EVENT_WINDOW_EXPOSED || e->window.data1 != isResizing || waiting is not { } host)
            return true;
        waiting = null;
        host.isPictureLost = true;
        if (Log.Guard(host.window.Fit)) host.Frame();
        waiting = host;
        return true;
    }

    static GameWindow OpenWindow(bool keepsPlace)
    {
        // Otherwise SDL loads the Wayland libraries first, in vain. Other systems use neither driver, but may have DISPLAY set.
        if (OperatingSystem.IsLinux()
            && Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is null && Environment.GetEnvironmentVariable("DISPLAY") is not null)
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11,wayland"u8);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new NoWindowException(
                $"No display can be used: {SDL_GetError()}. It takes a desktop; on Linux libX11 and libXext, or Wayland.");
        return new("Zorvane", keepsPlace);
    }

    /// <summary>Does the slow parts of the startup that can wait until the first frame is visible.</summary>
    void FinishStart()
    {
        Log.Info($"The first picture came after {firstPictureAfter} ms.");
        Sound.Output = sound = new();
        // Other systems already show the program's own icon, in all its sizes.
        if (OperatingSystem.IsLinux()) window.SetIcon(Look.Tiles.Plain.Texture.ToPng());
    }

    void GiveMemoryBack()
    {
        if (memory.GiveBack()) DrawingMemory.GiveBack();
    }

    /// <summary>
    /// Sleeps until the next frame is due, and processes events in the meantime. When idle, the first event ends the sleep.
    /// </summary>
    void WaitForFrame(LinkPipe links)
    {
        stillFrames = isPictureNew || !window.IsShown ? 0 : stillFrames + 1;
        // A figure that is held still may move again at any moment.
        if (stillFrames <= 1 || Pointer.Held) stillSince = Stopwatch.GetTimestamp();
        else if (Stopwatch.GetElapsedTime(stillSince) > longRest) GiveMemoryBack();
        else if (stillFrames >= MemoryAtRest.StillFrames) memory.Collect();
        isResting = stillFrames > StillFrames;
        // Read Rest only after setting isResting, so that anything posted in between wakes up the program.
        var seconds = window.IsShown ? Math.Max(window.FrameSeconds(App.FrameRate), isResting ? Rest : 0) : UnseenFrame;
        var interval = (long)(seconds * Stopwatch.Frequency);
        due = Math.Max(due + interval, Stopwatch.GetTimestamp());
        // If the display paces the frames, start early, because presenting the frame waits for the rest of the time.
        var slack = isPictureNew && window.IsPacedByDisplay(App.FrameRate) ? interval / 4 : Stopwatch.Frequency / 2000;
        do
        {
            var left = TimeSpan.FromSeconds(Math.Max(due - slack - Stopwatch.GetTimestamp(), 0) / (double)Stopwatch.Frequency);
            if (!isResting && !App.IsPaused)
            {
                // Handle all events with the next frame: a mouse sends many per frame, and waking up for each is expensive.
                if (stillFrames == 0) SDL_DelayNS((ulong)left.TotalNanoseconds);
                // While nothing moves, the next frame runs early if something has arrived for it.
                else if (called.WaitOne((int)Math.Ceiling(left.TotalMilliseconds)))
                {
                    due = Math.Min(due, lastStep + (long)(StillFrame * Stopwatch.Frequency));
                    stillFrames--;   // this frame does not count as idle
                }
                left = TimeSpan.Zero;
            }
            var came = TakeEvents(App.IsPaused ? PausedTick : (int)Math.Ceiling(left.TotalMilliseconds));
            if (App.IsPaused)
            {
                lastStep = Stopwatch.GetTimestamp();
                if (!came) GiveMemoryBack();
            }
            else if (came && isResting) due = Stopwatch.GetTimestamp();
            if (came) stillFrames = 0;
        }
        while (!IsQuitRequested && links.IsEmpty && (App.IsPaused || Stopwatch.GetTimestamp() < due - slack));
        isResting = false;
    }

    /// <returns>Whether there was an event.</returns>
    bool TakeEvents(int milliseconds)
    {
        SDL_Event e;
        var changes = WindowChange.None;
        waiting = this;
        bool came = SDL_WaitEventTimeout(&e, milliseconds), more = came;
        for (; more; more = SDL_PollEvent(&e)) changes |= events.Take(e);
        waiting = null;
        if (changes == WindowChange.None)
        {
            window.SavePlaceAtRest();
            return came;
        }
        if (changes.HasFlag(WindowChange.Size)) window.Fit();
        if (changes.HasFlag(WindowChange.State)) SetState(window.HasFocus, window.IsAway);
        isPictureLost |= changes.HasFlag(WindowChange.Size) || changes.HasFlag(WindowChange.Picture);
        window.NotePlace();
        return true;
    }

    void DeliverLinks(LinkPipe links)
    {
        if (links.IsEmpty) return;
        // Before the window gets the focus, because the game then checks for an opened notification and cancels the scheduled ones.
        while (links.TryTakeNotification(out var notification)) OpenNotification(notification);
        if (linkSince == 0)
        {
            linkSince = Stopwatch.GetTimestamp();
            window.BringToFront();
        }
        if ((App.IsPaused || !App.HasFocus) && Stopwatch.GetElapsedTime(linkSince) < linkPatience) return;
        linkSince = 0;
        while (links.TryTake(out var link))
            if (link != "") OpenLink(link);
    }
}
