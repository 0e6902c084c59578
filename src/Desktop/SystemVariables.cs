using System.Runtime.InteropServices;

namespace Zorvane.Desktop;

/// <summary>Sets environment variables for native libraries, which do not see those set through .NET.</summary>
static partial class SystemVariables
{
    /// <summary>
    /// Sets a variable unless the player has set it. No other thread may be reading variables meanwhile. Child processes do not inherit it.
    /// </summary>
    public static void Set(string name, string value)
    {
        Environment.GetEnvironmentVariables();   // makes .NET copy the variables as they are now, and child processes inherit that copy
        try { _ = SetVariable(name, value, overwrite: 0); }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException) { }   // a different C library
    }

    [LibraryImport("libc.so.6", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrite);
}
