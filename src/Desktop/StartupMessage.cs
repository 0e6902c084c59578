using System.Runtime.InteropServices;
using System.Text;
using SDL;
using static SDL.SDL3;

namespace Zorvane.Desktop;

/// <summary>Prints a message instead of opening the window. Errors are shown in a dialog if there is no terminal to print to.</summary>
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
        if (!Write(text, Console.OpenStandardError) || IsStartedFromDesktop) ShowDialog(text);
        return code;
    }

    static void ShowDialog(string text)
    {
        fixed (byte* title = "Zorvane\0"u8, message = Encoding.UTF8.GetBytes(text + '\0'))
            SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, message, null);
    }

    /// <summary>Whether a desktop launched the program, so that nobody sees its output. Desktops pass an activation token along.</summary>
    static bool IsStartedFromDesktop => Console.IsErrorRedirected && !OperatingSystem.IsWindows()
        && (Environment.GetEnvironmentVariable("XDG_ACTIVATION_TOKEN") ?? Environment.GetEnvironmentVariable("DESKTOP_STARTUP_ID")
            ?? Environment.GetEnvironmentVariable("XPC_SERVICE_NAME")) is { Length: > 1 };

    /// <summary>Prints the text. Returns false on Windows if there is no terminal.</summary>
    /// <remarks>
    /// A windowed program on Windows has to attach to the terminal of its parent. This happens only here, right before the program exits,
    /// because a running game must not be closed along with the terminal. The stream is opened after attaching, because the one of
    /// <see cref="Console"/> may have been created without a terminal.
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
