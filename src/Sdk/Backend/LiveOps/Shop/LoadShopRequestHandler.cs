namespace Corvantis.LiveOps;

/// <summary>
/// Requests the catalogue. First waits until all pending triggers have been sent, because they may change the
/// catalogue. Returns whether the request was successful; if not, the previous catalogue is kept.
/// </summary>
public sealed class LoadShopRequestHandler(
    LiveOpsRequestCreator requests,
    LiveOpsUser user,
    EngineHttpClient client,
    RequestToken initialization,
    RequestToken triggers,
    ILiveOpsLogger logger)
    : BaseRequestHandler<bool>(initialization, triggers)
{
    protected override async Task<bool> HandleAsync()
    {
        logger.Log("[QRVLiveOps] Load shop");
        var request = requests.Create();
        var response = await client.PostAsync<LiveOpsResponse>("/api/v1/catalog", request);
        if (response is null) return false;

        user.Shop = response.Catalog;
        user.ClearSentAttributes(request.Attributes);
        return true;
    }
}
