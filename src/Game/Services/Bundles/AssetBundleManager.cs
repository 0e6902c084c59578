using Newtonsoft.Json;

namespace Corvantis;

/// <summary>Where a bundle can be downloaded.</summary>
public sealed class AssetBundleConfigItem
{
    [JsonProperty("url")] public string? Url;
}

/// <summary>Stands in for the download of bundles: it knows where those are that features name, and has none.</summary>
public class AssetBundleManager
{
    protected const string ConfigKey = "asset_bundle_config";

    /// <summary>The known bundles by their ids.</summary>
    protected readonly OrderedDictionary<string, AssetBundleConfigItem> config = [];

    public virtual void Init()
    {
        foreach (var (id, item) in SimpleStorage.Instance.Load<Dictionary<string, AssetBundleConfigItem>>(ConfigKey, null) ?? [])
            config[id] = item;
    }

    /// <summary>False, with an error in the log, for a bundle that nobody named.</summary>
    public bool IsCorrectAssetBundleId(string? id)
    {
        if (!string.IsNullOrEmpty(id) && config.ContainsKey(id)) return true;
        Logger.LogError($"[QRVSDK][AssetBundles] Bundle id \"{id}\" is not present in config");
        return false;
    }

    public bool IsBundleCached(string id) => false;
    public bool IsBundleFailed(string id) => !IsCorrectAssetBundleId(id);
    public float GetAssetsLoadingProgress(IReadOnlyList<string> ids) => 0;
    public Bundle? LoadCachedAssetBundle(string id) => null;
    public void SetBundleLoadHighPriority(string id) { }
    public void DeleteBundle(string id) => config.Remove(id);
}
