using System.Runtime.InteropServices;
using System.Runtime.Versioning;
using Microsoft.Win32.SafeHandles;

namespace Zorvane.Desktop;

/// <summary>The right to bring a window to the front, which Windows denies to programs in the background.</summary>
[SupportedOSPlatform("windows")]
static partial class ForegroundPermission
{
    /// <summary>Passes the right on to the process at the other end of the pipe.</summary>
    public static void GrantToServer(SafePipeHandle pipe)
    {
        if (GetNamedPipeServerProcessId(pipe, out var process)) AllowSetForegroundWindow(process);
    }

    [LibraryImport("kernel32.dll")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool GetNamedPipeServerProcessId(SafePipeHandle pipe, out uint process);

    [LibraryImport("user32.dll")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AllowSetForegroundWindow(uint process);
}
