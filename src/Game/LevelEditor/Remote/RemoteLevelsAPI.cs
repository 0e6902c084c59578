/*
 * Creates, loads and updates levels below the banks path. Writes are read with ReadValidated, so a
 * 422 reply becomes an UnprocessableEntityException that carries the server's errors, while
 * loading uses plain Read.
 */
namespace Zorvane.Scripts.LevelEditor;

/// <summary>Accesses the levels on the game server.</summary>
public sealed class RemoteLevelsAPI(IHttpClient client) : ILevelsAPI
{
    public const string ResourceRoot = $"{RemoteBankAPI.ResourceRoot}/banks";

    public async Task<CreateLevelResponse> CreateLevel(CreateLevelRequest request)
    {
        // Creation needs the bank ID in the path, whereas existing levels are addressed by bank
        // type and level ID.
        var path = $"{ResourceRoot}/{request.bankType}/{request.bankId}/levels";
        var response = await client.Post(path, JSON.Serialize(request));
        return response.ReadValidated<CreateLevelResponse>();
    }

    public async Task<GetLevelResponse> GetLevel(GetLevelRequest request)
    {
        var response = await client.Get($"{ResourceRoot}/{request.bankType}/levels/{request.levelId}");
        return response.Read<GetLevelResponse>();
    }

    public async Task<UpdateLevelResponse> UpdateLevel(UpdateLevelRequest request)
    {
        // This text is both the request body and part of the error message.
        var level = request.ToString();
        var response = await client.Put($"{ResourceRoot}/{request.bankType}/levels/{request.levelId}", level);
        return response.ReadValidated<UpdateLevelResponse>(errorMessage: $"Request: {level}\n\nResult: {response}");
    }
}
