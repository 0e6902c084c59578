namespace Corvantis.LiveOps;

/// <summary>Loads the catalogue from the service, or from the cache while the service has not answered in this run.</summary>
public sealed class CacheProxyShopLoader(
    LoadShopRequestHandler requestHandler, RequestToken initialization, LiveOpsUser user, ShopCache cache, ILiveOpsLogger logger)
{
    public async Task<ShopResult> LoadShopAsync()
    {
        if (initialization.Free)
        {
            logger.Log("[QRVLiveOps] Init request was successful, request shop from server.");
            await requestHandler.InvokeAsync();
            // After a failure the one of the start-up answer counts; without that the cache keeps what it has.
            if (user.LastShopRequestWasSuccessful || user.Shop is not null) cache.CacheData(user.Shop);
        }
        else
        {
            logger.Log("[QRVLiveOps] Init request in progress, load shop from cache.");
            user.Shop = cache.LoadData();
            user.LastShopRequestWasSuccessful = false;
        }
        return new(user.Shop, user.LastShopRequestWasSuccessful);
    }
}
