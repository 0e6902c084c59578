using System.Runtime.InteropServices;
using System.Text;
using SDL;
using static SDL.SDL3;

namespace Zorvane.Desktop;

/// <summary>What the program says instead of opening its window: in the terminal that it was started from, or else in a dialog.</summary>
static unsafe partial class Answer
{
    const uint ParentProcess = uint.MaxValue;

    public static int Say(string text)
    {
        Write(text, Console.OpenStandardOutput);
        return 0;
    }

    public static int Fail(string text, int code)
    {
        if (!Write(text, Console.OpenStandardError) || IsStartedFromDesktop) ShowDialog(text);
        return code;
    }

    static void ShowDialog(string text)
    {
        fixed (byte* title = "Zorvane\0"u8, message = Encoding.UTF8.GetBytes(text + '\0'))
            SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, message, null);
    }

    /// <summary>Nobody sees what a double-clicked program prints. Desktops leave it a note with which its window may open.</summary>
    static bool IsStartedFromDesktop => Console.IsErrorRedirected && !OperatingSystem.IsWindows()
        && (Environment.GetEnvironmentVariable("XDG_ACTIVATION_TOKEN") ?? Environment.GetEnvironmentVariable("DESKTOP_STARTUP_ID")
            ?? Environment.GetEnvironmentVariable("XPC_SERVICE_NAME")) is { Length: > 1 };

    /// <summary>False on Windows when there is no terminal.</summary>
    /// <remarks>
    /// On Windows a program with a window has to ask for it. It does so only here, where it ends at once: a game must not end with the
    /// terminal. The stream is opened afterwards, since the one of <see cref="Console"/> may have been made without a terminal.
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
