using Newtonsoft.Json.Linq;

namespace Corvantis;

/// <summary>
/// The content that is not in the program: knows which bundles the server lists, downloads them all in the background, and deletes those
/// that are listed no longer.
/// </summary>
public class AssetBundleManager
{
    protected const string ConfigKey = "asset_bundle_config";
    const string PersistentKey = "persistent_asset_bundles", DelayKey = "autoloading_assets_delay";
    internal const string Tag = "[QRVSDK][AssetBundles]";

    /// <summary>The known bundles by their ids, in the order of their downloads.</summary>
    protected readonly OrderedDictionary<string, AssetBundleConfigItem> config = [];

    readonly AssetBundleLoader loader = new();
    readonly List<string> priorityBundles = [];
    HashSet<string> persistentBundles = [];
    CancellationTokenSource? downloadDelay;

    /// <summary>Off, only those bundles are downloaded that somebody asks for.</summary>
    public bool AutoDownload { get; set; } = true;

    public virtual void Init()
    {
        persistentBundles = SimpleStorage.Instance.Load<HashSet<string>>(PersistentKey, null) ?? [];
        foreach (var (id, item) in SimpleStorage.Instance.Load<Dictionary<string, AssetBundleConfigItem>>(ConfigKey, null) ?? [])
            config[id] = item;
        SDK.GameServer.InitCallCompleted -= HandleInitCall;
        SDK.GameServer.InitCallCompleted += HandleInitCall;
    }

    public virtual void HandleInitCall(InitCallResponse response)
    {
        if (response.GetCustomSection<JToken>(ConfigKey) is { } listed) UpdateConfig(listed);
        TaskExtensions.RunTask(() => DownloadAllAssetBundles(SDK.RemoteConfig.GetInt(DelayKey)));
    }

    /// <summary>False, with an error in the log, for a bundle that nobody named.</summary>
    public bool IsCorrectAssetBundleId(string? id) => TryFindUrl(id, out _);

    public bool IsBundleCached(string id) => TryFindUrl(id, out var url) && AssetBundleLoader.IsBundleCached(url);

    /// <summary>The last download failed, or there is nothing to download.</summary>
    public bool IsBundleFailed(string id) => !TryFindUrl(id, out var url) || loader.IsBundleFailed(url);

    /// <summary>The share that has arrived in this run, from 0 to 1.</summary>
    public float BundleProgress(string id) => TryFindUrl(id, out var url) ? loader.BundleProgress(url) : 0;

    /// <summary>The mean of all.</summary>
    public float GetAssetsLoadingProgress(IReadOnlyList<string> ids) => ids.Count == 0 ? 0 : ids.Average(BundleProgress);

    /// <summary>Downloads the bundle next. The last one that was asked for is the first.</summary>
    public void SetBundleLoadHighPriority(string id)
    {
        if (!TryFindUrl(id, out var url)) return;
        if (!priorityBundles.Contains(id)) priorityBundles.Add(id);
        loader.SetHighPriority(url);
    }

    /// <summary>Ends when the bundle is there or cannot be had.</summary>
    public Task DownloadBundle(string id)
    {
        Logger.Log($"{Tag} Downloading asset bundle with id \"{id}\"");
        return TryFindUrl(id, out var url) ? loader.LoadAssetBundleToCache(url) : Task.CompletedTask;
    }

    /// <summary>The bundle, downloaded if need be; null when it cannot be had.</summary>
    public async Task<Bundle?> LoadAssetBundle(string id)
    {
        if (!IsCorrectAssetBundleId(id)) return null;
        await DownloadBundle(id);
        return LoadCachedAssetBundle(id);
    }

    /// <summary>Null while the bundle is not there.</summary>
    public Bundle? LoadCachedAssetBundle(string id)
    {
        Logger.Log($"{Tag} Loading cached asset bundle with id \"{id}\"");
        return TryFindUrl(id, out var url) ? loader.LoadCachedAssetBundle(url) : null;
    }

    /// <summary>Queues all known bundles anew, those that somebody waits for first.</summary>
    /// <param name="downloadDelay">Seconds to leave the network to others. Who comes meanwhile relies on the download after them.</param>
    public async Task DownloadAllAssetBundles(int downloadDelay)
    {
        if (!AutoDownload || !await Delay(downloadDelay)) return;
        var dropped = loader.ClearQueue();
        foreach (var id in config.Keys) _ = DownloadBundle(id);
        foreach (var id in priorityBundles.Where(config.ContainsKey)) SetBundleLoadHighPriority(id);
        loader.Release(dropped);
    }

    public void CancelDownloadAllAssetBundlesDelay() => downloadDelay?.Cancel();

    /// <summary>Keeps a bundle also when the server lists it no longer.</summary>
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

    /// <summary>Takes over what the server lists. An entry that names no address is left out.</summary>
    void UpdateConfig(JToken listed)
    {
        if (listed is not JObject bundles)
        {
            Logger.LogError($"{Tag} The server's list of bundles is none: {listed.Type}");
            return;
        }
        foreach (var id in config.Keys.Where(id => !bundles.ContainsKey(id) && !persistentBundles.Contains(id)).ToArray()) DeleteBundle(id);
        foreach (var (id, item) in bundles)
            if (id != "" && item is JObject && item["url"] is JValue { Value: string { Length: > 0 } url })
                config[id] = new() { Url = url };
            else Logger.LogError($"{Tag} The server lists bundle \"{id}\" without an address");
        SaveConfig();
    }

    /// <summary>False when another wait is on. A cancelled one ends at once, and ends well.</summary>
    async Task<bool> Delay(int seconds)
    {
        if (seconds == 0) return true;
        if (downloadDelay is not null) return false;
        using var delay = downloadDelay = new();
        if (seconds < 0) delay.Cancel();
        try { await Time.Delay((int)Math.Min(seconds * 1000L, int.MaxValue), delay.Token); }
        catch (OperationCanceledException) { Logger.Log($"{Tag} Skip delay. Start download all asset bundles now"); }
        downloadDelay = null;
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
