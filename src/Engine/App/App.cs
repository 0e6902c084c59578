using System.Diagnostics;
using System.Reflection;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>The running application: its focus and pause, links, window and shutdown.</summary>
public static class App
{
    const int DefaultFrameRate = 60;

    static AppHost? host;

    static App() => Statics.OnReset(static () =>
    {
        host = null;
        FocusChanged = PauseChanged = null;
        Quitting = null;
        MayClose = null;
        LinkOpened = NotificationOpened = null;
        OpenedNotification = "";
    });

    /// <summary>Whether the window has the keyboard focus.</summary>
    public static bool HasFocus { get; private set; } = true;
    /// <summary>Whether the window is minimised or hidden. No frames run in the meantime.</summary>
    public static bool IsPaused { get; private set; }
    /// <summary>
    /// Whether the application is shutting down: true from <see cref="Quitting"/> on, including while the scene is unloaded.
    /// </summary>
    public static bool IsQuitting { get; private set; }
    internal static bool IsQuitRequested { get; private set; }

    public static event Action<bool>? FocusChanged;
    public static event Action<bool>? PauseChanged;
    public static event Action? Quitting;

    /// <summary>
    /// Called when the player closes the window. Returning false keeps it open, for example to ask the player first and quit afterwards.
    /// </summary>
    public static Func<bool>? MayClose { get; set; }

    /// <summary>The link that the program was launched with or that was opened last; empty if there was none.</summary>
    public static string LastLink { get; private set; } = "";
    /// <summary>Raised when a link is opened while the program is running.</summary>
    public static event Action<string>? LinkOpened;

    /// <summary>The number or payload of the notification that the player opened last; empty if there was none.</summary>
    public static string OpenedNotification { get; private set; } = "";
    /// <summary>Raised when a notification is opened while the program is running.</summary>
    public static event Action<string>? NotificationOpened;

    /// <summary>The wanted frames per second. Setting 0 or less restores the default.</summary>
    public static int FrameRate { get; set => field = value > 0 ? value : DefaultFrameRate; } = DefaultFrameRate;

    public static string Version { get; } = typeof(App).Assembly.GetName().Version!.ToString(3);
    /// <summary>The build number as decimal text.</summary>
    public static string Build => field ??=
        typeof(App).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().First(a => a.Key == "Build").Value!;
    public static string Identifier => "com.corvantis.zorvane";
    public static long MillisecondsSinceProcessStart => (long)(DateTime.UtcNow - ProcessStart).TotalMilliseconds;

    public static string Clipboard
    {
        get => Host.Clipboard;
        set => Host.Clipboard = value;
    }

    /// <summary>Queried on first use, so that it does not delay the launch.</summary>
    static DateTime ProcessStart => field == default ? field = Process.GetCurrentProcess().StartTime.ToUniversalTime() : field;

    static AppHost Host => host ?? throw new InvalidOperationException("No application host is running");

    /// <summary>Requests the shutdown. The current frame is completed first.</summary>
    public static void Quit() => IsQuitRequested = true;

    /// <summary>
    /// Quits because the player closes the window, unless <see cref="MayClose"/> refuses. Returns false if the window stays open.
    /// </summary>
    public static bool TryClose()
    {
        var mayClose = true;
        Log.Guard(() => mayClose = MayClose?.Invoke() ?? true);
        if (mayClose) Quit();
        return mayClose;
    }

    /// <summary>Resizes the window, in pixels. A full-screen window stays full screen.</summary>
    public static void SetWindowSize(int width, int height) => Host.SetWindowSize(width, height);

    /// <summary>Frees the cached pixels of everything that is not currently visible.</summary>
    public static void ReleaseUnused()
    {
        host?.ReleaseUnused();
        Drawing.ReleaseInvisible();
        SKGraphics.PurgeAllCaches();
    }

    /// <summary>Ends the wait for the next frame. Thread-safe.</summary>
    internal static void WakeUp() => host?.WakeUp();

    internal static void AttachHost(AppHost newHost, string launchLink)
    {
        host = newHost;
        LastLink = launchLink;
        HasFocus = true;
        IsPaused = IsQuitting = IsQuitRequested = false;
        FrameRate = DefaultFrameRate;
    }

    internal static void SetFocus(bool on)
    {
        if (HasFocus == on) return;
        HasFocus = on;
        if (on) TimeZoneInfo.ClearCachedData();   // the player may have changed time zones
        if (!on) InputFeed.FocusLost();
        FrameHooks.NotifyFocus(on);
        Log.GuardEach(FocusChanged, on);
        if (!on) Prefs.SaveSoon();
    }

    internal static void SetPaused(bool on)
    {
        if (IsPaused == on) return;
        IsPaused = on;
        FrameHooks.NotifyPause(on);
        Log.GuardEach(PauseChanged, on);
        if (on) Prefs.Save();
    }

    internal static void OpenLink(string link)
    {
        LastLink = link;
        Log.GuardEach(LinkOpened, link);
    }

    internal static void OpenNotification(string notification)
    {
        OpenedNotification = notification;
        Log.GuardEach(NotificationOpened, notification);
    }

    internal static void RaiseQuitting()
    {
        IsQuitting = true;
        Log.GuardEach(Quitting);
    }
}
