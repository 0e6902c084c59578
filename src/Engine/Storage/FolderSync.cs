using System.Runtime.InteropServices;

namespace Zorvane.Engine;

/// <summary>Flushes the file names in a folder to disk. Otherwise a flushed file could have its old name after a power failure.</summary>
static partial class FolderSync
{
    /// <summary>Not needed on Windows, which flushes the name with the file. Elsewhere .NET has no method for this.</summary>
    public static void Flush(string folder)
    {
        const int readOnly = 0;
        if (OperatingSystem.IsWindows() || Open(folder, readOnly) is not (>= 0 and var opened)) return;
        _ = Sync(opened);   // file systems that do not support it do not need it
        _ = Close(opened);
    }

    [LibraryImport("libc", EntryPoint = "open", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int Open(string path, int flags);

    [LibraryImport("libc", EntryPoint = "fsync")]
    private static partial int Sync(int file);

    [LibraryImport("libc", EntryPoint = "close")]
    private static partial int Close(int file);
}
