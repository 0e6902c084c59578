namespace Zorvane.Scripts.Configs;

/// <summary>Specifies the app store that this build targets, and the URL of the game's page in each store.</summary>
public sealed class StoreConfig : Asset
{
    public enum BuildVariant { Default = -1, Google = 0, Amazon = 1, Samsung = 2, Apple = 3, Apple_Cn = 4 }

    public BuildVariant buildVariantAndroid = BuildVariant.Default;
    public string googlePlayStoreUrl = "";
    public string amazonStoreUrl = "";
    public string samsungStoreUrl = "";
    public string appleStoreUrl = "";
    public string appleStoreChUrl = "";

    public static StoreConfig Instance =>
        Resources.Load<StoreConfig>("StoreConfig")
        ?? throw new InvalidOperationException("The asset 'StoreConfig' is missing");

    /// <summary>
    /// Returns the URL of the game's page in the targeted store, or an empty string if there is none.
    /// </summary>
    public string GetStoreUrl() => buildVariantAndroid switch
    {
        BuildVariant.Google => googlePlayStoreUrl,
        BuildVariant.Amazon => amazonStoreUrl,
        BuildVariant.Samsung => samsungStoreUrl,
        BuildVariant.Apple => appleStoreUrl,
        BuildVariant.Apple_Cn => appleStoreChUrl,
        _ => "",
    };
}
