namespace Zorvane.Scripts.Assets;

/// <summary>The gems of one bundle, which is downloaded before all others.</summary>
public sealed class GemsConfigHolder
{
    AssetBundleWrapper<GemsConfigAssetsHolder>? config;

    public void Initialize(IAssetBundleProvider assetBundleProvider, string? assetBundleId)
    {
        if (string.IsNullOrEmpty(assetBundleId)) return;
        SDK.AssetBundles.SetBundleLoadHighPriority(assetBundleId);
        config = new(assetBundleProvider, assetBundleId);
    }

    /// <summary>Null until the bundle is there.</summary>
    public GemsConfigAssetsHolder? GetConfig() => config?.BundleObject;
}
