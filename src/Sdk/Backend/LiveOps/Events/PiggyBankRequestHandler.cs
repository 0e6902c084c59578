namespace Corvantis.LiveOps;

/// <summary>Requests the player's piggy bank.</summary>
/// <param name="receive">
/// Called after every request. Receives null if the request failed, if there is no piggy bank, or if one of its
/// creatives is missing.
/// </param>
public sealed class PiggyBankRequestHandler(
    LiveOpsRequestCreator requests,
    EngineHttpClient client,
    RequestToken initialization,
    Action<PiggyBankModel?> receive)
    : BaseRequestHandler(RequestOrder.Waiting, initialization)
{
    protected override async Task HandleAsync()
    {
        var response = await client.PostAsync<PiggyBankResponse>("/api/v1/piggy_banks/current", requests.Create());
        var piggyBank = response?.PiggyBank;
        var isComplete = piggyBank is { PiggyCreativeModel: not null, PiggyIconCreativeModel: not null };
        receive(isComplete ? piggyBank : null);
    }
}
