namespace Corvantis.LiveOps;

/// <summary>Caches data from the live-ops service in a file, for use while the service is unavailable.</summary>
public class FileDataCache<T>(string fileName, ILiveOpsLogger logger) where T : class
{
    readonly string fileCachePath = Path.Combine(Folders.Files, "LiveOps", fileName);

    /// <summary>Returns the cached data, or null if there is none or the file cannot be read.</summary>
    public T? LoadData()
    {
        var data = JSON.DeserializeFromFile<T>(fileCachePath, null);
        logger.Log($"[QRVLiveOps][Files] {DescribeLoading(data)}.");
        return data;
    }

    public void CacheData(T? data)
    {
        logger.Log($"[QRVLiveOps][Files] {DescribeCaching(data)}.");
        if (data is not null) JSON.SerializeToFileSoon(fileCachePath, data);
        else DocumentFile.Delete(fileCachePath);
    }

    protected virtual string DescribeLoading(T? data) => $"Load data from cache {data} to {fileCachePath}";
    protected virtual string DescribeCaching(T? data) => $"Cache data {data} to {fileCachePath}";
}
