using System.Runtime.InteropServices;

namespace Zorvane.Desktop;

/// <summary>
/// Reduces the freed native memory that glibc keeps, by 15 MB after the window has been resized a few times. Has no
/// effect on systems with another C library.
/// </summary>
static partial class NativeHeap
{
    /// <summary>M_ARENA_MAX in glibc.</summary>
    const int ArenaMaxOption = -8;

    /// <summary>
    /// Limits glibc to two memory arenas. By default, threads have separate arenas, which grow but rarely shrink. This
    /// wastes memory when images are created on all cores.
    /// </summary>
    public static void LimitArenas() => TryCall(static () => SetOption(ArenaMaxOption, 2));

    /// <summary>
    /// Returns freed native memory to the system. Otherwise, glibc may keep it for later allocations.
    /// </summary>
    public static void ReleaseFreeMemory() => TryCall(static () => Trim(0));

    static void TryCall(Func<int> cLibrary)
    {
        if (!OperatingSystem.IsLinux()) return;

        try
        {
            _ = cLibrary();
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            // This system has another C library.
        }
    }

    [LibraryImport("libc.so.6", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);

    [LibraryImport("libc.so.6", EntryPoint = "malloc_trim")]
    private static partial int Trim(nuint kept);
}
