/*
 * Answers from constants, without files or network. The texts that GetConfigs returns are not real
 * URLs, which works because the other methods ignore their argument. FigureSetConfigsService can
 * therefore run the same sequence of calls as with a server.
 */
namespace Zorvane.Scripts.LevelEditor;

/// <summary>Provides a single figure set, for levels that are stored in local files.</summary>
public sealed class LocalConfigsAPI : IConfigsAPI
{
    const int FigureSet = 1;
    const int Row = 0;

    public Task<GetConfigsResponse> GetConfigs()
    {
        var configs = new ConfigsData("local figure sets", "local rows of figure sets", "local names");
        return Task.FromResult(new GetConfigsResponse(configs));
    }

    public Task<GetFigureSetsResponse> GetFigureSets(string figureSetsUrl) =>
        Task.FromResult(new GetFigureSetsResponse([FigureSet]));

    public Task<GetFigureSetsDynamicConfigsResponse> GetFigureSetsDynamicConfigs(string figureSetDynamicConfigs)
    {
        // A single row with ID 0, whose sequence consists of figure set 1 only.
        var rows = new Dictionary<int, FigureSetDynamic> { [Row] = new([FigureSet]) };
        return Task.FromResult(new GetFigureSetsDynamicConfigsResponse(rows));
    }

    public Task<GetFigureSetNamesResponse> GetFigureSetNames(string figureSetNamesUrl)
    {
        // Keyed by the row's ID, so the sequence is listed as "Normal".
        var names = new Dictionary<int, string> { [Row] = "Normal" };
        return Task.FromResult(new GetFigureSetNamesResponse(names));
    }
}
