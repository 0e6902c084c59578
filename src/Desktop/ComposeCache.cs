using Zorvane.Engine;

namespace Zorvane.Desktop;

/// <summary>
/// Makes X11 cache its compose table, which defines the key combinations for accented letters. Without a cache folder,
/// X11 parses a long text file at every launch, which delays the first picture by 19 ms.
/// </summary>
static class ComposeCache
{
    /// <summary>
    /// Sets the cache folder, which does not have to exist yet. Call this while no other thread can be reading
    /// environment variables.
    /// </summary>
    public static void SetCacheFolder(string dataFolder)
    {
        if (!OperatingSystem.IsLinux()) return;

        var cacheFolder = GetCacheFolder(Path.GetFullPath(dataFolder));
        SystemVariables.Set("XCOMPOSECACHE", cacheFolder);
    }

    /// <summary>Creates the cache folder, because X11 does not create it itself.</summary>
    public static void CreateCacheFolder()
    {
        if (!OperatingSystem.IsLinux()) return;

        Log.Guard(static () => Directory.CreateDirectory(GetCacheFolder(Folders.Root)));
    }

    static string GetCacheFolder(string dataFolder) => Path.Combine(dataFolder, "Cache", "Compose");
}
