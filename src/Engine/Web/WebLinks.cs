using System.ComponentModel;
using System.Diagnostics;
using System.Web;

namespace Zorvane.Engine;

/// <summary>Opens links outside the game, in the browser or the mail program, and the settings of the system.</summary>
public static class WebLinks
{
    /// <summary>Where the system lists its programs. The desktops of Linux have no page that all of them know.</summary>
    static readonly Uri? systemSettings = OperatingSystem.IsWindows() ? new("ms-settings:appsfeatures")
        : OperatingSystem.IsMacOS() ? new("x-apple.systempreferences:")
        : null;

    static WebLinks() => Statics.OnReset(static () => Instead = null);

    /// <summary>Gets the links in place of the system.</summary>
    public static Func<Uri, bool>? Instead;

    /// <summary>False when this is no link to a web page or a mail address, or nothing could open it.</summary>
    public static bool Open(string url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var link) || link.Scheme is not ("http" or "https" or "mailto")) return false;
        return !(link.Scheme == "mailto" && AttachesFile(link)) && OpenOutside(link);
    }

    /// <summary>False when the system has no settings that a program can open.</summary>
    public static bool OpenSystemSettings() => systemSettings is not null && OpenOutside(systemSettings);

    /// <summary>Some mail programs put a file of this computer into the message when a link names it, and links come from servers.</summary>
    static bool AttachesFile(Uri link) => Array.Exists(
        HttpUtility.ParseQueryString(link.Query).AllKeys, static key => key?.StartsWith("attach", StringComparison.OrdinalIgnoreCase) == true);

    static bool OpenOutside(Uri link) => Instead?.Invoke(link) ?? OpenOutside(link.AbsoluteUri);

    /// <summary>The link is one argument of the opening program; no shell reads it.</summary>
    static bool OpenOutside(string link)
    {
        var start = OperatingSystem.IsWindows() ? new ProcessStartInfo(link) { UseShellExecute = true }
            : new ProcessStartInfo(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [link]);
        try
        {
            using var process = Process.Start(start);
            return true;
        }
        catch (Win32Exception e)
        {
            Log.Warning($"The system cannot open '{link}': {e.Message}");
            return false;
        }
    }
}
