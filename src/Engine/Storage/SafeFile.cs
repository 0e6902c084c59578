namespace Zorvane.Engine;

/// <summary>Writes files so that they are complete at any time, even after a power failure, and checks file names from outside.</summary>
public static class SafeFile
{
    const int RetryMilliseconds = 10;

    /// <summary>
    /// How long to wait for a file that another program has locked. Reading waits a quarter of this, because it blocks the game.
    /// </summary>
    public static TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(1);

    /// <summary>
    /// Replaces a file in one step, once <paramref name="write"/> has finished and the data is on disk. Until then the old file remains.
    /// </summary>
    public static void Write(string path, Action<Stream> write, bool ownerOnly = false)
    {
        var fresh = path + ".new";
        WriteWhole(fresh, write, ownerOnly);
        Replace(fresh, path);
    }

    /// <summary>Writes a file that nobody reads yet, and returns when its data is on disk. If this fails, the file is deleted.</summary>
    public static void WriteWhole(string path, Action<Stream> write, bool ownerOnly = false)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        Insist(() => File.Delete(path), Patience);   // an existing file would keep its permissions
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (ownerOnly && !OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        try
        {
            using var stream = new FileStream(path, options);
            write(stream);
            // Otherwise a power failure could leave an empty file under the new name.
            stream.Flush(flushToDisk: true);
        }
        catch
        {
            File.Delete(path);
            throw;
        }
    }

    /// <summary>
    /// Replaces a file with a complete new one, and returns when this is on disk. <paramref name="previous"/> is a path for the old file.
    /// </summary>
    public static void Replace(string fresh, string path, string? previous = null)
    {
        Insist(() =>
        {
            // Check this at each attempt, because a failed replacement may already have moved the old file away.
            if (previous is not null && File.Exists(path)) File.Replace(fresh, path, previous);
            else File.Move(fresh, path, overwrite: true);
        }, Patience);
        FolderNames.Flush(Path.GetDirectoryName(Path.GetFullPath(path))!);
    }

    /// <summary>Copies a complete file over another one, and returns when the data is on disk.</summary>
    public static void CopyOver(string whole, string path) => Insist(() =>
    {
        File.Copy(whole, path, overwrite: true);
        using var copy = new FileStream(path, FileMode.Open, FileAccess.Write);
        copy.Flush(flushToDisk: true);
    }, Patience);

    /// <summary>Returns the content of a file. Waits if another program, such as a virus scanner, has briefly locked it.</summary>
    public static byte[] Read(string path, bool patiently = true) => Reach(path, patiently, File.ReadAllBytes);

    /// <summary>Like <see cref="Read"/>, but returns a stream, because files from outside may be large.</summary>
    public static Stream Open(string path, bool patiently = true) => Reach(path, patiently, File.OpenRead);

    /// <summary>Whether the error says nothing about the content of a file, but only that it cannot be accessed now.</summary>
    public static bool IsOutOfReach(Exception e) => e is IOException or UnauthorizedAccessException;

    /// <summary>
    /// Returns the full path of <paramref name="name"/> in <paramref name="folder"/>. Fails if it is empty or leads elsewhere.
    /// </summary>
    public static bool TryInside(string folder, string name, out string path)
    {
        path = "";
        if (name.Length == 0 || name.Contains('\0') || Path.IsPathRooted(name) || name is [_, ':', ..]) return false;
        var inside = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)) + Path.DirectorySeparatorChar;
        var full = Path.GetFullPath(name, inside);
        if (full.Length == inside.Length || !full.StartsWith(inside, StringComparison.Ordinal)) return false;
        path = full;
        return true;
    }

    static T Reach<T>(string path, bool patiently, Func<string, T> read)
    {
        T? content = default;
        Insist(() => content = read(path), patiently ? Patience / 4 : TimeSpan.Zero);
        return content!;
    }

    static void Insist(Action access, TimeSpan patience)
    {
        var end = Environment.TickCount64 + patience.TotalMilliseconds;
        while (true)
            try
            {
                access();
                return;
            }
            catch (Exception e) when (IsHeld(e) && Environment.TickCount64 < end) { Thread.Sleep(RetryMilliseconds); }
    }

    /// <summary>Whether waiting may help. It does not if the file is missing or the disk is full.</summary>
    static bool IsHeld(Exception e)
    {
        const int linuxAndMacDiskFull = 28, windowsDiskFull = unchecked((int)0x80070070);
        return IsOutOfReach(e) && e is not (FileNotFoundException or DirectoryNotFoundException)
            && e.HResult != (OperatingSystem.IsWindows() ? windowsDiskFull : linuxAndMacDiskFull);
    }
}
