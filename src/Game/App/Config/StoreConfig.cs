namespace Zorvane.Scripts.Configs;

/// <summary>Which store this build is for, and where the game's page is in each.</summary>
public sealed class StoreConfig : Asset
{
    public enum BuildVariant { Default = -1, Google = 0, Amazon = 1, Samsung = 2, Apple = 3, Apple_Cn = 4 }

    public BuildVariant buildVariantAndroid = BuildVariant.Default;
    public string googlePlayStoreUrl = "", amazonStoreUrl = "", samsungStoreUrl = "", appleStoreUrl = "", appleStoreChUrl = "";

    public static StoreConfig Instance =>
        Resources.Load<StoreConfig>("StoreConfig") ?? throw new InvalidOperationException("The asset 'StoreConfig' is missing");

    /// <summary>Empty for a build that belongs to no store.</summary>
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
