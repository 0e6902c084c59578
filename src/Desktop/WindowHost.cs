using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using Zorvane.Engine;
using Zorvane.Scripts;
using static SDL.SDL3;

namespace Zorvane.Desktop;

/// <summary>Runs the game in a window: events, frames at an even pace, links from later starts.</summary>
sealed unsafe class WindowHost : AppHost, IDisposable
{
    const int PausedTick = 1000, LastFrameWait = 16;
    /// <summary>The program rests after so many frames in which nothing moved.</summary>
    const int StillFrames = 30;
    /// <summary>In seconds, between two frames before the window is there, and at least between two while nothing moves.</summary>
    const double UnseenFrame = 0.001, StillFrame = 0.002;
    /// <summary>A link waits this long for the window to get the keyboard, which some desktops refuse.</summary>
    static readonly TimeSpan linkPatience = TimeSpan.FromSeconds(0.5);
    /// <summary>By then the player thinks, or is away.</summary>
    static readonly TimeSpan longRest = TimeSpan.FromSeconds(5);
    /// <summary>The window comes with the first picture that shows anything, and keeps it while the game loads; but no longer than this.</summary>
    static readonly TimeSpan emptyPatience = TimeSpan.FromSeconds(3);

    /// <summary>The host while it takes events, and only then.</summary>
    static WindowHost? waiting;

    readonly GameWindow window;
    readonly WindowEvents events;
    readonly MemoryAtRest memory = new();
    /// <summary>Set when something came for the next frame.</summary>
    readonly AutoResetEvent called = new(false);
    readonly long started = Stopwatch.GetTimestamp();
    SoundDevice? sound;
    long firstPictureAfter, lastStep = Stopwatch.GetTimestamp(), due, linkSince, stillSince;
    bool isPictureLost = true, isPictureNew;
    /// <summary>Since the last event or new picture.</summary>
    int stillFrames;
    volatile bool isResting;

    /// <param name="keepsPlace">The window opens where it was closed.</param>
    /// <param name="loadTitle">Loads what the window shows at once, on another thread while it opens.</param>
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
        if (window.IsShown && isPictureLost) Log.Guard(ShowScene);   // else the window would stay empty until the game is loaded
        SDL_PumpEvents();   // some systems bring a picture to the display only then
    }

    /// <summary>Runs until the window is closed or the game quits.</summary>
    /// <param name="links">What later starts ask for.</param>
    public void Run(LinkPipe links)
    {
        links.Came += PushWakeUp;
        Frame();   // the game begins before it hears of its window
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
    /// Not on the caller's thread: a frame of <see cref="GoOnWhileResized"/> keeps all others out of the queue of events, and may wait for
    /// the caller.
    /// </remarks>
    protected override void WakeUp()
    {
        called.Set();
        if (isResting) ThreadPool.UnsafeQueueUserWorkItem(static _ => PushWakeUp(), null);
    }

    /// <summary>Any thread may call it.</summary>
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
    /// While the player drags the window's border, Windows and macOS hold the program inside the call that waits for events.
    /// They ask for pictures meanwhile, and the game goes on with each.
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
        // Else the libraries of Wayland come first, and in vain. Other systems have neither, but may have the variable.
        if (OperatingSystem.IsLinux()
            && Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is null && Environment.GetEnvironmentVariable("DISPLAY") is not null)
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11,wayland"u8);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new NoWindowException(
                $"No display can be used: {SDL_GetError()}. It takes a desktop; on Linux libX11 and libXext, or Wayland.");
        return new("Zorvane", keepsPlace);
    }

    /// <summary>What takes its time and can wait until the first picture is there.</summary>
    void FinishStart()
    {
        Log.Info($"The first picture came after {firstPictureAfter} ms.");
        Sound.Output = sound = new();
        // Elsewhere the program's own icon is there already, in all its sizes.
        if (OperatingSystem.IsLinux()) window.SetIcon(Look.Tiles.Plain.Texture.ToPng());
    }

    void GiveMemoryBack()
    {
        if (memory.GiveBack()) DrawingMemory.GiveBack();
    }

    /// <summary>Sleeps until the next frame is due, and takes the events meanwhile. At rest the first of them ends the sleep.</summary>
    void WaitForFrame(LinkPipe links)
    {
        stillFrames = isPictureNew || !window.IsShown ? 0 : stillFrames + 1;
        // A figure that is held still moves on at any moment.
        if (stillFrames <= 1 || Pointer.Held) stillSince = Stopwatch.GetTimestamp();
        else if (Stopwatch.GetElapsedTime(stillSince) > longRest) GiveMemoryBack();
        else if (stillFrames >= MemoryAtRest.StillFrames) memory.Collect();
        isResting = stillFrames > StillFrames;
        // Asked after the flag is set: what is posted in between wakes the program.
        var seconds = window.IsShown ? Math.Max(window.FrameSeconds(App.FrameRate), isResting ? Rest : 0) : UnseenFrame;
        var interval = (long)(seconds * Stopwatch.Frequency);
        due = Math.Max(due + interval, Stopwatch.GetTimestamp());
        // A picture that waits for the display may start early: showing it takes the rest of the time.
        var slack = isPictureNew && window.IsPacedByDisplay(App.FrameRate) ? interval / 4 : Stopwatch.Frequency / 2000;
        do
        {
            var left = TimeSpan.FromSeconds(Math.Max(due - slack - Stopwatch.GetTimestamp(), 0) / (double)Stopwatch.Frequency);
            if (!isResting && !App.IsPaused)
            {
                // All events wait for the frame that shows what they change: a mouse sends many for each, and to be woken by them is dear.
                if (stillFrames == 0) SDL_DelayNS((ulong)left.TotalNanoseconds);
                // While nothing moves, what came for the next frame need not wait for its time.
                else if (called.WaitOne((int)Math.Ceiling(left.TotalMilliseconds)))
                {
                    due = Math.Min(due, lastStep + (long)(StillFrame * Stopwatch.Frequency));
                    stillFrames--;   // it is no rest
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

    /// <returns>True when there was one.</returns>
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
        // Before the window gets the keyboard: the game then looks for it, and forgets what else was planned.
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
