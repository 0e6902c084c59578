namespace Corvantis.LiveOps;

/// <summary>Asks for the catalogue, after the triggers that may change it. When that fails, the user keeps the one before.</summary>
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
