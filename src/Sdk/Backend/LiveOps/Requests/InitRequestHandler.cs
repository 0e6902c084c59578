namespace Corvantis.LiveOps;

/// <summary>Makes the first request after launch, retrying until it succeeds. All other requests wait for it.</summary>
public sealed class InitRequestHandler
{
    readonly LiveOpsRequestCreator requests;
    readonly LiveOpsUser user;
    readonly EngineHttpClient client;

    public InitRequestHandler(LiveOpsRequestCreator requests, LiveOpsUser user, EngineHttpClient client)
    {
        this.requests = requests;
        this.user = user;
        this.client = client;
        RequestToken.SetBusy();
    }

    /// <summary>Busy until the request has succeeded.</summary>
    public RequestToken RequestToken { get; } = new();

    public void Invoke() => TaskExtensions.RunTask(async () =>
    {
        await Time.NextFrame();   // lets the game draw its first frame

        var failures = 0;
        while (!await TryInit())
        {
            failures++;
            await Time.DelaySeconds(failures);
        }
        RequestToken.SetFree();
    });

    async Task<bool> TryInit()
    {
        try
        {
            var request = requests.Create();
            var response = await client.PostAsync<LiveOpsResponse>("/api/v1/init", request);
            if (response is null) return false;

            user.Shop = response.Catalog;
            user.ClearSentAttributes(request.Attributes);
            return true;
        }
        catch (Exception e)
        {
            Log.Exception(e);
            return false;
        }
    }
}
