// Declarations only: each type moves to a file of its own when its body is written.
#pragma warning disable CS0067, CS0649, CS0169, CS9113, CA1822
using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Gives callers signatures to compile against for application state, window control and device
/// details. Property accessors and methods throw NotImplementedException, so a call compiles but
/// fails once it runs. The only state is the handler lists of the events. The enum works as it
/// stands, and its default value is None, which is 0.
/// </summary>
public enum Network { None, Carrier, Local }
public static class App
{
    public static bool HasFocus => throw new NotImplementedException(); public static bool IsPaused => throw new NotImplementedException(); public static bool IsQuitting => throw new NotImplementedException(); public static void Quit() => throw new NotImplementedException();
    /// <summary>
    /// Adding or removing a handler does not throw, because the compiler generates these accessors.
    /// An event without handlers is null, so raising it needs a null check.
    /// </summary>
    public static event Action<bool>? FocusChanged; public static event Action<bool>? PauseChanged; public static event Action? Quitting;
    public static string LaunchLink => throw new NotImplementedException(); public static event Action<string>? LinkOpened; public static void ReleaseUnused() => throw new NotImplementedException();
    public static int FrameRate { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public static void SetWindowSize(int width, int height) => throw new NotImplementedException(); public static string Clipboard { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    /// <summary>
    /// Not async, so the exception reaches the caller directly instead of through a faulted task.
    /// </summary>
    public static Task<bool> Ask(string title, string text, string yes, string? no = null) => throw new NotImplementedException();
    public static string Version => throw new NotImplementedException(); public static string Build => throw new NotImplementedException(); public static string Identifier => throw new NotImplementedException(); public static long MillisecondsSinceProcessStart => throw new NotImplementedException();
}
public static class Device
{
    public static string Id => throw new NotImplementedException(); public static string Model => throw new NotImplementedException(); public static string OsText => throw new NotImplementedException(); public static string? Installer => throw new NotImplementedException();
    /// <summary>
    /// The property may share its type's name: Network.Local still resolves to the enum inside this
    /// class.
    /// </summary>
    public static System.Globalization.CultureInfo Culture => throw new NotImplementedException(); public static bool IsMac => throw new NotImplementedException(); public static Network Network { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    /// <summary>
    /// Total and Free are both long, so swapping them would still compile.
    /// </summary>
    public static (long Total, long Free, bool Low) Memory => throw new NotImplementedException();
}
