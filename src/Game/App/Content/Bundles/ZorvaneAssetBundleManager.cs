using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;

namespace Zorvane.Scripts.Assets;

/// <summary>How far the bundles are that something waits for.</summary>
public enum AssetsDownloadState : byte { Failed, Queued, Loading, Loaded }

/// <summary>The game's downloaded bundles: to those that the server lists come those that events name by their address.</summary>
/// <param name="movedFrom">The host where older versions found the bundles; those have moved to <paramref name="host"/>.</param>
public sealed partial class ZorvaneAssetBundleManager(string? movedFrom = null, string? host = null)
    : AssetBundleManager, IAssetBundleProvider
{
    const string OldManifestKey = "Zorvane.Scripts.AssetBundles.AssetBundleManifestManager+ManifestData_Dictionary`2";

    /// <summary>All bundles that can be had.</summary>
    public IReadOnlyCollection<string> BundleIds => config.Keys;

    public override void Init()
    {
        if (SimpleStorage.Instance.Load<JObject>(OldManifestKey, null) is { } manifests)
        {
            SimpleStorage.Instance.Save(AssetBundleManifestManager.StorageKey, manifests);
            SimpleStorage.Instance.Delete(OldManifestKey);
        }
        base.Init();
        foreach (var item in config.Values) MigrateBundleConfigUrl(item);
    }

    public void AddBundleConfigItem(string bundleId, AssetBundleConfigItem item)
    {
        ArgumentException.ThrowIfNullOrEmpty(bundleId);
        ArgumentNullException.ThrowIfNull(item);
        MigrateBundleConfigUrl(item);
        config[bundleId] = item;
        SaveConfig();
    }

    /// <summary>Adds a bundle under the last part of its address, and returns this id.</summary>
    public string AddBundleConfigItem(AssetBundleConfigItem item)
    {
        var bundleId = item.Url?.Split('/')[^1] ?? "";
        AddBundleConfigItem(bundleId, item);
        return bundleId;
    }

    /// <summary>Null for an address that no bundle has.</summary>
    public string? GetAssetBundleId(string url) => config.FirstOrDefault(entry => entry.Value.Url == url).Key;

    public bool IsAssetBundlePresentInConfig(string? bundleId) => !string.IsNullOrEmpty(bundleId) && config.ContainsKey(bundleId);

    Bundle? IAssetBundleProvider.LoadAssetBundle(string bundleId) =>
        IsAssetBundlePresentInConfig(bundleId) ? LoadCachedAssetBundle(bundleId) : null;

    public AssetsDownloadState GetAssetsDownloadState(IReadOnlyList<string> bundleIds) =>
        bundleIds.All(IsBundleCached) ? AssetsDownloadState.Loaded
        : bundleIds.Any(IsBundleFailed) ? AssetsDownloadState.Failed
        : GetAssetsLoadingProgress(bundleIds) > 0 ? AssetsDownloadState.Loading
        : AssetsDownloadState.Queued;

    public void ForceDeleteAllBundles()
    {
        foreach (var bundleId in config.Keys.ToArray()) DeleteBundle(bundleId);
    }

    /// <summary>Ends a loaded bundle and what was loaded from it.</summary>
    public static void UnloadBundle(string bundleId) =>
        Bundle.Loaded.FirstOrDefault(bundle => bundle.Name == bundleId)?.Unload(withAssets: true);

    /// <summary>Takes over the documents of a player on another platform, where the bundles have other addresses.</summary>
    public void DebugFixSaveFile()
    {
        Init();
        foreach (var item in config.Values) item.Url = ForThisPlatform(item.Url);
        SaveConfig();
    }

    /// <summary>The address at which the game finds a bundle that another platform's game has found at this one.</summary>
    public static string? ForThisPlatform(string? url) => url is null ? null : OtherPlatform.Replace(url, "android");

    /// <summary>Matches the name of the other platform only as a whole word, and not as the end of "studios".</summary>
    [GeneratedRegex("(?<![A-Za-z])ios(?![A-Za-z])")]
    private static partial Regex OtherPlatform { get; }

    void MigrateBundleConfigUrl(AssetBundleConfigItem item)
    {
        if (host is not null && Uri.TryCreate(item.Url, UriKind.Absolute, out var url) && url.Host == movedFrom)
            item.Url = new UriBuilder(url) { Host = host }.Uri.AbsoluteUri;
    }
}
