using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using Zorvane.Engine;
using Zorvane.Scripts;
using static SDL.SDL3;

namespace Zorvane.Desktop;

/// <summary>Runs the game in a window: processes events, presents frames and opens links from later launches.</summary>
sealed unsafe partial class WindowHost : AppHost, IDisposable
{
    const int LastFrameMilliseconds = 16;

    /// <summary>
    /// How long to wait for keyboard focus before opening a link anyway. Some desktops refuse to give the window focus.
    /// </summary>
    static readonly TimeSpan linkFocusTimeout = TimeSpan.FromSeconds(0.5);
    /// <summary>
    /// How long after startup to skip frames without content. This way, the window opens with the title and keeps
    /// showing it until the next screen appears.
    /// </summary>
    static readonly TimeSpan emptyFrameTimeout = TimeSpan.FromSeconds(3);

    /// <summary>The host if <see cref="RunFrameWhileResizing"/> may run a frame, otherwise null.</summary>
    static WindowHost? waiting;

    readonly GameWindow window;
    readonly WindowEvents events;
    readonly long started = Stopwatch.GetTimestamp();

    SoundDevice? sound;
    long firstFrameMilliseconds;
    long lastStep = Stopwatch.GetTimestamp();
    /// <summary>Since when a later launch has been waiting for the window to get focus; 0 if none is.</summary>
    long focusAwaitedSince;
    /// <summary>Whether the last frame has changed the picture.</summary>
    bool hasNewFrame;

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
        // The first frame may have to be redrawn, for example because the window has opened maximised. If not, this does
        // nothing.
        Log.Guard(ShowScene);
        SDL_PumpEvents();   // some systems display the frame only once events are processed
    }

    /// <summary>Runs until the window is closed or the game quits.</summary>
    /// <param name="laterLaunches">Receives the links and notifications from later launches.</param>
    public void Run(LinkPipe laterLaunches)
    {
        laterLaunches.LaunchReceived += PushWakeUp;
        Frame();   // lets the game start before it receives window events
        while (!IsQuitRequested)
        {
            WaitForFrame();
            if (App.IsPaused) WaitWhilePaused(laterLaunches);
            Handle(laterLaunches);
            Frame();
            if (sound is null && window.IsShown) FinishStart();
        }

        laterLaunches.Dispose();   // a launch from now on waits for this process to end and opens the game again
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

        hasNewFrame = Drawing.Draw(window.Canvas, window.PreservesContent);
    }

    protected override void Present()
    {
        if (!hasNewFrame) return;

        window.Present();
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

        if (changes.HasFlag(WindowChange.Size)) window.UpdateSize();
        if (changes.HasFlag(WindowChange.State)) SetState(window.HasFocus, window.IsMinimizedOrHidden);
        if (changes.HasFlag(WindowChange.Picture)) Drawing.RequestFullRedraw();
        window.CapturePlacement();
        return true;
    }

    /// <summary>
    /// Handles the oldest of the later launches: brings the window to the front and opens the link once it has focus.
    /// </summary>
    void Handle(LinkPipe laterLaunches)
    {
        if (!laterLaunches.TryPeek(out var launch)) return;

        if (focusAwaitedSince == 0)
        {
            focusAwaitedSince = Stopwatch.GetTimestamp();
            // Do this before the window gets focus, because that is when the game checks for an opened notification
            // and cancels the scheduled ones.
            if (launch.Notification != "") OpenNotification(launch.Notification);
            window.BringToFront();
        }

        var hasFocus = App.HasFocus && !App.IsPaused;
        if (!hasFocus && Stopwatch.GetElapsedTime(focusAwaitedSince) < linkFocusTimeout) return;

        focusAwaitedSince = 0;
        laterLaunches.RemoveFirst();
        if (launch.Link != "") OpenLink(launch.Link);
    }
}
