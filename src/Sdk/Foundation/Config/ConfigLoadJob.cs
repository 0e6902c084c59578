namespace Zorvane.Scripts.Configs;

/// <summary>
/// A JSON config file from the game server. The parsed data is kept in memory until the next download.
/// </summary>
public class ConfigLoadJob<T>(string fileKey) : ConfigFileJob(fileKey) where T : class
{
    (string Url, T? Data)? cachedData;
    (string Url, Task<T?> Data)? preloaded;

    /// <summary>
    /// Starts parsing the local copy on another thread. Use this for data that is certain to be needed.
    /// <see cref="LoadCachedData"/> waits for the result if it is called before parsing has finished.
    /// </summary>
    public void Preload()
    {
        var isLoaded = cachedData?.Url == CachedFileUrl;
        if (isLoaded || FindCopy() is not { } path) return;

        preloaded = (CachedFileUrl, Task.Run(() => Read(path)));
    }

    public bool HasCachedData() => FindCopy() is not null;

    /// <summary>
    /// Returns the parsed local copy, or null if it is missing or invalid. Parsing errors are logged.
    /// </summary>
    public T? LoadCachedData()
    {
        var url = CachedFileUrl;
        if (cachedData is { } last && last.Url == url) return last.Data;

        var data = ReadCopy(url);
        preloaded = null;
        if (data is not null && IsLegacyCopy) Log($"File: \"{Key}\" loaded using legacy path {url}");
        OnDataLoaded(data);
        cachedData = (url, data);
        return data;
    }

    /// <summary>Called after each attempt to load the file; <paramref name="data"/> is null if it failed.</summary>
    protected virtual void OnDataLoaded(T? data) { }

    /// <summary>
    /// Clears the parsed data, even if the URL is unchanged: a file that was lost is downloaded again from the same
    /// URL.
    /// </summary>
    protected override void OnDownloaded()
    {
        cachedData = null;
        preloaded = null;
    }

    /// <summary>
    /// Returns the preloaded data of this URL, waiting for it if necessary. If there is none, parses the local copy.
    /// </summary>
    T? ReadCopy(string url)
    {
        if (preloaded is { } reading && reading.Url == url) return reading.Data.GetAwaiter().GetResult();
        return FindCopy() is { } path ? Read(path) : null;
    }

    static T? Read(string path) => JSON.DeserializeFromFile<T>(path, null);
}
