/*
 * Turns bank queries into GET requests and lets RemoteResponse.Read deserialize the reply, so a
 * status other than 200 surfaces as an exception.
 */
namespace Zorvane.Scripts.LevelEditor;

/// <summary>Accesses the banks on the game server.</summary>
public sealed class RemoteBankAPI(IHttpClient client) : IBankAPI
{
    /// <summary>
    /// RemoteConfigsAPI and RemoteLevelsAPI build their paths on this too, so changing it moves
    /// their endpoints as well.
    /// </summary>
    public const string ResourceRoot = "/api/internal/zorvane/4/levels_editor";

    public async Task<GetBanksResponse> GetBanks(GetBanksRequest request)
    {
        var response = await client.Get($"{ResourceRoot}/banks");
        // The server sends a bare JSON array, so the response object is built around it here.
        return new(response.Read<GetBanksResponse.BanksData[]>());
    }

    public async Task<GetSingleBankResponse> GetSingleBank(GetSingleBankRequest request)
    {
        var response = await client.Get($"{ResourceRoot}/banks/{request.bankType}/{request.bankId}");
        return response.Read<GetSingleBankResponse>();
    }

    /// <summary>Succeeds without contacting the server, which does not support locks.</summary>
    public Task<ToggleEditingResponse> ToggleEditing(ToggleEditingRequest request) =>
        Task.FromResult<ToggleEditingResponse>(new(request.LockEditing));
}
