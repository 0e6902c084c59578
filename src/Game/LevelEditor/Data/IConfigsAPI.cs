using Newtonsoft.Json;

namespace Zorvane.Scripts.LevelEditor;

/// <summary>Provides the figure sets that levels can use.</summary>
public interface IConfigsAPI
{
    Task<GetConfigsResponse> GetConfigs();
    Task<GetFigureSetsResponse> GetFigureSets(string figureSetsUrl);
    Task<GetFigureSetsDynamicConfigsResponse> GetFigureSetsDynamicConfigs(string figureSetDynamicConfigs);
    Task<GetFigureSetNamesResponse> GetFigureSetNames(string figureSetNamesUrl);
}

public sealed record GetConfigsResponse([property: JsonProperty("configs")] ConfigsData Configs);

/// <summary>The URLs of the files that describe the figure sets.</summary>
public sealed record ConfigsData(
    [property: JsonProperty("figureSetsUrl")] string FigureSetsUrl,
    [property: JsonProperty("figureSetDynamicConfigsUrl")] string FigureSetDynamicConfigsUrl,
    [property: JsonProperty("figureSetNamesUrl")] string FigureSetNamesUrl);

public sealed record GetFigureSetsResponse(int[] Ids);

public sealed record GetFigureSetsDynamicConfigsResponse(IReadOnlyDictionary<int, FigureSetDynamic> FigureSetsDynamic);

/// <summary>A sequence of figure sets, from hardest to easiest.</summary>
public sealed record FigureSetDynamic(int[]? figure_sets);

public sealed record GetFigureSetNamesResponse(IReadOnlyDictionary<int, string> FigureSetNamesById);
