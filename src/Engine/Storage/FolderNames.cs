using System.Runtime.InteropServices;

namespace Zorvane.Engine;

/// <summary>Brings the names in a folder to the disk. A file that was flushed may else have its old name after a power cut.</summary>
static partial class FolderNames
{
    /// <summary>Windows writes them with the file. Elsewhere the platform's classes open no folder.</summary>
    public static void Flush(string folder)
    {
        const int readOnly = 0;
        if (OperatingSystem.IsWindows() || Open(folder, readOnly) is not (>= 0 and var opened)) return;
        _ = Sync(opened);   // file systems that cannot do it have no need of it
        _ = Close(opened);
    }

    [LibraryImport("libc", EntryPoint = "open", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int Open(string path, int flags);

    [LibraryImport("libc", EntryPoint = "fsync")]
    private static partial int Sync(int file);

    [LibraryImport("libc", EntryPoint = "close")]
    private static partial int Close(int file);
}
