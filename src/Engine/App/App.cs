using System.Diagnostics;
using System.Reflection;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>Application-wide state and events, such as focus, pausing, links and shutdown.</summary>
public static class App
{
    const int DefaultFrameRate = 60;

    static AppHost? host;

    static App() => Statics.OnReset(static () =>
    {
        host = null;
        FocusChanged = null;
        PauseChanged = null;
        Quitting = null;
        MayClose = null;
        LinkOpened = null;
        NotificationOpened = null;
        OpenedNotification = "";
    });

    /// <summary>Whether the window has keyboard focus. True until the host reports otherwise.</summary>
    public static bool HasFocus { get; private set; } = true;

    /// <summary>
    /// Whether the game is paused because its window is minimised or hidden, or because it is shutting down.
    /// </summary>
    public static bool IsPaused { get; private set; }

    /// <summary>Whether the application is shutting down. Set just before <see cref="Quitting"/> is raised.</summary>
    public static bool IsQuitting { get; private set; }

    internal static bool IsQuitRequested { get; private set; }

    public static event Action<bool>? FocusChanged;
    public static event Action<bool>? PauseChanged;
    public static event Action? Quitting;

    /// <summary>
    /// Called when the player tries to close the window. Return false to keep it open, for example to ask for
    /// confirmation first.
    /// </summary>
    public static Func<bool>? MayClose { get; set; }

    /// <summary>
    /// The most recently opened link, including one that the program was launched with; empty if there is none.
    /// </summary>
    public static string LastLink { get; private set; } = "";

    /// <summary>Raised when a link is opened while the program is running.</summary>
    public static event Action<string>? LinkOpened;

    /// <summary>
    /// The ID or payload of the notification that the player opened most recently; empty if there is none.
    /// </summary>
    public static string OpenedNotification { get; private set; } = "";

    /// <summary>Raised when a notification is opened while the program is running.</summary>
    public static event Action<string>? NotificationOpened;

    /// <summary>The target number of frames per second. Setting it to 0 or less restores the default.</summary>
    public static int FrameRate
    {
        get;
        set => field = value > 0 ? value : DefaultFrameRate;
    } = DefaultFrameRate;

    public static string Version { get; } = typeof(App).Assembly.GetName().Version!.ToString(3);

    /// <summary>The build number, as a string.</summary>
    public static string Build => field ??=
        typeof(App).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().First(a => a.Key == "Build").Value!;

    public static string Identifier => "com.corvantis.zorvane";

    public static long MillisecondsSinceProcessStart => (long)(DateTime.UtcNow - ProcessStart).TotalMilliseconds;

    public static string Clipboard
    {
        get => Host.Clipboard;
        set => Host.Clipboard = value;
    }

    /// <summary>The start time of the process. Queried lazily, because the query would delay the launch.</summary>
    static DateTime ProcessStart
    {
        get
        {
            if (field == default) field = Process.GetCurrentProcess().StartTime.ToUniversalTime();
            return field;
        }
    }

    static AppHost Host => host ?? throw new InvalidOperationException("No application host is running");

    /// <summary>Requests a shutdown. The current frame is completed first.</summary>
    public static void Quit() => IsQuitRequested = true;

    /// <summary>
    /// Called when the player tries to close the window. Quits, unless <see cref="MayClose"/> returns false.
    /// </summary>
    /// <returns>Whether the application quits.</returns>
    public static bool TryClose()
    {
        var mayClose = true;
        Log.Guard(() => mayClose = MayClose?.Invoke() ?? true);
        if (mayClose) Quit();
        return mayClose;
    }

    /// <summary>Requests a new size for the window, in pixels. A full-screen window stays full screen.</summary>
    public static void SetWindowSize(int width, int height) => Host.SetWindowSize(width, height);

    /// <summary>Frees cached graphics data, which is recreated when needed.</summary>
    public static void ReleaseUnused()
    {
        host?.ReleaseUnused();
        Drawing.ReleaseInvisible();
        SKGraphics.PurgeAllCaches();
    }

    /// <summary>Tells the host that there is work for the next frame. Thread-safe.</summary>
    internal static void WakeUp() => host?.WakeUp();

    internal static void AttachHost(AppHost newHost, string launchLink)
    {
        host = newHost;
        LastLink = launchLink;
        HasFocus = true;
        IsPaused = false;
        IsQuitting = false;
        IsQuitRequested = false;
        FrameRate = DefaultFrameRate;
    }

    internal static void SetFocus(bool on)
    {
        if (HasFocus == on) return;

        HasFocus = on;
        if (on) TimeZoneInfo.ClearCachedData();   // the player may have changed time zones
        else InputFeed.FocusLost();

        FrameHooks.NotifyFocus(on);
        Log.GuardEach(FocusChanged, on);
        if (!on) Prefs.SaveSoon();
    }

    internal static void SetPaused(bool on)
    {
        if (IsPaused == on) return;

        IsPaused = on;
        Time.SetPaused(on);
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
