using System.Runtime.InteropServices;
using System.Text;
using SDL;
using static SDL.SDL3;

namespace Zorvane.Desktop;

/// <summary>
/// Prints the message of launches that never open a window. If the program was launched from the desktop, errors are
/// also shown in a dialog.
/// </summary>
static unsafe partial class StartupMessage
{
    const uint ParentProcess = uint.MaxValue;

    public static int Print(string text)
    {
        Write(text, Console.OpenStandardOutput);
        return 0;
    }

    public static int ReportError(string text, int code)
    {
        var isPrinted = Write(text, Console.OpenStandardError);
        if (!isPrinted || IsStartedFromDesktop) ShowDialog(text);
        return code;
    }

    static void ShowDialog(string text)
    {
        fixed (byte* title = "Zorvane\0"u8, message = Encoding.UTF8.GetBytes(text + '\0'))
        {
            SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, message, null);
        }
    }

    /// <summary>
    /// Whether the program was launched from a Linux or macOS desktop, where its output is not visible. Desktops set
    /// one of these variables for the programs that they launch.
    /// </summary>
    static bool IsStartedFromDesktop
    {
        get
        {
            if (!Console.IsErrorRedirected || OperatingSystem.IsWindows()) return false;

            var launchId = Environment.GetEnvironmentVariable("XDG_ACTIVATION_TOKEN")
                ?? Environment.GetEnvironmentVariable("DESKTOP_STARTUP_ID")
                ?? Environment.GetEnvironmentVariable("XPC_SERVICE_NAME");
            return launchId is { Length: > 1 };
        }
    }

    /// <summary>Prints the text. Returns false on Windows if there is no terminal.</summary>
    /// <remarks>
    /// A windowed program on Windows has to attach to the terminal of its parent process. This is only done here, right
    /// before the program exits, because a running game must not be closed along with the terminal. The stream is
    /// opened after attaching, because <see cref="Console"/> may have created its own stream while there was no
    /// terminal.
    /// </remarks>
    static bool Write(string text, Func<Stream> open)
    {
        var hasTerminal = !OperatingSystem.IsWindows() || AttachConsole(ParentProcess);
        using var stream = open();
        stream.Write(Encoding.UTF8.GetBytes(text + Environment.NewLine));
        return hasTerminal;
    }

    [LibraryImport("kernel32.dll")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(uint process);
}
