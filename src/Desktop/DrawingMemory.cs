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
    public static void ShareBetweenThreads() => Ask(static () => SetOption(MostPools, 2));

    /// <summary>Linux keeps for later what the libraries have freed.</summary>
    public static void GiveBack() => Ask(static () => Trim(0));

    static void Ask(Func<int> cLibrary)
    {
        if (!OperatingSystem.IsLinux()) return;
        try { _ = cLibrary(); }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException) { }   // another one, without such pools
    }

    [LibraryImport("libc.so.6", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);

    [LibraryImport("libc.so.6", EntryPoint = "malloc_trim")]
    private static partial int Trim(nuint kept);
}
