using Zorvane.Engine;

namespace Zorvane.Desktop;

/// <summary>
/// Which keys make an accented letter together. X11 reads that anew at each start, from a text of five thousand lines, unless it is given a
/// folder for what it has read.
/// </summary>
static class ComposeTable
{
    /// <summary>Call it while nobody else can be reading the system's variables. The folder need not be there yet.</summary>
    public static void KeepBelow(string dataFolder)
    {
        if (OperatingSystem.IsLinux()) SystemVariables.Set("XCOMPOSECACHE", FolderBelow(Path.GetFullPath(dataFolder)));
    }

    /// <summary>X11 makes none by itself.</summary>
    public static void MakeFolder()
    {
        if (OperatingSystem.IsLinux()) Log.Guard(static () => Directory.CreateDirectory(FolderBelow(Folders.Root)));
    }

    static string FolderBelow(string dataFolder) => Path.Combine(dataFolder, "Cache", "Compose");
}
