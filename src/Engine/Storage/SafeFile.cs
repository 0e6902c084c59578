namespace Zorvane.Engine;

/// <summary>Writes files that are whole at any moment, also after a power cut, and keeps outside names inside their folder.</summary>
public static class SafeFile
{
    const int RetryMilliseconds = 10;

    /// <summary>How long a file that another program holds is waited for beside the frames; a quarter of it while the game waits.</summary>
    public static TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(1);

    /// <summary>
    /// Replaces the file in one step once <paramref name="write"/> is done and the disk has the bytes; a failure leaves it as it was.
    /// </summary>
    public static void Write(string path, Action<Stream> write, bool ownerOnly = false)
    {
        var fresh = path + ".new";
        WriteWhole(fresh, write, ownerOnly);
        Replace(fresh, path);
    }

    /// <summary>Writes a file that nobody reads yet, and returns when the disk has its bytes; a failure leaves none.</summary>
    public static void WriteWhole(string path, Action<Stream> write, bool ownerOnly = false)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        Insist(() => File.Delete(path), Patience);   // a leftover would keep its own access rights
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (ownerOnly && !OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        try
        {
            using var stream = new FileStream(path, options);
            write(stream);
            // Else a power cut may find the new name on the disk and nothing in the file.
            stream.Flush(flushToDisk: true);
        }
        catch
        {
            File.Delete(path);
            throw;
        }
    }

    /// <summary>
    /// Puts a whole file in the place of another one, which may be kept as <paramref name="previous"/>, and returns when the disk has it
    /// there.
    /// </summary>
    public static void Replace(string fresh, string path, string? previous = null)
    {
        Insist(() =>
        {
            // Asked at every attempt: a replacement that failed halfway has already moved the old file away.
            if (previous is not null && File.Exists(path)) File.Replace(fresh, path, previous);
            else File.Move(fresh, path, overwrite: true);
        }, Patience);
        FolderNames.Flush(Path.GetDirectoryName(Path.GetFullPath(path))!);
    }

    /// <summary>Copies a whole file over another one, and returns when the disk has its bytes.</summary>
    public static void CopyOver(string whole, string path) => Insist(() =>
    {
        File.Copy(whole, path, overwrite: true);
        using var copy = new FileStream(path, FileMode.Open, FileAccess.Write);
        copy.Flush(flushToDisk: true);
    }, Patience);

    /// <summary>The content of a file. One that another program holds for a moment, such as a virus scanner, is waited for.</summary>
    public static byte[] Read(string path, bool patiently = true) => Reach(path, patiently, File.ReadAllBytes);

    /// <summary>The same for those who read it piece by piece: what comes from outside may be large.</summary>
    public static Stream Open(string path, bool patiently = true) => Reach(path, patiently, File.OpenRead);

    /// <summary>True for what says nothing about a file itself, only that it cannot be reached now.</summary>
    public static bool IsOutOfReach(Exception e) => e is IOException or UnauthorizedAccessException;

    /// <summary>
    /// The full path of <paramref name="name"/> below <paramref name="folder"/>; false when it is empty or leads anywhere else.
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

    /// <summary>Whether waiting may help: it makes no file appear and no room on the disk.</summary>
    static bool IsHeld(Exception e)
    {
        const int linuxAndMacDiskFull = 28, windowsDiskFull = unchecked((int)0x80070070);
        return IsOutOfReach(e) && e is not (FileNotFoundException or DirectoryNotFoundException)
            && e.HResult != (OperatingSystem.IsWindows() ? windowsDiskFull : linuxAndMacDiskFull);
    }
}
