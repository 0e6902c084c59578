namespace Corvantis.LiveOps;

/// <summary>Loads the timed events from the service; while that has not answered in this run, from the cache if it has any.</summary>
public sealed class CacheEventsXLoader(
    EventsCurrentRequestHandler requestHandler, FileDataCache<EventsCurrentResponse> cache, RequestToken initialization,
    ILiveOpsLogger logger)
{
    /// <summary>The one load that waits for the service's first answer, however often events are asked for until it ends.</summary>
    Task<EventsCurrentResponse?>? firstLoad;

    public async Task<EventsCurrentResponse?> LoadDataAsync()
    {
        if (initialization.Free)
        {
            logger.Log("[QRVLiveOps] Token is free, request events from server.");
            return await (firstLoad is { IsCompleted: false } ? firstLoad : LoadFromServer());
        }
        logger.Log("[QRVLiveOps] Token is busy, load events from cache.");
        firstLoad ??= LoadFromServer();   // also when there is a cache, which is then renewed as soon as the service is there
        if (cache.LoadData() is { } cached)
        {
            logger.Log("[QRVLiveOps] Cache is not empty, return events from cache.");
            return cached;
        }
        logger.Log("[QRVLiveOps] Cache is empty, load events from server.");
        return await firstLoad;
    }

    async Task<EventsCurrentResponse?> LoadFromServer()
    {
        await requestHandler.InvokeAsync();
        return requestHandler.EventsCurrentResponse;
    }
}
