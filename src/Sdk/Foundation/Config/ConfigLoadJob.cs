namespace Zorvane.Scripts.Configs;

/// <summary>A JSON file of the game server, read once for each version.</summary>
public class ConfigLoadJob<T>(string fileKey) : ConfigFileJob(fileKey) where T : class
{
    (string Url, T? Data)? cachedData;
    (string Url, Task<T?> Data)? early;

    /// <summary>
    /// Begins to read the copy on another thread, for what will surely be needed. Who asks for it too early waits for the rest.
    /// </summary>
    public void ReadAhead()
    {
        if (cachedData?.Url != CachedFileUrl && FindCopy() is { } path) early = (CachedFileUrl, Task.Run(() => Read(path)));
    }

    public bool HasCachedData() => FindCopy() is not null;

    /// <summary>What the copy says; null when there is none or it cannot be read, which is logged.</summary>
    public T? LoadCachedData()
    {
        var url = CachedFileUrl;
        if (cachedData is { } last && last.Url == url) return last.Data;
        var data = early is { } reading && reading.Url == url ? reading.Data.GetAwaiter().GetResult()
            : FindCopy() is { } path ? Read(path) : null;
        early = null;
        if (data is not null && IsLegacyCopy) Log($"File: \"{Key}\" loaded using legacy path {url}");
        OnDataLoaded(data);
        cachedData = (url, data);
        return data;
    }

    /// <summary>Runs after each reading of a file, also when it gave nothing.</summary>
    protected virtual void OnDataLoaded(T? data) { }

    /// <summary>The file may have been lost and fetched again from the same address.</summary>
    protected override void OnDownloaded() => (cachedData, early) = (null, null);

    static T? Read(string path) => JSON.DeserializeFromFile<T>(path, null);
}
