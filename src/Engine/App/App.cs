using System.Diagnostics;
using System.Reflection;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>The running application: its focus and pause, its links, its window and its end.</summary>
public static class App
{
    const int UsualRate = 60;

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

    /// <summary>True while the window has the keyboard.</summary>
    public static bool HasFocus { get; private set; } = true;
    /// <summary>True while the window is minimised or hidden: no frame runs.</summary>
    public static bool IsPaused { get; private set; }
    /// <summary>True from <see cref="Quitting"/> on, so also while the scene is taken down.</summary>
    public static bool IsQuitting { get; private set; }
    internal static bool IsQuitRequested { get; private set; }

    public static event Action<bool>? FocusChanged;
    public static event Action<bool>? PauseChanged;
    public static event Action? Quitting;

    /// <summary>
    /// Asked when the player closes the window. False keeps it open, for a handler that first asks the player and then quits itself.
    /// </summary>
    public static Func<bool>? MayClose { get; set; }

    /// <summary>The link that the program was started with or has opened since, whichever came last; empty without any.</summary>
    public static string LastLink { get; private set; } = "";
    /// <summary>A link that was opened while the program runs.</summary>
    public static event Action<string>? LinkOpened;

    /// <summary>What names the notification that the player opened last, or an empty text.</summary>
    public static string OpenedNotification { get; private set; } = "";
    /// <summary>A notification was opened while the program runs.</summary>
    public static event Action<string>? NotificationOpened;

    /// <summary>Frames a second. 0 and less ask for the usual rate.</summary>
    public static int FrameRate { get; set => field = value > 0 ? value : UsualRate; } = UsualRate;

    public static string Version { get; } = typeof(App).Assembly.GetName().Version!.ToString(3);
    /// <summary>The number of this build, as decimal text.</summary>
    public static string Build => field ??=
        typeof(App).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().First(a => a.Key == "Build").Value!;
    public static string Identifier => "com.corvantis.zorvane";
    public static long MillisecondsSinceProcessStart => (long)(DateTime.UtcNow - ProcessStart).TotalMilliseconds;

    public static string Clipboard
    {
        get => Host.Clipboard;
        set => Host.Clipboard = value;
    }

    /// <summary>Asked for late: no start waits for it.</summary>
    static DateTime ProcessStart => field == default ? field = Process.GetCurrentProcess().StartTime.ToUniversalTime() : field;

    static AppHost Host => host ?? throw new InvalidOperationException("No host runs the application");

    /// <summary>Asks for the end: the caller's code and its frame go on, then the application closes.</summary>
    public static void Quit() => IsQuitRequested = true;

    /// <summary>
    /// Quits because the player closes the window, unless <see cref="MayClose"/> objects. False when the window stays open.
    /// </summary>
    public static bool TryClose()
    {
        var mayClose = true;
        Log.Guard(() => mayClose = MayClose?.Invoke() ?? true);
        if (mayClose) Quit();
        return mayClose;
    }

    /// <summary>Gives the window this many pixels; a full screen stays full.</summary>
    public static void SetWindowSize(int width, int height) => Host.SetWindowSize(width, height);

    /// <summary>Lets go of the pixels of all that is not in the picture.</summary>
    public static void ReleaseUnused()
    {
        host?.ReleaseUnused();
        Drawing.ReleaseUnseen();
        SKGraphics.PurgeAllCaches();
    }

    /// <summary>Ends the rest between two frames. Any thread may call it.</summary>
    internal static void WakeUp() => host?.WakeUp();

    internal static void Enter(AppHost newHost, string launchLink)
    {
        host = newHost;
        LastLink = launchLink;
        HasFocus = true;
        IsPaused = IsQuitting = IsQuitRequested = false;
        FrameRate = UsualRate;
    }

    internal static void SetFocus(bool on)
    {
        if (HasFocus == on) return;
        HasFocus = on;
        if (on) TimeZoneInfo.ClearCachedData();   // who comes back may have travelled
        if (!on) InputFeed.FocusLost();
        FrameHooks.TellFocus(on);
        Log.GuardEach(FocusChanged, on);
        if (!on) Prefs.SaveSoon();
    }

    internal static void SetPaused(bool on)
    {
        if (IsPaused == on) return;
        IsPaused = on;
        FrameHooks.TellPause(on);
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
