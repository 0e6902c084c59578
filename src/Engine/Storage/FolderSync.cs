using System.Runtime.InteropServices;

namespace Zorvane.Engine;

/// <summary>
/// Flushes the file names in a folder to disk. Otherwise a power failure could undo the renaming of a file.
/// </summary>
static partial class FolderSync
{
    /// <summary>
    /// Does nothing on Windows. Other systems need a native call, because .NET has no method for this.
    /// </summary>
    public static void Flush(string folder)
    {
        if (OperatingSystem.IsWindows()) return;

        const int readOnly = 0;
        var descriptor = Open(folder, readOnly);
        if (descriptor < 0) return;

        _ = Sync(descriptor);   // ignore errors, because some file systems do not support this
        _ = Close(descriptor);
    }

    [LibraryImport("libc", EntryPoint = "open", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int Open(string path, int flags);

    [LibraryImport("libc", EntryPoint = "fsync")]
    private static partial int Sync(int file);

    [LibraryImport("libc", EntryPoint = "close")]
    private static partial int Close(int file);
}
