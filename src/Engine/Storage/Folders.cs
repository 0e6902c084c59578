namespace Zorvane.Engine;

/// <summary>
/// The program's folders. All except the shipped one share a root folder, which only one process can use at a time.
/// </summary>
public static class Folders
{
    static FileStream? lockFile;
    static string? root;

    static Folders() => Statics.OnReset(Close);

    /// <summary>The root folder. Preferences and credentials are stored directly in it.</summary>
    public static string Root =>
        root ?? throw new InvalidOperationException("No data folder is open, call Folders.TryOpen first");

    /// <summary>
    /// The folder for the player's documents and some downloads. Debug tools may delete, replace or archive them.
    /// </summary>
    public static string Files => Path.Combine(Root, "Files");

    /// <summary>The folder for files that the game can do without, such as cached bundles.</summary>
    public static string Cache => Path.Combine(Root, "Cache");

    /// <summary>The folder for read-only files that are shipped with the program.</summary>
    public static string Shipped { get; } = Path.Combine(AppContext.BaseDirectory, "Shipped");

    /// <summary>
    /// Creates the folders and locks them until <see cref="Close"/>. Returns false if another process has locked them.
    /// </summary>
    public static bool TryOpen(string root)
    {
        if (lockFile is not null)
        {
            throw new InvalidOperationException($"The data folder '{Folders.root}' is still open");
        }

        root = Path.GetFullPath(root);
        // An existing folder may be anything, even the user's home folder, so leave its permissions alone.
        if (!Directory.Exists(root)) CreatePrivate(root);
        try
        {
            // The system releases the lock when the process ends, even after a crash. The file itself remains.
            var lockPath = Path.Combine(root, "lock");
            lockFile = new FileStream(lockPath, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException e) when (IsLockedByAnotherProcess(e))
        {
            return false;
        }

        Folders.root = root;
        CreatePrivate(Files);
        CreatePrivate(Cache);
        return true;
    }

    /// <summary>Writes the preferences and all queued files to disk if possible, and releases the folders.</summary>
    public static void Close()
    {
        if (lockFile is null) return;

        Prefs.Save();
        DiskQueue.Close();
        Prefs.Close();

        lockFile.Dispose();
        lockFile = null;
        root = null;
    }

    /// <summary>
    /// Creates a folder that only the current user can access, or restricts access to an existing one. On Windows,
    /// creates a normal folder.
    /// </summary>
    static void CreatePrivate(string folder)
    {
        if (OperatingSystem.IsWindows())
        {
            Directory.CreateDirectory(folder);
            return;
        }

        const UnixFileMode ownerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;
        Directory.CreateDirectory(folder, ownerOnly);
        if (File.GetUnixFileMode(folder) == ownerOnly) return;

        try { File.SetUnixFileMode(folder, ownerOnly); }
        catch (UnauthorizedAccessException e)
        {
            Log.Warning($"Failed to make {folder} private because another user owns it: {e.Message}");
        }
    }

    static bool IsLockedByAnotherProcess(IOException e)
    {
        const int windowsSharingViolation = unchecked((int)0x80070020);
        const int linuxWouldBlock = 11;
        const int macWouldBlock = 35;

        if (OperatingSystem.IsWindows()) return e.HResult == windowsSharingViolation;
        return e.HResult == (OperatingSystem.IsMacOS() ? macWouldBlock : linuxWouldBlock);
    }
}
