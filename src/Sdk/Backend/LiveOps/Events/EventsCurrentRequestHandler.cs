namespace Corvantis.LiveOps;

/// <summary>Requests the player's timed events.</summary>
public sealed class EventsCurrentRequestHandler(
    LiveOpsRequestCreator requests,
    EngineHttpClient client,
    FileDataCache<EventsCurrentResponse> cache,
    RequestToken initialization)
    : BaseRequestHandler(RequestOrder.Waiting, initialization)
{
    /// <summary>The result of the last request, or the cached events if it failed.</summary>
    public EventsCurrentResponse? EventsCurrentResponse { get; private set; }

    protected override async Task HandleAsync()
    {
        var response = await client.PostAsync<EventsCurrentResponse>("/api/v1/events/current", requests.Create());
        if (response is not null) cache.CacheData(response);
        EventsCurrentResponse = response ?? cache.LoadData();
    }
}
