namespace Zorvane.Scripts.Configs;

/// <summary>
/// A JSON config file from the game server. The parsed data is kept in memory until the next download.
/// </summary>
public class ConfigLoadJob<T>(string fileKey) : ConfigFileJob(fileKey) where T : class
{
    /// <summary>
    /// The parsed local copy, or null if it has not been read since the last download. The result is null if there is
    /// no valid copy.
    /// </summary>
    Task<T?>? parsed;
    /// <summary>Whether <see cref="OnDataLoaded"/> has been called for the parsed copy.</summary>
    bool isAnnounced;

    /// <summary>
    /// Starts parsing the local copy on another thread. Use this for data that is certain to be needed.
    /// <see cref="LoadCachedData"/> waits for the result if it is called before parsing has finished.
    /// </summary>
    public void Preload()
    {
        if (parsed is null && FindCopy() is { } path) parsed = Task.Run(() => Read(path));
    }

    public bool HasCachedData() => FindCopy() is not null;

    /// <summary>
    /// Returns the parsed local copy, or null if it is missing or invalid. Parsing errors are logged.
    /// </summary>
    public T? LoadCachedData()
    {
        parsed ??= Task.FromResult(FindCopy() is { } path ? Read(path) : null);
        var data = parsed.GetAwaiter().GetResult();
        if (isAnnounced) return data;

        // Earlier versions of the game stored the path of the copy instead of its URL.
        var isLegacyCopy = !FileDownloader.Instance.FileAlreadyDownloaded(CachedFileUrl);
        if (data is not null && isLegacyCopy) Log($"File: \"{Key}\" loaded using legacy path {CachedFileUrl}");
        OnDataLoaded(data);
        isAnnounced = true;
        return data;
    }

    /// <summary>
    /// Called when the parsed data is first used; <paramref name="data"/> is null if there is no valid copy.
    /// </summary>
    protected virtual void OnDataLoaded(T? data) { }

    /// <summary>
    /// Clears the parsed data, even if the URL is unchanged: a file that was lost is downloaded again from the same
    /// URL.
    /// </summary>
    protected override void OnDownloaded()
    {
        parsed = null;
        isAnnounced = false;
    }

    static T? Read(string path) => JSON.DeserializeFromFile<T>(path, null);
}
