namespace Corvantis.LiveOps;

/// <summary>Asks for the timed events that run now.</summary>
public sealed class EventsCurrentRequestHandler(
    LiveOpsRequestCreator requests, EngineHttpClient client, FileDataCache<EventsCurrentResponse> cache, RequestToken initialization)
    : BaseRequestHandler(RequestOrder.Waiting, initialization)
{
    /// <summary>What the last request brought: the events of the service, or of the cache when it failed.</summary>
    public EventsCurrentResponse? EventsCurrentResponse { get; private set; }

    protected override async Task HandleAsync()
    {
        var response = await client.PostAsync<EventsCurrentResponse>("/api/v1/events/current", requests.Create());
        if (response is not null) cache.CacheData(response);
        EventsCurrentResponse = response ?? cache.LoadData();
    }
}
