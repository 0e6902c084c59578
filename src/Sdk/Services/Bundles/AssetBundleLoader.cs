using System.Globalization;

namespace Corvantis;

/// <summary>Downloads bundles to the disk cache, one at a time, and loads them from there.</summary>
public sealed class AssetBundleLoader
{
    /// <summary>A bundle requested since launch, and the state of its download.</summary>
    public sealed class BundleInfo(string url)
    {
        readonly TaskCompletionSource<bool> loadedToCache = new();

        public string Name { get; } = GetBundleNameFromUrl(url);
        public string Url => url;

        /// <summary>The loaded bundle; null until it has been loaded from the cache.</summary>
        public Bundle? Bundle { get; internal set; }

        /// <summary>
        /// Completes with true once the bundle is cached, or with false if the download has failed or was cancelled.
        /// </summary>
        public Task<bool> LoadedToCache => loadedToCache.Task;
        public bool IsFailed => LoadedToCache.IsCompleted && !LoadedToCache.Result;
        public float Progress => IsLoaded ? 1 : Request?.Progress ?? 0;

        internal BundleRequest? Request { get; set; }
        /// <summary>Whether the bundle has been deleted while it is being downloaded.</summary>
        internal bool IsDeleted { get; set; }
        bool IsLoaded => LoadedToCache.IsCompleted && LoadedToCache.Result;

        internal void End(bool isLoaded) => loadedToCache.TrySetResult(isLoaded);
    }

    const string Tag = AssetBundleManager.Tag;

    readonly Dictionary<string, BundleInfo> infoByUrl = [];
    /// <summary>The download queue. The first bundle is being downloaded; the others are waiting.</summary>
    readonly List<BundleInfo> queue = [];

    public static string GetBundleNameFromUrl(string url) => url[(url.LastIndexOf('/') + 1)..];

    public static bool IsBundleCached(string url)
    {
        var manifest = AssetBundleManifestManager.GetManifestCached(url);
        return manifest is not null && BundleCache.Has(GetBundleNameFromUrl(url), manifest.Hash);
    }

    public bool IsBundleFailed(string url) => infoByUrl.GetValueOrDefault(url) is { IsFailed: true };
    public float BundleProgress(string url) => infoByUrl.GetValueOrDefault(url)?.Progress ?? 0;

    /// <summary>
    /// Downloads a bundle to the disk cache if necessary. Also completes if the download fails, in which case the next
    /// call tries again.
    /// </summary>
    public Task LoadAssetBundleToCache(string url)
    {
        if (IsBundleCached(url)) return Task.CompletedTask;

        var info = infoByUrl.GetValueOrDefault(url);
        if (info is null || info.LoadedToCache.IsCompleted)
        {
            info = new(url);
            infoByUrl[url] = info;
        }
        info.IsDeleted = false;
        if (!queue.Contains(info)) Enqueue(info);
        return info.LoadedToCache;
    }

    /// <summary>
    /// Returns a bundle, loading it from the disk cache if necessary. Returns null if it cannot be loaded.
    /// </summary>
    public Bundle? LoadCachedAssetBundle(string url)
    {
        var loaded = infoByUrl.GetValueOrDefault(url)?.Bundle;
        if (loaded is not null && Bundle.Loaded.Contains(loaded)) return loaded;
        if (!IsBundleCached(url)) return null;

        // Replaces the result of the download, because the file may have been damaged since.
        var info = new BundleInfo(url);
        infoByUrl[url] = info;
        info.Bundle = LoadFromCache(info.Name, AssetBundleManifestManager.GetManifestCached(url)!);
        info.End(isLoaded: info.Bundle is not null);
        return info.Bundle;
    }

    /// <summary>Moves a waiting bundle to the front of the queue, right behind the current download.</summary>
    public void SetHighPriority(string url)
    {
        var index = queue.FindIndex(info => info.Url == url);
        if (index < 2) return;   // not queued, already downloading, or next anyway

        var info = queue[index];
        queue.RemoveAt(index);
        queue.Insert(1, info);
    }

    /// <summary>
    /// Removes all waiting bundles and calls <paramref name="fill"/> to request others. Bundles that are requested again
    /// are still the same download for their callers; the others count as failed.
    /// </summary>
    public void RefillQueue(Action fill)
    {
        Logger.Log($"{Tag} Clear loading queue");
        var waiting = queue.Skip(1).ToArray();
        queue.RemoveAll(waiting.Contains);

        fill();
        foreach (var dropped in waiting.Except(queue)) dropped.End(isLoaded: false);
    }

