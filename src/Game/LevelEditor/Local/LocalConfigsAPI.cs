namespace Zorvane.Scripts.LevelEditor;

/// <summary>Provides a single figure set, for levels that are stored in local files.</summary>
public sealed class LocalConfigsAPI : IConfigsAPI
{
    const int FigureSet = 1;
    const int Row = 0;

    public Task<GetConfigsResponse> GetConfigs() =>
        Task.FromResult<GetConfigsResponse>(new(new("local figure sets", "local rows of figure sets", "local names")));

    public Task<GetFigureSetsResponse> GetFigureSets(string figureSetsUrl) => Task.FromResult<GetFigureSetsResponse>(new([FigureSet]));

    public Task<GetFigureSetsDynamicConfigsResponse> GetFigureSetsDynamicConfigs(string figureSetDynamicConfigs) =>
        Task.FromResult<GetFigureSetsDynamicConfigsResponse>(new(new Dictionary<int, FigureSetDynamic> { [Row] = new([FigureSet]) }));

    public Task<GetFigureSetNamesResponse> GetFigureSetNames(string figureSetNamesUrl) =>
        Task.FromResult<GetFigureSetNamesResponse>(new(new Dictionary<int, string> { [Row] = "Normal" }));
}
