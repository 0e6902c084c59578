using Newtonsoft.Json.Linq;

namespace Corvantis;

/// <summary>
/// Manages downloadable content. By default, downloads all bundles listed by the server in the background. Deletes
/// bundles that the server stops listing, except persistent ones.
/// </summary>
public class AssetBundleManager
{
    protected const string ConfigKey = "asset_bundle_config";
    const string PersistentKey = "persistent_asset_bundles";
    const string DelayKey = "autoloading_assets_delay";
    internal const string Tag = "[QRVSDK][AssetBundles]";

    /// <summary>The known bundles by id, in the order in which they are downloaded by default.</summary>
    protected readonly OrderedDictionary<string, AssetBundleConfigItem> config = [];

    readonly AssetBundleLoader loader = new();
    readonly List<string> priorityBundles = [];
    HashSet<string> persistentBundles = [];
    CancellationTokenSource? runningDelay;

    /// <summary>Whether to download all bundles automatically, instead of only on request.</summary>
    public bool AutoDownload { get; set; } = true;

    public virtual void Init()
    {
        persistentBundles = SimpleStorage.Instance.Load<HashSet<string>>(PersistentKey, null) ?? [];

        var savedConfig = SimpleStorage.Instance.Load<Dictionary<string, AssetBundleConfigItem>>(ConfigKey, null) ?? [];
        foreach (var (id, item) in savedConfig) config[id] = item;

        SDK.GameServer.InitCallCompleted -= HandleInitCall;
        SDK.GameServer.InitCallCompleted += HandleInitCall;
    }

    public virtual void HandleInitCall(InitCallResponse response)
    {
        if (response.GetCustomSection<JToken>(ConfigKey) is { } listed) UpdateConfig(listed);
        TaskExtensions.RunTask(() => DownloadAllAssetBundles(SDK.RemoteConfig.GetInt(DelayKey)));
    }

    /// <summary>Returns whether the bundle is known, and logs an error if it is not.</summary>
    public bool IsCorrectAssetBundleId(string? id) => TryFindUrl(id, out _);

    public bool IsBundleCached(string id) => TryFindUrl(id, out var url) && AssetBundleLoader.IsBundleCached(url);

    /// <summary>
    /// Returns whether the last download of the bundle failed. Also returns true if the bundle is unknown.
    /// </summary>
    public bool IsBundleFailed(string id) => !TryFindUrl(id, out var url) || loader.IsBundleFailed(url);

    /// <summary>
    /// Returns how much of the bundle has been downloaded, from 0 to 1. Also returns 0 if the bundle was cached in an
    /// earlier launch and has not been loaded since.
    /// </summary>
    public float BundleProgress(string id) => TryFindUrl(id, out var url) ? loader.BundleProgress(url) : 0;

    /// <summary>Returns the average progress of the bundles, from 0 to 1.</summary>
    public float GetAssetsLoadingProgress(IReadOnlyList<string> ids) =>
        ids.Count == 0 ? 0 : ids.Average(BundleProgress);

    /// <summary>
    /// Moves the bundle to the front of the download queue, now and whenever <see cref="DownloadAllAssetBundles"/>
    /// fills the queue again.
    /// </summary>
    public void SetBundleLoadHighPriority(string id)
    {
        if (!TryFindUrl(id, out var url)) return;

        if (!priorityBundles.Contains(id)) priorityBundles.Add(id);
        loader.SetHighPriority(url);
    }

    /// <summary>Downloads the bundle if necessary. Also completes if the download fails.</summary>
    public Task DownloadBundle(string id)
    {
        Logger.Log($"{Tag} Downloading asset bundle with id \"{id}\"");
        return TryFindUrl(id, out var url) ? loader.LoadAssetBundleToCache(url) : Task.CompletedTask;
    }

    /// <summary>Returns the bundle, downloading it first if necessary. Returns null if it is unavailable.</summary>
    public async Task<Bundle?> LoadAssetBundle(string id)
    {
        if (!IsCorrectAssetBundleId(id)) return null;

        await DownloadBundle(id);
        return LoadCachedAssetBundle(id);
    }

