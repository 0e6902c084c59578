using System.Runtime.InteropServices;

namespace Zorvane.Desktop;

/// <summary>What the system's own libraries are told by variables of the process, which those of .NET do not reach.</summary>
static partial class SystemVariables
{
    /// <summary>
    /// Sets one that the player has not set. Call it while nobody else can be reading them. Programs that the game starts do not get it.
    /// </summary>
    public static void Set(string name, string value)
    {
        Environment.GetEnvironmentVariables();   // .NET keeps them as they are now, and hands those on
        try { _ = SetVariable(name, value, overwrite: 0); }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException) { }   // another C library
    }

    [LibraryImport("libc.so.6", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrite);
}
