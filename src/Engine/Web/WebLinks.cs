using System.ComponentModel;
using System.Diagnostics;
using System.Web;

namespace Zorvane.Engine;

/// <summary>Opens links in the browser or mail program, and the system settings.</summary>
public static class WebLinks
{
    /// <summary>
    /// The URL of the system's app settings or general settings. Null on Linux, which has no URL that works on all
    /// desktops.
    /// </summary>
    static readonly Uri? systemSettings = OperatingSystem.IsWindows() ? new("ms-settings:appsfeatures")
        : OperatingSystem.IsMacOS() ? new("x-apple.systempreferences:")
        : null;

    static WebLinks() => Statics.OnReset(static () => OverrideHandler = null);

    /// <summary>If set, opens URLs in place of the system.</summary>
    public static Func<Uri, bool>? OverrideHandler;

    /// <summary>
    /// Asks the system to open a link. Returns false if the link does not lead to a web page or email address, if it
    /// attaches a file, or if the request fails.
    /// </summary>
    public static bool Open(string url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var link)) return false;

        return link.Scheme switch
        {
            "http" or "https" => OpenOutside(link),
            "mailto" => !AttachesFile(link) && OpenOutside(link),
            _ => false,
        };
    }

    /// <summary>Opens the system settings. Returns false if this is not possible.</summary>
    public static bool OpenSystemSettings() => systemSettings is not null && OpenOutside(systemSettings);

    /// <summary>
    /// Whether a mail link attaches a file. Links may come from servers, and some mail programs would attach any local
    /// file that is named.
    /// </summary>
    static bool AttachesFile(Uri link) => Array.Exists(
        HttpUtility.ParseQueryString(link.Query).AllKeys,
        static key => key?.StartsWith("attach", StringComparison.OrdinalIgnoreCase) == true);

    static bool OpenOutside(Uri link) => OverrideHandler?.Invoke(link) ?? OpenWithSystem(link.AbsoluteUri);

    /// <summary>
    /// Opens a link with the system's default program. On Linux and macOS, the URL is passed as a single argument,
    /// without a shell.
    /// </summary>
    static bool OpenWithSystem(string link)
    {
        var start = OperatingSystem.IsWindows()
            ? new ProcessStartInfo(link) { UseShellExecute = true }
            : new ProcessStartInfo(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [link]);
        try
        {
            using var process = Process.Start(start);
            return true;
        }
        catch (Win32Exception e)
        {
            Log.Warning($"Failed to open '{link}': {e.Message}");
            return false;
        }
    }
}
