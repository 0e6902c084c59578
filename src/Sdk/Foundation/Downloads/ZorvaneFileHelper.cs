namespace Zorvane.Scripts.Managers;

/// <summary>Creates copies of downloaded files with a file name extension, which the originals lack.</summary>
public static class ZorvaneFileHelper
{
    /// <summary>
    /// Returns the path of a copy with this extension, or an empty string if the URL has not been downloaded.
    /// </summary>
    public static string GetFilePathWithExtension(string url, string extension)
    {
        var path = FileDownloader.Instance.LocalFilenameForUrl(url);
        if (!File.Exists(path)) return "";

        var copy = Path.ChangeExtension(path, extension);
        if (!File.Exists(copy))
        {
            using var file = File.OpenRead(path);
            SafeFile.Write(copy, file.CopyTo);
        }
        return copy;
    }
}
