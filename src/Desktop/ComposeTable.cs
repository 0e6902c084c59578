using Zorvane.Engine;

namespace Zorvane.Desktop;

/// <summary>
/// Makes X11 cache its compose table (which keys together produce an accented letter). Without a cache folder, X11 parses a text file of
/// five thousand lines at each launch.
/// </summary>
static class ComposeTable
{
    /// <summary>Must be called while no other thread can be reading environment variables. The folder need not exist yet.</summary>
    public static void KeepBelow(string dataFolder)
    {
        if (OperatingSystem.IsLinux()) SystemVariables.Set("XCOMPOSECACHE", FolderBelow(Path.GetFullPath(dataFolder)));
    }

    /// <summary>Creates the cache folder, because X11 does not.</summary>
    public static void MakeFolder()
    {
        if (OperatingSystem.IsLinux()) Log.Guard(static () => Directory.CreateDirectory(FolderBelow(Folders.Root)));
    }

    static string FolderBelow(string dataFolder) => Path.Combine(dataFolder, "Cache", "Compose");
}
