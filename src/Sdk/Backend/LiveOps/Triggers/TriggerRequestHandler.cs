namespace Corvantis.LiveOps;

/// <summary>Sends the queued triggers, all there are at a time, until the service has accepted every one.</summary>
/// <param name="receive">Takes every creative that a campaign answers with.</param>
public sealed class TriggerRequestHandler(
    LiveOpsRequestCreator requests, LiveOpsUser user, EngineHttpClient client, RequestToken initialization,
    Action<CreativeModel> receive)
    : BaseRequestHandler(RequestOrder.Interruption, initialization)
{
    const int RetrySeconds = 1;

    /// <summary>Looks at the queue once more when the run is over: what came in its last moment has started none of its own.</summary>
    public override async Task InvokeAsync()
    {
        do await base.InvokeAsync();
        while (RequestToken.Free && user.TriggerQueue.Count > 0);
    }

    protected override async Task HandleAsync()
    {
        while (user.TriggerQueue.Count > 0)
            if (!await SendBatch()) await Time.Seconds(RetrySeconds);
    }

    async Task<bool> SendBatch()
    {
        var request = requests.Create() with { Triggers = [.. user.TriggerQueue.Select(static t => t.Trigger)] };
        if (await client.PostAsync<LiveOpsCampaignsResponse>("/api/v1/campaigns", request) is not { } response) return false;
        user.ClearSentAttributes(request.Attributes);
        user.ReleaseTriggers(request.Triggers.Length);
        foreach (var creative in response.Creatives ?? []) Log.Guard(() => receive(creative));
        return true;
    }
}