    /// <summary>
    /// Returns the bundle, loading it from the disk cache if necessary. Returns null if it cannot be loaded.
    /// </summary>
    public Bundle? LoadCachedAssetBundle(string id)
    {
        Logger.Log($"{Tag} Loading cached asset bundle with id \"{id}\"");
        return TryFindUrl(id, out var url) ? loader.LoadCachedAssetBundle(url) : null;
    }

    /// <summary>
    /// Queues all known bundles that are not cached yet, and moves those with a high priority forward. Does nothing if
    /// <see cref="AutoDownload"/> is false.
    /// </summary>
    /// <param name="downloadDelay">
    /// The number of seconds to wait first. Further calls with a delay do nothing during the wait.
    /// </param>
    public async Task DownloadAllAssetBundles(int downloadDelay)
    {
        if (!AutoDownload) return;
        if (!await Delay(downloadDelay)) return;

        loader.RefillQueue(() =>
        {
            foreach (var id in config.Keys) _ = DownloadBundle(id);
            foreach (var id in priorityBundles.Where(config.ContainsKey)) SetBundleLoadHighPriority(id);
        });
    }

    public void CancelDownloadAllAssetBundlesDelay() => runningDelay?.Cancel();

    /// <summary>Keeps a bundle even if the server stops listing it.</summary>
    public void AddPersistentBundle(string id)
    {
        Logger.Log($"{Tag} Marking asset bundle \"{id}\" to be persistent");
        if (persistentBundles.Add(id)) SimpleStorage.Instance.Save(PersistentKey, persistentBundles);
    }

    public void RemovePersistentBundle(string id)
    {
        Logger.Log($"{Tag} Removing asset bundle \"{id}\" from persistent");
        if (persistentBundles.Remove(id)) SimpleStorage.Instance.Save(PersistentKey, persistentBundles);
    }

    public void DeleteBundle(string id)
    {
        Logger.Log($"{Tag} Deleting asset bundle \"{id}\"");
        if (!TryFindUrl(id, out var url)) return;

        config.Remove(id);
        loader.DeleteBundle(url);
    }

    protected void SaveConfig() => SimpleStorage.Instance.Save(ConfigKey, config);

    /// <summary>Applies the server's list of bundles. Entries without an id or a URL are skipped.</summary>
    void UpdateConfig(JToken bundleList)
    {
        if (bundleList is not JObject bundles)
        {
            Logger.LogError($"{Tag} Invalid list of bundles from the server: {bundleList.Type}");
            return;
        }

        var unlistedIds = config.Keys.Where(id => !bundles.ContainsKey(id) && !persistentBundles.Contains(id));
        foreach (var id in unlistedIds.ToArray()) DeleteBundle(id);

        foreach (var (id, item) in bundles)
        {
            if (id != "" && item is JObject && item["url"] is JValue { Value: string { Length: > 0 } url })
            {
                config[id] = new() { Url = url };
            }
            else
            {
                Logger.LogError($"{Tag} Skipped bundle \"{id}\" from the server: missing id or URL");
            }
        }
        SaveConfig();
    }

    /// <summary>
    /// Waits for the given time or until the delay is cancelled, then returns true. If another delay is already
    /// running, returns false immediately, unless the time is 0.
    /// </summary>
    async Task<bool> Delay(int seconds)
    {
        if (seconds == 0) return true;
        if (runningDelay is not null) return false;

        using var delay = new CancellationTokenSource();
        runningDelay = delay;
        if (seconds < 0) delay.Cancel();
        try
        {
            var milliseconds = (int)Math.Clamp(seconds * 1000L, 0, int.MaxValue);
            await Time.Delay(milliseconds, delay.Token);
        }
        catch (OperationCanceledException)
        {
            Logger.Log($"{Tag} Skip delay. Start download all asset bundles now");
        }
        runningDelay = null;
        return true;
    }

    bool TryFindUrl(string? id, out string url)
    {
        url = "";
        if (string.IsNullOrEmpty(id) || !config.TryGetValue(id, out var item))
        {
            Logger.LogError($"{Tag} Bundle id \"{id}\" is not present in config");
            return false;
        }

        url = item.Url ?? "";
        return true;
    }
}
