using System.Globalization;
using System.Numerics;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace Corvantis;

/// <summary>Downloads files and caches them by URL. Cached files never expire: new content needs a new URL.</summary>
public sealed partial class FileDownloader
{
    const int MaxConcurrentDownloads = 3;
    const int ProgressMilliseconds = 100;
    const string ResourcesScheme = "resources://";

    static FileDownloader? instance;

    readonly SemaphoreSlim freeSlots = new(MaxConcurrentDownloads);
    readonly Dictionary<string, Task<string?>> downloadingFiles = [];
    readonly Dictionary<string, Task<Texture?>> downloadingTextures = [];

    /// <summary>
    /// Deletes files that earlier launches marked as damaged. Damaged documents of the player are kept, but these files
    /// can be downloaded again and may be large.
    /// </summary>
    FileDownloader()
    {
        var folder = DownloadPath;
        DiskQueue.Add(() =>
        {
            if (!Directory.Exists(folder)) return;
            foreach (var file in Directory.GetFiles(folder, "*" + DocumentFile.DamagedSuffix)) File.Delete(file);
        });
    }

    static FileDownloader() => Statics.OnReset(static () => instance = null);

    public static FileDownloader Instance => instance ??= new();

    public string DownloadPath { get; set; } = Path.Combine(Folders.Files, "FileDownloader");

    /// <summary>
    /// Returns the local path for a URL, whether or not the file exists. Embedded resources are extracted there first.
    /// </summary>
    public string LocalFilenameForUrl(string url)
    {
        var hash = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(url)));
        var path = Path.Combine(DownloadPath, hash);
        if (url.StartsWith(ResourcesScheme, StringComparison.Ordinal)) ExtractResource(url, path);
        else if (!File.Exists(path)) RenameOldFile(url, path);
        return path;
    }

    public bool FileAlreadyDownloaded(string? url) => FindDownloadedFile(url) is not null;

    /// <summary>Returns the path of the downloaded file, or null if it is not cached.</summary>
    public string? FindDownloadedFile(string? url)
    {
        if (string.IsNullOrEmpty(url)) return null;
        try
        {
            var path = LocalFilenameForUrl(url);
            return File.Exists(path) ? path : null;
        }
        catch (Exception e) when (SafeFile.IsAccessError(e)) { return null; }
    }

    /// <summary>Returns the path of the file, downloading it if it is not cached; null on failure.</summary>
    /// <param name="url">May come from a server, so it is never treated as a local path.</param>
    /// <param name="progress">
    /// Receives the downloaded fraction, from 0 to 1. Not called if the file is cached or another caller is already
    /// downloading it.
    /// </param>
    public async Task<string?> DownloadFile(string url, Action<float>? progress = null)
    {
        Logger.Log($"[FD] Downloading \"{url}\"");
        string path;
        try { path = LocalFilenameForUrl(url); }
        catch (Exception e) when (SafeFile.IsAccessError(e))
        {
            Logger.LogError($"[FD] Failed to download \"{url}\": {e.Message}");
            return null;
        }

        Logger.Log($"[FD] File \"{url}\" cached path is \"{path}\"");
        if (File.Exists(path))
        {
            Logger.Log($"[FD] File \"{url}\" is cached");
            return path;
        }

        Logger.Log($"[FD] File \"{url}\" is not cached");
        if (downloadingFiles.TryGetValue(url, out var download) && !download.IsCompleted)
        {
            Logger.Log($"[FD] File \"{url}\" is already being downloaded");
        }
        else
        {
            download = Fetch(url, path, progress);
            downloadingFiles[url] = download;
        }
        return await download;
    }

    /// <summary>
    /// Returns the image at the URL, or null on failure. Callers share the texture until it is removed from the cache.
    /// </summary>
    public async Task<Texture?> DownloadTexture(string? url, Action<float>? progress = null)
    {
        if (string.IsNullOrWhiteSpace(url)) return null;

        if (!downloadingTextures.TryGetValue(url, out var download))
        {
            download = ReadTexture(url, progress);
            downloadingTextures[url] = download;
        }

        var texture = await download;
        if (texture is null) downloadingTextures.Remove(url);
        return texture;
    }

    /// <summary>Returns the image at the URL as a sprite, or null on failure.</summary>
    public async Task<Sprite?> DownloadSprite(string? url, Action<float>? progress = null) =>
        await DownloadTexture(url, progress) is { } texture ? new Sprite(texture, pivot: Vector2.Zero) : null;

    /// <summary>
    /// Removes a texture from the cache in memory but keeps its file. Returns false if it was not cached.
    /// </summary>
    public bool RemoveFromCache(string? url) => !string.IsNullOrWhiteSpace(url) && downloadingTextures.Remove(url);

    static void ExtractResource(string url, string path)
    {
        var bytes = Resources.Bytes(url[ResourcesScheme.Length..])
            ?? throw new FileNotFoundException($"No resource found for \"{url}\"");
        SafeFile.Write(path, file => file.Write(bytes));
    }

    /// <summary>
    /// Earlier versions of the game named the files after their URLs. Renames such a file if there is one.
    /// </summary>
    void RenameOldFile(string url, string path)
    {
        var oldName = Punctuation().Replace(url, "_") + Path.GetExtension(url);
        var isInFolder = SafeFile.TryResolve(DownloadPath, oldName, out var oldPath);
        if (isInFolder && File.Exists(oldPath)) File.Move(oldPath, path);
    }

    async Task<string?> Fetch(string url, string path, Action<float>? progress)
    {
        await freeSlots.WaitAsync();
        try
        {
            Logger.Log($"[FD] Starting download \"{url}\"");
            var start = Time.RealExact;
            using var request = new FileRequest(url, path, unpack: url.EndsWith(".gz", StringComparison.Ordinal));

            var done = request.Send();
            while (!request.IsDone)
            {
                progress?.Invoke(request.Progress);
                await Task.WhenAny(done, Time.Delay(ProgressMilliseconds));
            }
            progress?.Invoke(request.Progress);

            var seconds = Time.RealExact - start;
            Logger.Log(string.Create(
                CultureInfo.InvariantCulture,
                $"[FD] Downloaded \"{url}\" {request.BytesReceived} bytes in {seconds} seconds"));
            if (request.Result == WebResult.Success) return path;
            Logger.LogError($"[FD] Failed to download \"{url}\": {request.Error}");
        }
        catch (Exception e) { Log.Exception(e); }
        finally { freeSlots.Release(); }
        return null;
    }

    async Task<Texture?> ReadTexture(string url, Action<float>? progress)
    {
        var path = await DownloadFile(url, progress);
        if (path is null) return null;

        Texture? texture = null;
        Log.Guard(() => texture = Texture.Decode(File.ReadAllBytes(path)));
        if (texture is null) Logger.LogError($"[FD] Failed to read file \"{url}\" as an image");
        return texture;
    }

    [GeneratedRegex("[.:?/]")]
    private static partial Regex Punctuation();
}
