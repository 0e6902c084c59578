namespace Corvantis.LiveOps;

/// <summary>
/// Requests the catalogue. First waits until all pending triggers have been sent, because they may change the
/// catalogue. If the request fails, the previous catalogue is kept.
/// </summary>
public sealed class LoadShopRequestHandler(
    LiveOpsRequestCreator requests,
    LiveOpsUser user,
    EngineHttpClient client,
    RequestToken initialization,
    RequestToken triggers,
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
