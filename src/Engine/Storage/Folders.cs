namespace Zorvane.Engine;

/// <summary>The folders of the program's data: one root, held by one process at a time.</summary>
public static class Folders
{
    static FileStream? lockFile;
    static string? root;

    static Folders() => Statics.OnReset(Close);

    /// <summary>Holds everything that stays on this computer; preferences and credentials lie directly in it.</summary>
    public static string Root => root ?? throw new InvalidOperationException("No data folder is open, call Folders.TryOpen first");

    /// <summary>Documents of the player: everything in it may be wiped, replaced or packed as a whole.</summary>
    public static string Files => Path.Combine(Root, "Files");

    /// <summary>Downloads and other files that can be made again.</summary>
    public static string Cache => Path.Combine(Root, "Cache");

    /// <summary>Read-only files that came with the program and lie beside it.</summary>
    public static string Shipped { get; } = Path.Combine(AppContext.BaseDirectory, "Shipped");

    /// <summary>Creates the folders and holds them until <see cref="Close"/>; false when another process holds them.</summary>
    public static bool TryOpen(string root)
    {
        if (lockFile is not null) throw new InvalidOperationException($"The data folder '{Folders.root}' is still open");
        root = Path.GetFullPath(root);
        // One that exists may be anybody's, such as a home folder: it stays as open as it is.
        if (!Directory.Exists(root)) CreatePrivate(root);
        try
        {
            // The system frees the lock when the process ends, however it ends; the file itself may stay.
            lockFile = new FileStream(Path.Combine(root, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException e) when (IsHeldByAnother(e))
        {
            return false;
        }
        Folders.root = root;
        CreatePrivate(Files);
        CreatePrivate(Cache);
        return true;
    }

    /// <summary>Writes what is not on disk yet and gives the folders back.</summary>
    public static void Close()
    {
        if (lockFile is null) return;
        Prefs.Save();
        DiskQueue.Close();   // its last try may bring documents to the disk for which the preferences wait
        Prefs.Close();
        lockFile.Dispose();
        lockFile = null;
        root = null;
    }

    /// <summary>What the player does is nobody else's business on this computer. Earlier versions left these folders open.</summary>
    static void CreatePrivate(string folder)
    {
        const UnixFileMode owner = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;
        if (OperatingSystem.IsWindows())
        {
            Directory.CreateDirectory(folder);
            return;
        }
        Directory.CreateDirectory(folder, owner);
        if (File.GetUnixFileMode(folder) == owner) return;
        try { File.SetUnixFileMode(folder, owner); }
        catch (UnauthorizedAccessException e) { Log.Warning($"Others may read {folder}, which belongs to somebody else: {e.Message}"); }
    }

    static bool IsHeldByAnother(IOException e)
    {
        const int windowsSharingViolation = unchecked((int)0x80070020), linuxWouldBlock = 11, macWouldBlock = 35;
        return e.HResult == (OperatingSystem.IsWindows() ? windowsSharingViolation
            : OperatingSystem.IsMacOS() ? macWouldBlock
            : linuxWouldBlock);
    }
}
