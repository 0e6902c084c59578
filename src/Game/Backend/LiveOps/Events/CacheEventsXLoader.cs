namespace Corvantis.LiveOps;

/// <summary>Loads the timed events from the service; while that has not answered in this run, from the cache if it has any.</summary>
public sealed class CacheEventsXLoader(
    EventsCurrentRequestHandler requestHandler, FileDataCache<EventsCurrentResponse> cache, RequestToken initialization,
    ILiveOpsLogger logger)
{
    public async Task<EventsCurrentResponse?> LoadDataAsync()
    {
        // In every case, so that the cache is renewed as soon as the service is there.
        var load = LoadFromServer();
        if (initialization.Free)
        {
            logger.Log("[QRVLiveOps] Token is free, request events from server.");
            return await load;
        }
        logger.Log("[QRVLiveOps] Token is busy, load events from cache.");
        return cache.LoadData() ?? await load;
    }

    async Task<EventsCurrentResponse?> LoadFromServer()
    {
        await requestHandler.InvokeAsync();
        return requestHandler.EventsCurrentResponse;
    }
}
