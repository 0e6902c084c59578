namespace Zorvane.Scripts.Assets;

/// <summary>Finds bundles by their ids, wherever they come from. It downloads none.</summary>
public interface IAssetBundleProvider
{
    /// <summary>Null while the bundle is not there.</summary>
    Bundle? LoadAssetBundle(string bundleId);
    bool IsBundleCached(string bundleId);
}

/// <summary>Asks one provider after the other.</summary>
public sealed class MultipleBundleProvider(params IAssetBundleProvider[] bundleProviders) : IAssetBundleProvider
{
    public Bundle? LoadAssetBundle(string bundleId) =>
        bundleProviders.Select(provider => provider.LoadAssetBundle(bundleId)).FirstOrDefault(static bundle => bundle is not null);

    public bool IsBundleCached(string bundleId) => Array.Exists(bundleProviders, provider => provider.IsBundleCached(bundleId));
}
