namespace Zorvane.Scripts.Managers;

/// <summary>Names downloaded files for readers that go by the extension.</summary>
public static class ZorvaneFileHelper
{
    /// <summary>A copy of the address's file with this extension; empty when it is not downloaded.</summary>
    public static string GetFilePathWithExtension(string url, string extension)
    {
        var path = FileDownloader.Instance.LocalFilenameForUrl(url);
        if (!File.Exists(path)) return "";
        var named = Path.ChangeExtension(path, extension);
        if (!File.Exists(named))
        {
            using var file = File.OpenRead(path);
            SafeFile.Write(named, file.CopyTo);
        }
        return named;
    }
}
