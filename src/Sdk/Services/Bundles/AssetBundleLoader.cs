using System.Globalization;

namespace Corvantis;

/// <summary>Downloads bundles to the disk cache, one at a time, and loads them from there.</summary>
public sealed class AssetBundleLoader
{
    /// <summary>A bundle that has been requested since launch, with the state of its download.</summary>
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
        /// <summary>How much of the bundle has been downloaded, from 0 to 1.</summary>
        public float Progress => IsCached ? 1 : Request?.Progress ?? 0;

        /// <summary>
        /// The current or failed download; null while the bundle is waiting for it, and once the bundle is cached.
        /// </summary>
        internal BundleRequest? Request { get; set; }
        /// <summary>Whether to delete the bundle after the download, because it is no longer wanted.</summary>
        internal bool DeleteAfterDownload { get; set; }
        bool IsCached => LoadedToCache.IsCompleted && LoadedToCache.Result;

        /// <summary>Completes <see cref="LoadedToCache"/>, unless this has already happened.</summary>
        internal void Complete(bool isCached)
        {
            loadedToCache.TrySetResult(isCached);
            if (isCached) Request = null;   // frees the memory of the downloaded file
        }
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
        info.DeleteAfterDownload = false;

        // A waiting bundle can be missing from the queue, because RefillQueue has just removed it.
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

        // Create a new info, because the result of the download no longer holds if the file has been damaged since.
        var info = new BundleInfo(url);
        infoByUrl[url] = info;
        info.Bundle = LoadFromCache(info.Name, AssetBundleManifestManager.GetManifestCached(url)!);
        info.Complete(isCached: info.Bundle is not null);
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
    /// Removes all waiting bundles from the queue, then calls <paramref name="fill"/>, which requests bundles in a new
    /// order. Callers that wait for a bundle keep waiting if it is requested again; otherwise its download counts as
    /// failed.
    /// </summary>
    public void RefillQueue(Action fill)
    {
        Logger.Log($"{Tag} Clear loading queue");
        var waiting = queue.Skip(1).ToArray();
        queue.RemoveAll(waiting.Contains);

        fill();
        foreach (var dropped in waiting.Except(queue)) dropped.Complete(isCached: false);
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
            if (isDownloading)
            {
                info.DeleteAfterDownload = true;
            }
            else
            {
                infoByUrl.Remove(url);
                queue.Remove(info);
                info.Complete(isCached: false);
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
            var isCached = false;
            try
            {
                isCached = await DownloadToCache(info);
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }

            // Complete the bundle before removing it from the queue. Callers that resume now may enqueue more bundles,
            // which would start a second download if the queue were empty.
            info.Complete(isCached);
            queue.RemoveAt(0);

            if (isCached && info.DeleteAfterDownload) DeleteBundle(info.Url);
        }
    }

    /// <summary>Downloads a bundle, which also caches it. Returns false if this fails.</summary>
    static async Task<bool> DownloadToCache(BundleInfo info)
    {
        var url = info.Url;
        Logger.Log($"{Tag} Starting to load asset bundle content \"{url}\"");
        LogDownload(url, "start");

        var manifest = await AssetBundleManifestManager.GetManifest(url);
        if (manifest is null)
        {
            Logger.LogError($"{Tag} Failed to load manifest for asset bundle \"{url}\"");
            LogDownload(url, "fail", milliseconds: 0, "Failed to load manifest");
            return false;
        }

        Logger.Log($"{Tag} Starting to load asset bundle data \"{url}\" hash: {manifest.Hash} crc: {manifest.Crc}");
        var start = Time.RealExact;
        using var request = new BundleRequest(url, info.Name, manifest.Hash, manifest.Crc);
        info.Request = request;
        await request.Send();

        var seconds = Time.RealExact - start;
        var milliseconds = (long)(seconds * 1000);
        if (request.Result != WebResult.Success)
        {
            Logger.LogError(
                $"{Tag} Failed to load asset bundle data \"{url}\" error: {request.Error} result: {request.Result}");
            LogDownload(url, "fail", milliseconds, request.Error);
            // The server may have replaced the bundle since the manifest was downloaded.
            if (request.Result == WebResult.DataError) AssetBundleManifestManager.ClearManifestData(url);
            return false;
        }

        BundleCache.DeleteOtherVersions(info.Name, keptHash: manifest.Hash);
        Logger.Log(string.Create(
            CultureInfo.InvariantCulture,
            $"{Tag} Successfully loaded asset bundle data \"{url}\" in {seconds} seconds"));
        LogDownload(url, "complete", milliseconds);
        return true;
    }

    static void LogDownload(string url, string stage, long? milliseconds = null, string? error = null)
    {
        var payload = CreatePayload(url);
        payload["error"] = error;
        payload["time"] = milliseconds?.ToString(CultureInfo.InvariantCulture) ?? "";
        SDK.Analytics.LogEvent("Asset_Bundle_Load", "stage", stage, payload);
    }

    static Dictionary<string, string?> CreatePayload(string url) => new()
    {
        ["asset_url"] = url,
        ["cache_size"] = BundleCache.Size.ToString(CultureInfo.InvariantCulture),
    };

    /// <summary>Loads a cached bundle. If it is damaged, deletes it from the cache and returns null.</summary>
    static Bundle? LoadFromCache(string name, AssetBundleManifestManager.ManifestData manifest)
    {
        // Another version of the bundle may still be loaded. Its assets stay alive, because they may be in use.
        var otherVersion = Bundle.Loaded.FirstOrDefault(loaded => loaded.Name == name);
        if (otherVersion is not null)
        {
            Logger.LogError($"{Tag} Asset bundle \"{name}\" was previously loaded, unloading silently");
            otherVersion.Unload(withAssets: false);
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

        // The bundle is not downloaded again as long as the damaged file is in the cache.
        BundleCache.DeleteAll(name);
        return null;
    }
}
