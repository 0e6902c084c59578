/*
 * Gets the configs from the game server, and reads files from absolute URLs supplied by the
 * caller, each a JSON object keyed by integer ID. A failed configs request throws, whereas a
 * failed file request gives an empty dictionary.
 */
using Newtonsoft.Json.Linq;

namespace Zorvane.Scripts.LevelEditor;

/// <summary>
/// Fetches the figure sets that the game server lists. Files that cannot be fetched are treated as empty.
/// </summary>
public sealed class RemoteConfigsAPI(IHttpClient client) : IConfigsAPI
{
    public async Task<GetConfigsResponse> GetConfigs()
    {
        var response = await client.Get($"{RemoteBankAPI.ResourceRoot}/configs");
        return response.Read<GetConfigsResponse>();
    }

    public async Task<GetFigureSetsResponse> GetFigureSets(string figureSetsUrl)
    {
        // JToken accepts whatever the values are, since only the keys are used.
        var setsById = await ReadFile<JToken>(figureSetsUrl);
        return new([.. setsById.Keys]);
    }

    public async Task<GetFigureSetsDynamicConfigsResponse> GetFigureSetsDynamicConfigs(
        string figureSetDynamicConfigs) =>
        new(await ReadFile<FigureSetDynamic>(figureSetDynamicConfigs));

    public async Task<GetFigureSetNamesResponse> GetFigureSetNames(string figureSetNamesUrl) =>
        new(await ReadFile<string>(figureSetNamesUrl));

    async Task<Dictionary<int, T>> ReadFile<T>(string url)
    {
        var file = await client.SendAsyncDirect(url, "GET", data: null);
        // Checking IsOk first keeps Read from throwing, for example for code 0 after a lost
        // connection.
        return file.IsOk ? file.Read<Dictionary<int, T>>() : [];
    }
}
