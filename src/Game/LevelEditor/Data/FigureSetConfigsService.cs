namespace Zorvane.Scripts.LevelEditor;

/// <inheritdoc cref="IConfigsService"/>
public sealed class FigureSetConfigsService(IConfigsAPI api) : IConfigsService
{
    public async Task GetFigureSetConfig(List<FigureSetEditorConfig> outputBuffer)
    {
        var files = (await api.GetConfigs()).Configs;
        var sets = await api.GetFigureSets(files.FigureSetsUrl);
        var names = await api.GetFigureSetNames(files.FigureSetNamesUrl);
        outputBuffer.AddRange(sets.Ids.Select(id => new FigureSetEditorConfig(GetFigureSetName(id, names), id, [])));
    }

    public async Task GetFigureSetDynamicConfig(List<FigureSetEditorDynamicConfig> outputBuffer)
    {
        var files = (await api.GetConfigs()).Configs;
        var rows = await api.GetFigureSetsDynamicConfigs(files.FigureSetDynamicConfigsUrl);
        var names = await api.GetFigureSetNames(files.FigureSetNamesUrl);
        outputBuffer.AddRange(from row in rows.FigureSetsDynamic
                              select new FigureSetEditorDynamicConfig(GetFigureSetName(row.Key, names), row.Key, row.Value.figure_sets));
    }

    public string GetFigureSetName(int id, GetFigureSetNamesResponse namesResponse) =>
        namesResponse.FigureSetNamesById.GetValueOrDefault(id) ?? $"---{id}---";
}
