namespace Corvantis.LiveOps;

/// <summary>Sends all queued triggers in one batch, repeating until the queue is empty.</summary>
/// <param name="receive">Called with each creative that a campaign sends in response.</param>
public sealed class TriggerRequestHandler(
    LiveOpsRequestCreator requests,
    LiveOpsUser user,
    EngineHttpClient client,
    RequestToken initialization,
    Action<CreativeModel> receive)
    : BaseRequestHandler(RequestOrder.Interruption, initialization)
{
    const int RetrySeconds = 1;

    /// <summary>Runs again if a trigger was added too late for the previous run.</summary>
    public override async Task InvokeAsync()
    {
        do
        {
            await base.InvokeAsync();
        }
        while (RequestToken.Free && user.TriggerQueue.Count > 0);
    }

    protected override async Task HandleAsync()
    {
        while (user.TriggerQueue.Count > 0)
        {
            var isAccepted = await SendBatch();
            if (!isAccepted) await Time.DelaySeconds(RetrySeconds);
        }
    }

    async Task<bool> SendBatch()
    {
        var request = requests.Create() with { Triggers = [.. user.TriggerQueue.Select(static t => t.Trigger)] };
        var response = await client.PostAsync<LiveOpsCampaignsResponse>("/api/v1/campaigns", request);
        if (response is null) return false;

        user.ClearSentAttributes(request.Attributes);
        user.RemoveAcceptedTriggers(request.Triggers.Length);
        foreach (var creative in response.Creatives ?? []) Log.Guard(() => receive(creative));
        return true;
    }
}
