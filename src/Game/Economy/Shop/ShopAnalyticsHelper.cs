using System.Globalization;

namespace Zorvane.Scripts.Managers;

/// <summary>
/// Saves the details of each product's last purchase when it starts, because it may only complete in a later session.
/// </summary>
public static class ShopAnalyticsHelper
{
    /// <summary>The name of the coin currency in analytics events.</summary>
    public const string Currency = "HC";

    const string ItemBeingPurchasedPrefsKey = "Store/ItemBeingPurchased/";

    public static void SavePaymentParams(ShopItemWrapper item)
    {
        var price = item.ShopItem.CurrentPrice;
        var details = new Dictionary<string, string?>
        {
            ["itemtype"] = Currency,
            ["app_store_id"] = price?.StoreProductId,
            ["dollar_value"] = price?.Currency.ToString(CultureInfo.InvariantCulture),
        };
        PrefsEx.SetObject(ItemBeingPurchasedPrefsKey + item.Product.Id, details);
        Prefs.SaveSoon();
    }

    /// <summary>Returns an empty dictionary if the player has never tried to buy the product.</summary>
    public static Dictionary<string, string?> GetPaymentParams(string productId) =>
        PrefsEx.GetObject<Dictionary<string, string?>>(ItemBeingPurchasedPrefsKey + productId, null) ?? [];
}
