namespace Zorvane.Scripts.Assets;

/// <summary>Loads asset bundles by ID from local storage.</summary>
public interface IAssetBundleProvider
{
    /// <summary>Loads a bundle, or returns null if it is not available locally.</summary>
    Bundle? LoadAssetBundle(string bundleId);
    bool IsBundleCached(string bundleId);
}

/// <summary>Combines several providers. Each bundle is loaded from the first provider that has it.</summary>
public sealed class MultipleBundleProvider(params IAssetBundleProvider[] bundleProviders) : IAssetBundleProvider
{
    public Bundle? LoadAssetBundle(string bundleId) => bundleProviders
        .Select(provider => provider.LoadAssetBundle(bundleId))
        .FirstOrDefault(static bundle => bundle is not null);

    public bool IsBundleCached(string bundleId) =>
        Array.Exists(bundleProviders, provider => provider.IsBundleCached(bundleId));
}
