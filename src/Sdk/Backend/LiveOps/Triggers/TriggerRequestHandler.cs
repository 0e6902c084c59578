namespace Corvantis.LiveOps;

/// <summary>
/// Sends the queued triggers, which are events in the game that a campaign may respond to with creatives.
/// </summary>
/// <param name="initialization">Busy until requests can be sent.</param>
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

    /// <summary>Sends all triggers that are queued now. Returns whether the service has accepted them.</summary>
    async Task<bool> SendBatch()
    {
        var triggers = user.TriggerQueue.Select(static queued => queued.Trigger);
        var request = requests.Create() with { Triggers = [.. triggers] };
        var response = await client.PostAsync<LiveOpsCampaignsResponse>("/api/v1/campaigns", request);
        if (response is null) return false;

        user.ClearSentAttributes(request.Attributes);
        user.RemoveAcceptedTriggers(request.Triggers.Length);
        foreach (var creative in response.Creatives ?? []) Log.Guard(() => receive(creative));
        return true;
    }
}
