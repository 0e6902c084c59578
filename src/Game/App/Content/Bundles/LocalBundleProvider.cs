namespace Zorvane.Scripts.Assets;

/// <summary>Provides the bundles that ship with the game.</summary>
public sealed class LocalBundleProvider(string folder) : IAssetBundleProvider
{
    readonly Dictionary<string, Bundle> localAssetBundles = [];

    public bool IsBundleCached(string bundleId) =>
        localAssetBundles.ContainsKey(bundleId) || FindFile(bundleId) is not null;

    public Bundle? LoadAssetBundle(string bundleId)
    {
        // A bundle that has been unloaded no longer has any assets, so load it again.
        if (localAssetBundles.TryGetValue(bundleId, out var known) && Bundle.Loaded.Contains(known)) return known;
        if (FindFile(bundleId) is not { } path) return null;

        if (Bundle.FromFile(path) is not { } bundle)
        {
            ZorvaneLogger.LogError($"[AssetBundles] Bundle \"{bundleId}\" could not be loaded StreamingAssets folder");
            return null;
        }

        localAssetBundles[bundleId] = bundle;
        return bundle;
    }

    /// <summary>
    /// Returns the path of a bundle's file, or null if there is none. IDs come from servers, so any that point outside
    /// the folder are rejected.
    /// </summary>
    string? FindFile(string bundleId) =>
        SafeFile.TryResolve(folder, bundleId, out var path) && File.Exists(path) ? path : null;
}
