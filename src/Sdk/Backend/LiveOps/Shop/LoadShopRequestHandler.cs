namespace Corvantis.LiveOps;

/// <summary>Requests the catalogue, after any triggers that may change it. If that fails, the user keeps the previous one.</summary>
public sealed class LoadShopRequestHandler(
    LiveOpsRequestCreator requests, LiveOpsUser user, EngineHttpClient client, RequestToken initialization, RequestToken triggers,
    ILiveOpsLogger logger)
    : BaseRequestHandler(RequestOrder.Waiting, initialization, triggers)
{
    protected override async Task HandleAsync()
    {
        logger.Log("[QRVLiveOps] Load shop");
        var request = requests.Create();
        var response = await client.PostAsync<LiveOpsResponse>("/api/v1/catalog", request);
        user.LastShopRequestWasSuccessful = response is not null;
        if (response is null) return;
        user.Shop = response.Catalog;
        user.ClearSentAttributes(request.Attributes);
    }
}
