namespace Zorvane.Scripts.Assets;

/// <summary>Provides the gems config from an asset bundle, which is downloaded with high priority.</summary>
public sealed class GemsConfigHolder
{
    AssetBundleWrapper<GemsConfigAssetsHolder>? config;

    public void Initialize(IAssetBundleProvider assetBundleProvider, string? assetBundleId)
    {
        if (string.IsNullOrEmpty(assetBundleId)) return;

        SDK.AssetBundles.SetBundleLoadHighPriority(assetBundleId);
        config = new(assetBundleProvider, assetBundleId);
    }

    /// <summary>Returns the gems config, or null until its bundle is available.</summary>
    public GemsConfigAssetsHolder? GetConfig() => config?.BundleObject;
}
