namespace Zorvane.Scripts.Configs;

/// <summary>
/// Keeps a copy of a file that the game server names by its address. A new version of the file has a new address; the old copy serves
/// until the new one is there.
/// </summary>
public abstract class ConfigFileJob(string key)
{
    const string DownloadFolder = "FileDownloader";

    readonly PrefsValue<string> cachedFileUrl = new($"{key}_url", "");
    Task lastFetch = Task.CompletedTask;

    protected string Key => key;
    /// <summary>The address of the copy; empty when there never was one.</summary>
    protected string CachedFileUrl => cachedFileUrl.Value;

    /// <summary>Downloads the file unless its copy is here. A failure changes nothing, and the next call tries again.</summary>
    public virtual Task FetchData(string? url) => lastFetch = FetchAfter(lastFetch, url);

    /// <summary>Where the copy lies; null when it was never downloaded, or is gone.</summary>
    protected string? FindCopy()
    {
        var url = CachedFileUrl;
        if (FileDownloader.Instance.FindDownloadedFile(url) is { } copy) return copy;
        // Earlier versions kept the place of the copy, below a folder that may have moved since.
        return url.Split(DownloadFolder + Path.DirectorySeparatorChar, 2) is [_, var name]
            && SafeFile.TryInside(FileDownloader.Instance.DownloadPath, name, out var path) && File.Exists(path) ? path : null;
    }

    /// <summary>The copy is one that an earlier version has left.</summary>
    protected bool IsLegacyCopy => !FileDownloader.Instance.FileAlreadyDownloaded(CachedFileUrl);

    protected virtual void OnDownloaded() { }

    /// <summary>Fetches after the download in progress, so that the copy that stays is the one that was asked for last.</summary>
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
    /// Deletes the file of the last address, since some files are new each day. It waits until the address of the next one is on the disk.
    /// </summary>
    async Task Forget(string former)
    {
        // Not by the queue: a fetch that wants this copy again could still find it there, and lose it a moment later.
        if (await DiskQueue.Settle() && former != FindCopy()) File.Delete(former);
    }

    protected static void Log(string line) => ZorvaneLogger.Log(line, ZorvaneLogger.Context.Config);
}
