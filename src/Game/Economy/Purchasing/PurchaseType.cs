/// <summary>
/// Turns a config word into a payment method and an ad type, which PurchaseControllerProvider
/// matches as a pair.
/// </summary>
public enum PurchaseType { NotDefined, Coins, Ad }

public enum AdType { NotDefined, Rewarded, Interstitial }

/// <summary>Parses the purchase types used in configs.</summary>
public static class PurchaseTypeHelper
{
    public static PurchaseType GetPurchaseType(string? word) => word switch
    {
        "coins" => PurchaseType.Coins,
        "rewarded_ad" or "interstitial" => PurchaseType.Ad,
        _ => PurchaseType.NotDefined,
    };

    /// <summary>
    /// An ad word missing here but known to GetPurchaseType would yield a rejecting controller.
    /// </summary>
    public static AdType GetAdType(string? word) => word switch
    {
        "rewarded_ad" => AdType.Rewarded,
        "interstitial" => AdType.Interstitial,
        _ => AdType.NotDefined,
    };
}
