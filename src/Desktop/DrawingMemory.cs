using System.Runtime.InteropServices;

namespace Zorvane.Desktop;

/// <summary>The memory of the libraries that draw and sound.</summary>
static partial class DrawingMemory
{
    /// <summary>By its number in the C library.</summary>
    const int MostPools = -8;

    /// <summary>
    /// Linux gives each thread a pool of its own, which grows and seldom shrinks: a waste where pictures are made on all processors.
    /// </summary>
    public static void ShareBetweenThreads()
    {
        if (!OperatingSystem.IsLinux()) return;
        try { _ = SetOption(MostPools, 2); }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException) { }   // another C library, without such pools
    }

    [LibraryImport("libc.so.6", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
