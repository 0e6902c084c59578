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
        /// <summary>Completes with true once the bundle is cached, or with false if the download has failed or was cancelled.</summary>
        public Task<bool> LoadedToCache => loadedToCache.Task;
        public float Progress => IsLoaded ? 1 : Request?.Progress ?? 0;
        public bool IsFailed => LoadedToCache.IsCompleted && !LoadedToCache.Result;

        internal BundleRequest? Request { get; set; }
        bool IsLoaded => LoadedToCache.IsCompleted && LoadedToCache.Result;

        internal void End(bool isLoaded) => loadedToCache.TrySetResult(isLoaded);
    }

    const string Tag = AssetBundleManager.Tag;

    readonly Dictionary<string, BundleInfo> bundles = [];
    /// <summary>The download queue. The first bundle is being downloaded; the others are waiting.</summary>
    readonly List<BundleInfo> queue = [];

    public static string GetBundleNameFromUrl(string url) => url[(url.LastIndexOf('/') + 1)..];

    public static bool IsBundleCached(string url) =>
        AssetBundleManifestManager.GetManifestCached(url) is { } manifest && BundleCache.Has(GetBundleNameFromUrl(url), manifest.Hash);

    public bool IsBundleFailed(string url) => bundles.GetValueOrDefault(url) is { IsFailed: true };
    public float BundleProgress(string url) => bundles.GetValueOrDefault(url)?.Progress ?? 0;

    /// <summary>
    /// Downloads a bundle to the disk cache if necessary. Also completes if the download fails, in which case the next call tries again.
    /// </summary>
    public Task LoadAssetBundleToCache(string url)
    {
        if (IsBundleCached(url)) return Task.CompletedTask;
        // A deleted bundle may still be downloading. If so, use that download.
        var bundle = bundles.GetValueOrDefault(url) ?? queue.Find(queued => queued.Url == url);
        if (bundle is not { LoadedToCache.IsCompleted: false }) bundle = new(url);
        bundles[url] = bundle;
        Enqueue(bundle);
        return bundle.LoadedToCache;
    }

    /// <summary>Returns a bundle, loading it from the disk cache if necessary. Returns null if it cannot be loaded.</summary>
    public Bundle? LoadCachedAssetBundle(string url)
    {
        var bundle = bundles.GetValueOrDefault(url);
        if (bundle?.Bundle is { } loaded && Bundle.Loaded.Contains(loaded)) return loaded;
        if (!IsBundleCached(url)) return null;
        bundle ??= bundles[url] = new(url);
        bundle.End(isLoaded: true);
        return bundle.Bundle = LoadFromCache(bundle, AssetBundleManifestManager.GetManifestCached(url)!);
    }

    /// <summary>Moves a waiting bundle to the front of the queue, right behind the current download.</summary>
    public void SetHighPriority(string url)
    {
        var at = queue.FindIndex(bundle => bundle.Url == url);
        if (at < 2) return;
        var bundle = queue[at];
        queue.RemoveAt(at);
        queue.Insert(1, bundle);
    }

    /// <summary>
    /// Removes and returns all waiting bundles. Their callers keep waiting, so the bundles must be queued again or passed to
    /// <see cref="Release"/>.
    /// </summary>
    public IReadOnlyList<BundleInfo> ClearQueue()
    {
        Logger.Log($"{Tag} Clear loading queue");
        var waiting = queue.Skip(1).ToArray();
        if (waiting.Length > 0) queue.RemoveRange(1, waiting.Length);
        return waiting;
    }

    /// <summary>Marks the dropped bundles as failed, except those that have been queued again.</summary>
    public void Release(IReadOnlyList<BundleInfo> droppedBundles)
    {
        foreach (var bundle in droppedBundles)
            if (!queue.Contains(bundle)) bundle.End(isLoaded: false);
    }

    /// <summary>
    /// Removes a bundle from the queue and the cache. If it is being downloaded, it is deleted afterwards, unless it has been requested
    /// again by then. Assets already loaded from it stay in memory.
    /// </summary>
    public void DeleteBundle(string url)
    {
        if (bundles.Remove(url, out var bundle) && queue.IndexOf(bundle) > 0)
        {
            queue.Remove(bundle);
            bundle.End(isLoaded: false);
        }
        if (!IsBundleCached(url)) return;
        var isDeleted = BundleCache.DeleteAll(GetBundleNameFromUrl(url));
        if (isDeleted) AssetBundleManifestManager.ClearManifestData(url);
        SDK.Analytics.LogEvent("Asset_Bundle_Delete", "stage", isDeleted ? "complete" : "fail", PayloadOf(url));
    }

    void Enqueue(BundleInfo bundle)
    {
        if (queue.Contains(bundle)) return;
        Logger.Log($"{Tag} Enqueuing asset bundle \"{bundle.Url}\" to download queue. Queue count: {queue.Count}");
        queue.Add(bundle);
        if (queue.Count == 1) TaskExtensions.RunTask(DownloadQueue);
    }

    async Task DownloadQueue()
    {
        while (queue.Count > 0)
        {
            var bundle = queue[0];
            var isLoaded = false;
            try { isLoaded = await Download(bundle); }
            catch (Exception e) { Log.Exception(e); }
            // Complete the bundle before removing it from the queue. Callers that resume now may enqueue more bundles, which would start a
            // second download if the queue were empty.
            bundle.End(isLoaded);
            queue.RemoveAt(0);
            if (isLoaded && !bundles.ContainsValue(bundle)) DeleteBundle(bundle.Url);
        }
    }

    static async Task<bool> Download(BundleInfo bundle)
    {
        var (name, url) = (bundle.Name, bundle.Url);
        Logger.Log($"{Tag} Starting to load asset bundle content \"{url}\"");
        LogEvent(url, "start");
        if (await AssetBundleManifestManager.GetManifest(url) is not { } manifest)
        {
            Logger.LogError($"{Tag} Failed to load manifest for asset bundle \"{url}\"");
            LogEvent(url, "fail", "0", "Failed to load manifest");
            return false;
        }
        Logger.Log($"{Tag} Starting to load asset bundle data \"{url}\" hash: {manifest.Hash} crc: {manifest.Crc}");
        var start = Time.RealExact;
        using var request = bundle.Request = new(url, name, manifest.Hash, manifest.Crc);
        await request.Send();
        var seconds = Time.RealExact - start;
        var milliseconds = ((long)(seconds * 1000)).ToString(CultureInfo.InvariantCulture);
        if (request.Result != WebResult.Success)
        {
            Logger.LogError($"{Tag} Failed to load asset bundle data \"{url}\" error: {request.Error} result: {request.Result}");
            LogEvent(url, "fail", milliseconds, request.Error);
            return false;
        }
        BundleCache.DeleteOtherVersions(name, keptHash: manifest.Hash);
        Logger.Log(string.Create(
            CultureInfo.InvariantCulture, $"{Tag} Successfully loaded asset bundle data \"{url}\" in {seconds} seconds"));
        LogEvent(url, "complete", milliseconds);
        return true;
    }

    static void LogEvent(string url, string stage, string time = "", string? error = null)
    {
        var payload = PayloadOf(url);
        (payload["error"], payload["time"]) = (error, time);
        SDK.Analytics.LogEvent("Asset_Bundle_Load", "stage", stage, payload);
    }

    static Dictionary<string, string?> PayloadOf(string url) => new()
    {
        ["asset_url"] = url, ["cache_size"] = BundleCache.Size.ToString(CultureInfo.InvariantCulture),
    };

    static Bundle? LoadFromCache(BundleInfo bundle, AssetBundleManifestManager.ManifestData manifest)
    {
        if (Bundle.Loaded.FirstOrDefault(loaded => loaded.Name == bundle.Name) is { } older)
        {
            Logger.LogError($"{Tag} Asset bundle \"{bundle.Name}\" was previously loaded, unloading silently");
            older.Unload(withAssets: false);
        }
        var path = BundleCache.DataPath(bundle.Name, manifest.Hash)!;
        if (Bundle.FromFile(path, manifest.Crc) is { } loaded)
        {
            BundleCache.Touch(path);
            return loaded;
        }
        Logger.LogError($"{Tag} Failed to load asset bundle \"{bundle.Name}\" from file at path: \"{path}\"");
        SDK.Analytics.LogEvent("Asset_Bundle_Load_Cached_Failed", new Dictionary<string, string?>
        {
            ["path"] = path, ["crc"] = manifest.Crc.ToString(CultureInfo.InvariantCulture), ["reason"] = "AssetBundle.LoadFromFile",
        });
        // Delete the damaged file. As long as it is in the cache, the bundle is not downloaded again.
        BundleCache.DeleteAll(bundle.Name);
        return null;
    }
}
