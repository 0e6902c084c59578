namespace Corvantis.LiveOps;

/// <summary>
/// Loads the shop's catalogue from the service. Until the service has become available, returns the cached one.
/// </summary>
public sealed class CacheProxyShopLoader(
    LoadShopRequestHandler requestHandler,
    RequestToken initialization,
    LiveOpsUser user,
    ShopCache cache,
    ILiveOpsLogger logger)
{
    public async Task<ShopResult> LoadShopAsync()
    {
        if (!initialization.Free)
        {
            logger.Log("[QRVLiveOps] Init request in progress, load shop from cache.");
            user.Shop = cache.LoadData();
            return new(user.Shop, RequestWasSuccessful: false);
        }

        logger.Log("[QRVLiveOps] Init request was successful, request shop from server.");
        var isSuccessful = await requestHandler.InvokeAsync();
        // If the request failed and no catalogue is known, keep the cache as it is.
        if (isSuccessful || user.Shop is not null) cache.CacheData(user.Shop);
        return new(user.Shop, isSuccessful);
    }
}
