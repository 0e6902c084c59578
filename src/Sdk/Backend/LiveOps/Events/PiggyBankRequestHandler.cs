namespace Corvantis.LiveOps;

/// <summary>
/// Requests the player's piggy bank. Returns null if the request fails, if there is no piggy bank, or if one of its
/// creatives is missing.
/// </summary>
public sealed class PiggyBankRequestHandler(
    LiveOpsRequestCreator requests, EngineHttpClient client, RequestToken initialization)
    : BaseRequestHandler<PiggyBankModel?>(initialization)
{
    protected override async Task<PiggyBankModel?> HandleAsync()
    {
        var response = await client.PostAsync<PiggyBankResponse>("/api/v1/piggy_banks/current", requests.Create());
        var piggyBank = response?.PiggyBank;
        var isComplete = piggyBank is { PiggyCreativeModel: not null, PiggyIconCreativeModel: not null };
        return isComplete ? piggyBank : null;
    }
}
