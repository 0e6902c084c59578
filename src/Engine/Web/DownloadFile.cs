namespace Zorvane.Engine;

/// <summary>
/// Temporary files for responses that are still arriving. Keeping responses in memory would be expensive, because
/// several large ones may arrive at once.
/// </summary>
static class DownloadFile
{
    /// <summary>Creates a temporary file next to a path. It is deleted when the stream is closed.</summary>
    public static FileStream CreateNextTo(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var file = new FileStream(
            path + ".arriving.new",
            FileMode.Create,
            FileAccess.ReadWrite,
            FileShare.None,
            bufferSize: 0,
            FileOptions.DeleteOnClose);

        // Windows deletes the file even if the program is killed. Other systems do not, but the file can already be
        // deleted now, because an open file needs no name.
        if (!OperatingSystem.IsWindows()) File.Delete(file.Name);
        return file;
    }
}
