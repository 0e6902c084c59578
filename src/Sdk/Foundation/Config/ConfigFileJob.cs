namespace Zorvane.Scripts.Configs;

/// <summary>
/// Keeps a local copy of a file whose URL comes from the game server. Each new version of the file has a new URL; the old copy stays in
/// use until the new one is downloaded.
/// </summary>
public abstract class ConfigFileJob(string key)
{
    const string DownloadFolder = "FileDownloader";

    readonly PrefsValue<string> cachedFileUrl = new($"{key}_url", "");
    Task lastFetch = Task.CompletedTask;

    protected string Key => key;
    /// <summary>The URL of the local copy; empty if nothing has been downloaded yet.</summary>
    protected string CachedFileUrl => cachedFileUrl.Value;

    /// <summary>Downloads the file unless its copy is up to date. After a failure the old copy stays, and the next call retries.</summary>
    public virtual Task FetchData(string? url) => lastFetch = FetchAfter(lastFetch, url);

    /// <summary>Returns the path of the local copy, or null if it was never downloaded or has been deleted.</summary>
    protected string? FindCopy()
    {
        var url = CachedFileUrl;
        if (FileDownloader.Instance.FindDownloadedFile(url) is { } copy) return copy;
        // Earlier versions stored the path of the copy instead of its URL; the folder above it may have moved since.
        return url.Split(DownloadFolder + Path.DirectorySeparatorChar, 2) is [_, var name]
            && SafeFile.TryResolve(FileDownloader.Instance.DownloadPath, name, out var path) && File.Exists(path) ? path : null;
    }

    /// <summary>Whether the local copy was downloaded by an earlier version, which stored its path instead of its URL.</summary>
    protected bool IsLegacyCopy => !FileDownloader.Instance.FileAlreadyDownloaded(CachedFileUrl);

    protected virtual void OnDownloaded() { }

    /// <summary>Waits for the download in progress first, so that the copy that remains is the one requested last.</summary>
    async Task FetchAfter(Task last, string? url)
    {
        await Task.WhenAny(last);
        var willUpdate = url != CachedFileUrl || FindCopy() is null;
        Log($"File: \"{key}\", Cached url: \"{CachedFileUrl}\", Remote url: \"{url}\", will update: {willUpdate}");
        if (!willUpdate) return;
        if (string.IsNullOrEmpty(url) || await FileDownloader.Instance.DownloadFile(url) is null)
        {
            Log($"File: \"{key}\" was not downloaded, Remote url: \"{url}\"");
            return;
        }
        Log($"File: \"{key}\" downloaded , url: \"{url}\"");
        var former = FindCopy();
        cachedFileUrl.Value = url;
        OnDownloaded();
        if (former is not null) TaskExtensions.RunTask(() => Forget(former));
    }

    /// <summary>
    /// Deletes the previous copy, because some files change daily. Waits until the URL of the new copy has been saved to disk.
    /// </summary>
    async Task Forget(string former)
    {
        // Not queued for deletion: until its turn, a new fetch could decide to keep using this copy.
        if (await DiskQueue.FlushAsync() && former != FindCopy()) File.Delete(former);
    }

    protected static void Log(string line) => ZorvaneLogger.Log(line, ZorvaneLogger.Context.Config);
}
