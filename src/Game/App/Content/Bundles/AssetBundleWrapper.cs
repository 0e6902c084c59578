namespace Zorvane.Scripts.Assets;

/// <summary>The main object of a bundle, loaded on demand.</summary>
public sealed class AssetBundleWrapper<T>(IAssetBundleProvider assetBundleProvider, string assetBundleId) where T : EngineObject
{
    T? bundleObject;

    /// <summary>The bundle's main object, or null until the bundle is available.</summary>
    public T? BundleObject => bundleObject.Alive()
        ? bundleObject
        : bundleObject = assetBundleProvider.LoadAssetBundle(assetBundleId)?.LoadAll<T>().FirstOrDefault();
}
