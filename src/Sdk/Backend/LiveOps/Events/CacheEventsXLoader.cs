namespace Corvantis.LiveOps;

/// <summary>
/// Loads the timed events from the service. Until the service has become available, returns the cached response or, if
/// there is none, waits.
/// </summary>
public sealed class CacheEventsXLoader(
    EventsCurrentRequestHandler requestHandler,
    FileDataCache<EventsCurrentResponse> cache,
    RequestToken initialization,
    ILiveOpsLogger logger)
{
    /// <summary>The request made before the service became available, if any.</summary>
    Task<EventsCurrentResponse?>? firstLoad;

    public async Task<EventsCurrentResponse?> LoadDataAsync()
    {
        if (initialization.Free)
        {
            logger.Log("[QRVLiveOps] Token is free, request events from server.");
            if (firstLoad is { IsCompleted: false }) return await firstLoad;
            return await requestHandler.InvokeAsync();
        }

        logger.Log("[QRVLiveOps] Token is busy, load events from cache.");
        // Needed even if there are cached events, to refresh them as soon as the service is available.
        firstLoad ??= requestHandler.InvokeAsync();
        if (cache.LoadData() is { } cached)
        {
            logger.Log("[QRVLiveOps] Cache is not empty, return events from cache.");
            return cached;
        }

        logger.Log("[QRVLiveOps] Cache is empty, load events from server.");
        return await firstLoad;
    }
}
