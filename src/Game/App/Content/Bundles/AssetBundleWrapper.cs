namespace Zorvane.Scripts.Assets;

/// <summary>The main object of a bundle, found when it is asked for and the bundle is there.</summary>
public sealed class AssetBundleWrapper<T>(IAssetBundleProvider assetBundleProvider, string assetBundleId) where T : EngineObject
{
    T? bundleObject;

    /// <summary>Null until there is one.</summary>
    public T? BundleObject => bundleObject.Alive()
        ? bundleObject
        : bundleObject = assetBundleProvider.LoadAssetBundle(assetBundleId)?.LoadAll<T>().FirstOrDefault();
}
