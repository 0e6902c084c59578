namespace Zorvane.Scripts.Configs;

/// <summary>
/// Keeps a local copy of a file from a server. A new version is only downloaded if it has a new URL; until it has
/// arrived, the old copy stays in use.
/// </summary>
public abstract class ConfigFileJob(string key)
{
    const string DownloadFolder = "FileDownloader";

    readonly PrefsValue<string> cachedFileUrl = new($"{key}_url", "");

    Task lastFetch = Task.CompletedTask;

    protected string Key => key;
    /// <summary>
    /// The URL of the last downloaded file, or the path of its copy if an earlier version of the game saved it. Empty
    /// before the first download.
    /// </summary>
    protected string CachedFileUrl => cachedFileUrl.Value;

    /// <summary>
    /// Downloads the file unless the copy is up to date. If that fails, the old copy is kept, and the next call
    /// retries.
    /// </summary>
    public virtual Task FetchData(string? url)
    {
        lastFetch = FetchAfter(lastFetch, url);
        return lastFetch;
    }

    /// <summary>Returns the path of the local copy, or null if there is none.</summary>
    protected string? FindCopy()
    {
        var url = CachedFileUrl;
        if (FileDownloader.Instance.FindDownloadedFile(url) is { } copy) return copy;

        // Earlier versions of the game stored the path of the copy instead of its URL. Use only the part of it below
        // the download folder, because that folder may have moved since then.
        if (url.Split(DownloadFolder + Path.DirectorySeparatorChar, 2) is not [_, var name]) return null;
        if (!SafeFile.TryResolve(FileDownloader.Instance.DownloadPath, name, out var path)) return null;
        return File.Exists(path) ? path : null;
    }

    protected virtual void OnDownloaded() { }

    /// <summary>
    /// Waits for the previous download to finish before starting another, so that the most recent request wins.
    /// </summary>
    async Task FetchAfter(Task previousFetch, string? url)
    {
        await Task.WhenAny(previousFetch);

        var willUpdate = url != CachedFileUrl || FindCopy() is null;
        Log($"File: \"{key}\", Cached url: \"{CachedFileUrl}\", Remote url: \"{url}\", will update: {willUpdate}");
        if (!willUpdate) return;

        if (string.IsNullOrEmpty(url) || await FileDownloader.Instance.DownloadFile(url) is null)
        {
            Log($"File: \"{key}\" was not downloaded, Remote url: \"{url}\"");
            return;
        }

        Log($"File: \"{key}\" downloaded , url: \"{url}\"");
        var oldCopy = FindCopy();
        cachedFileUrl.Value = url;
        OnDownloaded();
        if (oldCopy is not null) TaskExtensions.RunTask(() => DeleteOldCopy(oldCopy));
    }

    /// <summary>Deletes the previous copy once the URL of the new one has been saved to disk.</summary>
    async Task DeleteOldCopy(string oldCopy)
    {
        // Delete directly rather than through the disk queue: before the queue gets to it, a new fetch could decide to
        // reuse this copy.
        var isUrlSaved = await DiskQueue.FlushAsync();
        if (isUrlSaved && oldCopy != FindCopy()) File.Delete(oldCopy);
    }

    protected static void Log(string line) => ZorvaneLogger.Log(line, ZorvaneLogger.Context.Config);
}
