namespace Zorvane.Scripts.Assets;

/// <summary>Loads bundles by id from local storage. Never downloads any.</summary>
public interface IAssetBundleProvider
{
    /// <summary>Returns null if the bundle is not available locally.</summary>
    Bundle? LoadAssetBundle(string bundleId);
    bool IsBundleCached(string bundleId);
}

/// <summary>Combines several providers; the first one that has a bundle supplies it.</summary>
public sealed class MultipleBundleProvider(params IAssetBundleProvider[] bundleProviders) : IAssetBundleProvider
{
    public Bundle? LoadAssetBundle(string bundleId) =>
        bundleProviders.Select(provider => provider.LoadAssetBundle(bundleId)).FirstOrDefault(static bundle => bundle is not null);

    public bool IsBundleCached(string bundleId) => Array.Exists(bundleProviders, provider => provider.IsBundleCached(bundleId));
}
