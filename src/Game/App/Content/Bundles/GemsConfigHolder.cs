namespace Zorvane.Scripts.Assets;

/// <summary>The gems config from a bundle, which is downloaded with high priority.</summary>
public sealed class GemsConfigHolder
{
    AssetBundleWrapper<GemsConfigAssetsHolder>? config;

    public void Initialize(IAssetBundleProvider assetBundleProvider, string? assetBundleId)
    {
        if (string.IsNullOrEmpty(assetBundleId)) return;
        SDK.AssetBundles.SetBundleLoadHighPriority(assetBundleId);
        config = new(assetBundleProvider, assetBundleId);
    }

    /// <summary>Returns null until the bundle is available.</summary>
    public GemsConfigAssetsHolder? GetConfig() => config?.BundleObject;
}
