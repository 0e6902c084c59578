namespace Corvantis.LiveOps;

/// <summary>Sends all queued triggers in one batch, repeating until the queue is empty.</summary>
/// <param name="receive">Called with each creative that a campaign sends in response.</param>
public sealed class TriggerRequestHandler(
    LiveOpsRequestCreator requests,
    LiveOpsUser user,
    EngineHttpClient client,
    RequestToken initialization,
    Action<CreativeModel> receive)
{
    const int RetrySeconds = 1;

    /// <summary>Busy until the service has accepted all queued triggers.</summary>
    public RequestToken RequestToken { get; } = new();

    /// <summary>Starts sending the queue, unless this is already under way.</summary>
    public void Invoke()
    {
        if (RequestToken.Free) TaskExtensions.RunTask(SendQueue);
    }

    async Task SendQueue()
    {
        RequestToken.SetBusy();
        try
        {
            await initialization.Task;
            while (user.TriggerQueue.Count > 0)
            {
                var isAccepted = await SendBatch();
                if (!isAccepted) await Time.DelaySeconds(RetrySeconds);
            }
        }
        finally
        {
            RequestToken.SetFree();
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
