namespace Zorvane.Scripts.Assets;

/// <summary>Loads the first asset of a type from a bundle, on demand.</summary>
public sealed class AssetBundleWrapper<T>(IAssetBundleProvider assetBundleProvider, string assetBundleId)
    where T : EngineObject
{
    T? bundleObject;

    /// <summary>The asset, or null while it is unavailable.</summary>
    public T? BundleObject
    {
        get
        {
            if (bundleObject.Alive()) return bundleObject;

            var bundle = assetBundleProvider.LoadAssetBundle(assetBundleId);
            bundleObject = bundle?.LoadAll<T>().FirstOrDefault();
            return bundleObject;
        }
    }
}
