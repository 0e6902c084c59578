namespace Zorvane.Scripts.LevelEditor;

/// <summary>Accesses the levels on the game server.</summary>
public sealed class RemoteLevelsAPI(IHttpClient client) : ILevelsAPI
{
    public const string ResourceRoot = $"{RemoteBankAPI.ResourceRoot}/banks";

    /// <summary>The JSON of each level when it was last loaded or saved, by path.</summary>
    readonly Dictionary<string, string> knownLevels = [];
    /// <summary>
    /// The JSON that was last sent for each level, by path. The server may have saved it even if its response was lost.
    /// </summary>
    readonly Dictionary<string, string> sentLevels = [];

    public async Task<CreateLevelResponse> CreateLevel(CreateLevelRequest request)
    {
        var path = $"{ResourceRoot}/{request.bankType}/{request.bankId}/levels";
        var response = await client.Post(path, JSON.Serialize(request));
        return response.ReadValidated<CreateLevelResponse>();
    }

    public async Task<GetLevelResponse> GetLevel(GetLevelRequest request)
    {
        var path = GetPath(request.bankType, request.levelId);
        var response = await client.Get(path);
        var level = response.Read<GetLevelResponse>();
        knownLevels[path] = response.Text;
        return level;
    }

    /// <summary>
    /// Saves the level. Throws a <see cref="LevelChangedException"/> if another designer has saved it in the meantime,
    /// but only once, so that saving again replaces their version.
    /// </summary>
    public async Task<UpdateLevelResponse> UpdateLevel(UpdateLevelRequest request)
    {
        var path = GetPath(request.bankType, request.levelId);
        var level = request.ToString();
        var known = knownLevels.GetValueOrDefault(path);   // before waiting, because a simultaneous save changes it

        var response = await client.Get(path);
        if (response.IsOk)
        {
            ThrowIfChanged(path, known ?? response.Text, response.Text);
            sentLevels[path] = level;
            response = await client.Put(path, level);
        }

        var result = response.ReadValidated<UpdateLevelResponse>(
            errorMessage: $"Request: {level}\n\nResult: {response}");
        knownLevels[path] = level;
        return result;
    }

    static string GetPath(string bankType, int levelId) => $"{ResourceRoot}/{bankType}/levels/{levelId}";

    void ThrowIfChanged(string path, string known, string level)
    {
        var sent = sentLevels.GetValueOrDefault(path, known);
        knownLevels[path] = level;

        var isExpected = HaveSameContent(known, level) || HaveSameContent(sent, level);
        if (!isExpected) throw new LevelChangedException();
    }

    /// <summary>Compares the levels as the editor reads them, because the server may write them differently.</summary>
    static bool HaveSameContent(string level, string otherLevel) => Normalize(level) == Normalize(otherLevel);

    static string Normalize(string level) => JSON.Serialize(JSON.Deserialize<GetLevelResponse>(level));
}