    /// <summary>
    /// Removes a bundle from the queue and the cache. If it is being downloaded, it is deleted afterwards, unless it
    /// has been requested again by then. Assets already loaded from it stay in memory.
    /// </summary>
    public void DeleteBundle(string url)
    {
        if (infoByUrl.TryGetValue(url, out var info))
        {
            var isDownloading = queue.IndexOf(info) == 0;
            if (isDownloading) info.IsDeleted = true;
            else
            {
                infoByUrl.Remove(url);
                queue.Remove(info);
                info.End(isLoaded: false);
            }
        }
        if (!IsBundleCached(url)) return;

        var isDeleted = BundleCache.DeleteAll(GetBundleNameFromUrl(url));
        if (isDeleted) AssetBundleManifestManager.ClearManifestData(url);
        SDK.Analytics.LogEvent("Asset_Bundle_Delete", "stage", isDeleted ? "complete" : "fail", CreatePayload(url));
    }

    void Enqueue(BundleInfo info)
    {
        Logger.Log($"{Tag} Enqueuing asset bundle \"{info.Url}\" to download queue. Queue count: {queue.Count}");
        queue.Add(info);
        if (queue.Count == 1) TaskExtensions.RunTask(DownloadQueue);
    }

    async Task DownloadQueue()
    {
        while (queue.Count > 0)
        {
            var info = queue[0];
            var isLoaded = false;
            try
            {
                isLoaded = await Download(info);
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }

            // Complete the bundle before removing it from the queue. Callers that resume now may enqueue more bundles,
            // which would start a second download if the queue were empty.
            info.End(isLoaded);
            queue.RemoveAt(0);

            if (isLoaded && info.IsDeleted) DeleteBundle(info.Url);
        }
    }

    static async Task<bool> Download(BundleInfo info)
    {
        var url = info.Url;
        Logger.Log($"{Tag} Starting to load asset bundle content \"{url}\"");
        LogDownload(url, "start");

        var manifest = await AssetBundleManifestManager.GetManifest(url);
        if (manifest is null)
        {
            Logger.LogError($"{Tag} Failed to load manifest for asset bundle \"{url}\"");
            LogDownload(url, "fail", time: "0", error: "Failed to load manifest");
            return false;
        }

        Logger.Log($"{Tag} Starting to load asset bundle data \"{url}\" hash: {manifest.Hash} crc: {manifest.Crc}");
        var start = Time.RealExact;
        using var request = new BundleRequest(url, info.Name, manifest.Hash, manifest.Crc);
        info.Request = request;
        await request.Send();

        var seconds = Time.RealExact - start;
        var milliseconds = ((long)(seconds * 1000)).ToString(CultureInfo.InvariantCulture);
        if (request.Result != WebResult.Success)
        {
            Logger.LogError(
                $"{Tag} Failed to load asset bundle data \"{url}\" error: {request.Error} result: {request.Result}");
            LogDownload(url, "fail", milliseconds, request.Error);
            return false;
        }

        BundleCache.DeleteOtherVersions(info.Name, keptHash: manifest.Hash);
        Logger.Log(string.Create(
            CultureInfo.InvariantCulture,
            $"{Tag} Successfully loaded asset bundle data \"{url}\" in {seconds} seconds"));
        LogDownload(url, "complete", milliseconds);
        return true;
    }

    static void LogDownload(string url, string stage, string time = "", string? error = null)
    {
        var payload = CreatePayload(url);
        payload["error"] = error;
        payload["time"] = time;
        SDK.Analytics.LogEvent("Asset_Bundle_Load", "stage", stage, payload);
    }

    static Dictionary<string, string?> CreatePayload(string url) => new()
    {
        ["asset_url"] = url,
        ["cache_size"] = BundleCache.Size.ToString(CultureInfo.InvariantCulture),
    };

    static Bundle? LoadFromCache(string name, AssetBundleManifestManager.ManifestData manifest)
    {
        var olderBundle = Bundle.Loaded.FirstOrDefault(loaded => loaded.Name == name);
        if (olderBundle is not null)
        {
            Logger.LogError($"{Tag} Asset bundle \"{name}\" was previously loaded, unloading silently");
            olderBundle.Unload(withAssets: false);
        }

        var path = BundleCache.DataPath(name, manifest.Hash)!;
        var bundle = Bundle.FromFile(path, manifest.Crc);
        if (bundle is not null)
        {
            BundleCache.Touch(path);
            return bundle;
        }

        Logger.LogError($"{Tag} Failed to load asset bundle \"{name}\" from file at path: \"{path}\"");
        SDK.Analytics.LogEvent("Asset_Bundle_Load_Cached_Failed", new Dictionary<string, string?>
        {
            ["path"] = path,
            ["crc"] = manifest.Crc.ToString(CultureInfo.InvariantCulture),
            ["reason"] = "AssetBundle.LoadFromFile",
        });
        // Delete the damaged file. As long as it is in the cache, the bundle is not downloaded again.
        BundleCache.DeleteAll(name);
        return null;
    }
}
