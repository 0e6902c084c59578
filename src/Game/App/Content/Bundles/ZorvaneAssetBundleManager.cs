using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;

namespace Zorvane.Scripts.Assets;

/// <summary>The download state of a group of bundles.</summary>
public enum AssetsDownloadState : byte { Failed, Queued, Loading, Loaded }

/// <summary>
/// Manages downloadable bundles: those listed by the server, and those that old journey saves refer to by URL.
/// </summary>
/// <param name="formerHost">
/// The bundles' former host. Its URLs are rewritten to point to <paramref name="host"/>.
/// </param>
public sealed partial class ZorvaneAssetBundleManager(string? formerHost = null, string? host = null)
    : AssetBundleManager, IAssetBundleProvider
{
    const string OldManifestKey = "Zorvane.Scripts.AssetBundles.AssetBundleManifestManager+ManifestData_Dictionary`2";

    /// <summary>The IDs of all known bundles.</summary>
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

    /// <summary>Adds a bundle, using the last segment of its URL as the ID, and returns that ID.</summary>
    public string AddBundleConfigItem(AssetBundleConfigItem item)
    {
        var bundleId = item.Url?.Split('/')[^1] ?? "";
        AddBundleConfigItem(bundleId, item);
        return bundleId;
    }

    /// <summary>Returns the ID of the bundle with this URL, or null if there is none.</summary>
    public string? GetAssetBundleId(string url) => config.FirstOrDefault(entry => entry.Value.Url == url).Key;

    public bool IsAssetBundlePresentInConfig(string? bundleId) =>
        !string.IsNullOrEmpty(bundleId) && config.ContainsKey(bundleId);

    Bundle? IAssetBundleProvider.LoadAssetBundle(string bundleId) =>
        IsAssetBundlePresentInConfig(bundleId) ? LoadCachedAssetBundle(bundleId) : null;

    public AssetsDownloadState GetAssetsDownloadState(IReadOnlyList<string> bundleIds)
    {
        if (bundleIds.All(IsBundleCached)) return AssetsDownloadState.Loaded;
        if (bundleIds.Any(IsBundleFailed)) return AssetsDownloadState.Failed;
        return GetAssetsLoadingProgress(bundleIds) > 0 ? AssetsDownloadState.Loading : AssetsDownloadState.Queued;
    }

    public void ForceDeleteAllBundles()
    {
        foreach (var bundleId in config.Keys.ToArray()) DeleteBundle(bundleId);
    }

    /// <summary>Unloads a bundle together with its assets.</summary>
    public static void UnloadBundle(string bundleId) =>
        Bundle.Loaded.FirstOrDefault(bundle => bundle.Name == bundleId)?.Unload(withAssets: true);

    /// <summary>
    /// Rewrites all bundle URLs for this platform. Needed after a tester loads save data from another platform.
    /// </summary>
    public void DebugFixSaveFile()
    {
        Init();
        foreach (var item in config.Values) item.Url = ForThisPlatform(item.Url);
        SaveConfig();
    }

    /// <summary>Converts another platform's bundle URL to the corresponding URL for this platform.</summary>
    public static string? ForThisPlatform(string? url) => url is null ? null : OtherPlatform.Replace(url, "android");

    /// <summary>Matches "ios" only as a whole word, so that words like "studios" are left alone.</summary>
    [GeneratedRegex("(?<![A-Za-z])ios(?![A-Za-z])")]
    private static partial Regex OtherPlatform { get; }

    void MigrateBundleConfigUrl(AssetBundleConfigItem item)
    {
        if (host is null || !Uri.TryCreate(item.Url, UriKind.Absolute, out var url)) return;
        if (url.Host == formerHost) item.Url = new UriBuilder(url) { Host = host }.Uri.AbsoluteUri;
    }
}
