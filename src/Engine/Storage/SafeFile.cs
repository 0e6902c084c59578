namespace Zorvane.Engine;

/// <summary>Reads files, validates their names, and replaces them atomically.</summary>
public static class SafeFile
{
    const int RetryMilliseconds = 10;

    /// <summary>
    /// How long to wait for a file that another program has locked. Reading only waits a quarter of this time, because
    /// it often blocks the game.
    /// </summary>
    public static TimeSpan LockTimeout { get; set; } = TimeSpan.FromSeconds(1);

    /// <summary>
    /// Replaces a file atomically, after <paramref name="write"/> has finished and the data is on disk. Until then the
    /// old file remains.
    /// </summary>
    public static void Write(string path, Action<Stream> write, bool ownerOnly = false)
    {
        var newFile = path + ".new";
        WriteNewFile(newFile, write, ownerOnly);
        Replace(newFile, path);
    }

    /// <summary>
    /// Writes a file that is not in use yet, and returns once the data is on disk. Deletes the file if writing fails.
    /// </summary>
    public static void WriteNewFile(string path, Action<Stream> write, bool ownerOnly = false)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        RetryWhileLocked(() => File.Delete(path), LockTimeout);   // an existing file would keep its permissions

        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (ownerOnly && !OperatingSystem.IsWindows())
        {
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        }

        try
        {
            using var stream = new FileStream(path, options);
            write(stream);
            // Otherwise a power failure after the file has been renamed could leave it empty.
            stream.Flush(flushToDisk: true);
        }
        catch
        {
            File.Delete(path);
            throw;
        }
    }

    /// <summary>
    /// Replaces a file with a complete new one, and flushes the change to disk where the system allows it.
    /// </summary>
    /// <param name="previous">Where to keep the old file, or null to delete it.</param>
    public static void Replace(string newFile, string path, string? previous = null)
    {
        RetryWhileLocked(() =>
        {
            // Check this on every attempt, because a failed replacement may already have moved the old file away.
            if (previous is not null && File.Exists(path)) File.Replace(newFile, path, previous);
            else File.Move(newFile, path, overwrite: true);
        }, LockTimeout);
        FolderSync.Flush(Path.GetDirectoryName(Path.GetFullPath(path))!);
    }

    /// <summary>
    /// Overwrites a file with a copy of another one, not atomically, and returns once the data is on disk.
    /// </summary>
    public static void CopyOver(string source, string path) => RetryWhileLocked(() =>
    {
        File.Copy(source, path, overwrite: true);
        using var copy = new FileStream(path, FileMode.Open, FileAccess.Write);
        copy.Flush(flushToDisk: true);
    }, LockTimeout);

    /// <summary>
    /// Returns the content of a file. Waits if another program, such as a virus scanner, has briefly locked it.
    /// </summary>
    public static byte[] Read(string path, bool waitIfLocked = true) =>
        ReadWithRetries(path, waitIfLocked, File.ReadAllBytes);

    /// <summary>Like <see cref="Read"/>, but returns a stream. Suitable for large files.</summary>
    public static Stream Open(string path, bool waitIfLocked = true) =>
        ReadWithRetries(path, waitIfLocked, File.OpenRead);

    /// <summary>Whether the error means that a file could not be read or written.</summary>
    public static bool IsAccessError(Exception e) => e is IOException or UnauthorizedAccessException;

    /// <summary>
    /// Gets the full path of <paramref name="name"/> in <paramref name="folder"/>. Returns false if the name is invalid
    /// or leads out of the folder.
    /// </summary>
    public static bool TryResolve(string folder, string name, out string path)
    {
        path = "";
        if (name.Length == 0 || name.Contains('\0')) return false;

        var hasDrive = name is [_, ':', ..];
        if (hasDrive || Path.IsPathRooted(name)) return false;

        var root = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)) + Path.DirectorySeparatorChar;
        var fullPath = Path.GetFullPath(name, root);
        var isInside = fullPath.StartsWith(root, StringComparison.Ordinal) && fullPath.Length > root.Length;
        if (!isInside) return false;

        path = fullPath;
        return true;
    }

    static T ReadWithRetries<T>(string path, bool waitIfLocked, Func<string, T> read)
    {
        T? content = default;
        var timeout = waitIfLocked ? LockTimeout / 4 : TimeSpan.Zero;
        RetryWhileLocked(() => content = read(path), timeout);
        return content!;
    }

    static void RetryWhileLocked(Action access, TimeSpan timeout)
    {
        var end = Environment.TickCount64 + timeout.TotalMilliseconds;
        while (true)
        {
            try
            {
                access();
                return;
            }
            catch (Exception e) when (MayBeTemporary(e) && Environment.TickCount64 < end)
            {
                Thread.Sleep(RetryMilliseconds);
            }
        }
    }

    /// <summary>
    /// Whether the error may be temporary, so that retrying makes sense. A missing file and a full disk are not
    /// temporary.
    /// </summary>
    static bool MayBeTemporary(Exception e)
    {
        const int linuxAndMacDiskFull = 28;
        const int windowsDiskFull = unchecked((int)0x80070070);

        if (!IsAccessError(e) || e is FileNotFoundException or DirectoryNotFoundException) return false;

        var diskFull = OperatingSystem.IsWindows() ? windowsDiskFull : linuxAndMacDiskFull;
        return e.HResult != diskFull;
    }
}
