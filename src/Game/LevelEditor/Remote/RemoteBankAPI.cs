namespace Zorvane.Scripts.LevelEditor;

/// <summary>The banks that the game server keeps.</summary>
public sealed class RemoteBankAPI(IHttpClient client) : IBankAPI
{
    public const string ResourceRoot = "/api/internal/zorvane/4/levels_editor";

    public async Task<GetBanksResponse> GetBanks(GetBanksRequest request) =>
        new((await client.Get($"{ResourceRoot}/banks")).Read<GetBanksResponse.BanksData[]>());

    public async Task<GetSingleBankResponse> GetSingleBank(GetSingleBankRequest request) =>
        (await client.Get($"{ResourceRoot}/banks/{request.bankType}/{request.bankId}")).Read<GetSingleBankResponse>();

    /// <summary>The server has no locks yet, so every designer gets the one that he asks for.</summary>
    public Task<ToggleEditingResponse> ToggleEditing(ToggleEditingRequest request) =>
        Task.FromResult<ToggleEditingResponse>(new(request.LockEditing));
}
