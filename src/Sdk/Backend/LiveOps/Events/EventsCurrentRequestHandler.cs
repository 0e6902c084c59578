namespace Corvantis.LiveOps;

/// <summary>Requests the player's timed events. Returns the cached ones if the request fails.</summary>
public sealed class EventsCurrentRequestHandler(
    LiveOpsRequestCreator requests,
    EngineHttpClient client,
    FileDataCache<EventsCurrentResponse> cache,
    RequestToken initialization)
    : BaseRequestHandler<EventsCurrentResponse?>(initialization)
{
    protected override async Task<EventsCurrentResponse?> HandleAsync()
    {
        var response = await client.PostAsync<EventsCurrentResponse>("/api/v1/events/current", requests.Create());
        if (response is null) return cache.LoadData();

        cache.CacheData(response);
        return response;
    }
}
