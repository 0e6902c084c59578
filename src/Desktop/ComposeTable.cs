using Zorvane.Engine;

namespace Zorvane.Desktop;

/// <summary>
/// Makes X11 cache its compose table (which keys together produce an accented letter). Without a cache folder, X11 parses a text file of
/// five thousand lines at each launch.
/// </summary>
static class ComposeTable
{
    /// <summary>Must be called while no other thread can be reading environment variables. The folder need not exist yet.</summary>
    public static void SetCacheFolder(string dataFolder)
    {
        if (OperatingSystem.IsLinux()) SystemVariables.Set("XCOMPOSECACHE", GetCacheFolder(Path.GetFullPath(dataFolder)));
    }

    /// <summary>Creates the cache folder, because X11 does not.</summary>
    public static void CreateCacheFolder()
    {
        if (OperatingSystem.IsLinux()) Log.Guard(static () => Directory.CreateDirectory(GetCacheFolder(Folders.Root)));
    }

    static string GetCacheFolder(string dataFolder) => Path.Combine(dataFolder, "Cache", "Compose");
}
