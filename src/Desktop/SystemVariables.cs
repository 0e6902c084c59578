using System.Runtime.InteropServices;

namespace Zorvane.Desktop;

/// <summary>
/// Sets environment variables for native libraries, which do not see the variables that are set through .NET.
/// </summary>
static partial class SystemVariables
{
    /// <summary>
    /// Sets a variable unless it is already set. Processes started through .NET do not inherit it. No other thread may
    /// be reading environment variables during this call.
    /// </summary>
    public static void Set(string name, string value)
    {
        // Makes .NET copy the current variables. The processes that it starts inherit this copy.
        Environment.GetEnvironmentVariables();

        try
        {
            _ = SetVariable(name, value, overwrite: 0);
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            // This system has another C library.
        }
    }

    [LibraryImport("libc.so.6", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrite);
}
