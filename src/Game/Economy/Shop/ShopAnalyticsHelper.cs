using System.Globalization;

namespace Zorvane.Scripts.Managers;

/// <summary>Remembers how each product was last paid for, since the store may answer in a later run.</summary>
public static class ShopAnalyticsHelper
{
    /// <summary>As events name the coins.</summary>
    public const string Currency = "HC";

    const string ItemBeingPurchasedPrefsKey = "Store/ItemBeingPurchased/";

    public static void SavePaymentParams(ShopItemWrapper item)
    {
        var price = item.ShopItem.CurrentPrice;
        PrefsEx.SetObject(ItemBeingPurchasedPrefsKey + item.Product.Id, new Dictionary<string, string?>
        {
            ["itemtype"] = Currency,
            ["app_store_id"] = price?.StoreProductId,
            ["dollar_value"] = price?.Currency.ToString(CultureInfo.InvariantCulture),
        });
        Prefs.SaveSoon();
    }

    /// <summary>Empty for a product that nobody has tried to buy.</summary>
    public static Dictionary<string, string?> GetPaymentParams(string productId) =>
        PrefsEx.GetObject<Dictionary<string, string?>>(ItemBeingPurchasedPrefsKey + productId, null) ?? [];
}
