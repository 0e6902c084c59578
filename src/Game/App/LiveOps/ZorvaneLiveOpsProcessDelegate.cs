/*
 * Connects the live-ops library to the game's in-app purchase service and localization.
 * Constructing the object also registers it, because the constructor assigns it to the ILiveOps
 * instance.
 */
using Corvantis.LiveOps;

namespace Zorvane.LiveOps;

/// <summary>Handles the purchases of live-ops offers, and provides their prices and translations.</summary>
public sealed class ZorvaneLiveOpsProcessDelegate : ILiveOpsProcessDelegate
{
    static readonly LiveOpsStoreProductMetadata unknown = new("", 0, "");

    readonly IShopScreenIAPService inAppsService;

    public ZorvaneLiveOpsProcessDelegate(ILiveOps liveOps, IShopScreenIAPService inAppsService)
    {
        this.inAppsService = inAppsService;
        liveOps.LiveOpsProcessDelegate = this;
    }

    public bool HasCachedRewardedVideo => false;

    /// <summary>
    /// Passes on only the success flag of the result. Unlike the metadata lookup, it catches
    /// nothing, so an exception from the service reaches the awaiting caller.
    /// </summary>
    public async Task<bool> MakePurchase(ShopItem shopItem) => (await inAppsService.MakePurchase(shopItem)).Success;

    /// <summary>
    /// Missing metadata and a thrown exception are both logged and end in the shared unknown value,
    /// whose price is 0.
    /// </summary>
    public LiveOpsStoreProductMetadata GetStoreProductMetadata(string storeProductId)
    {
        try
        {
            var product = new Product { StoreId = storeProductId, Type = Product.Paid };
            if (inAppsService.InApps.GetProductMetadata(product) is { } metadata)
            {
                return new(metadata.GetLocalizedPriceOrIsoCode(), metadata.LocalizedPrice, metadata.IsoCurrencyCode);
            }

            ZorvaneLogger.LogError(
                $"GetStoreProductMetadata : IAP not initialized for product {storeProductId}",
                ZorvaneLogger.Context.LiveOps);
        }
        catch (Exception e) { ZorvaneLogger.LogException(e); }
        return unknown;
    }

    public string GetTranslation(string key) => Localization.Translate(key);
}
