namespace Zorvane.Engine;

/// <summary>Writes files that are whole at any moment, and keeps outside names inside their folder.</summary>
public static class SafeFile
{
    /// <summary>
    /// Replaces the file in one step once <paramref name="write"/> is done and the disk has the bytes; a failure leaves it as it was.
    /// </summary>
    public static void Write(string path, Action<Stream> write, bool ownerOnly = false)
    {
        var fresh = WriteBeside(path, write, ownerOnly, toDisk: true);
        File.Move(fresh, path, overwrite: true);
    }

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

    /// <summary>Writes the content to a temporary file in the same folder and returns its path.</summary>
    internal static string WriteBeside(string path, Action<Stream> write, bool ownerOnly, bool toDisk)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var fresh = path + ".new";
        File.Delete(fresh);   // a leftover would keep its own access rights
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (ownerOnly && !OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        try
        {
            using var stream = new FileStream(fresh, options);
            write(stream);
            stream.Flush(toDisk);
        }
        catch
        {
            File.Delete(fresh);
            throw;
        }
        return fresh;
    }
}
