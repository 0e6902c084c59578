/*
 * Joins the IDs of figure sets, or of sequences of them, with their names. Both list methods first
 * ask the API for the file URLs, then load the data and the names, and only then append to the
 * caller's buffer, so a failed request leaves it unchanged.
 */
namespace Zorvane.Scripts.LevelEditor;

/// <inheritdoc cref="IConfigsService"/>
public sealed class FigureSetConfigsService(IConfigsAPI api) : IConfigsService
{
    public async Task GetFigureSetConfig(List<FigureSetEditorConfig> outputBuffer)
    {
        var files = (await api.GetConfigs()).Configs;
        var sets = await api.GetFigureSets(files.FigureSetsUrl);
        var names = await api.GetFigureSetNames(files.FigureSetNamesUrl);
        foreach (var id in sets.Ids)
        {
            var name = GetFigureSetName(id, names);
            outputBuffer.Add(new(name, id, []));
        }
    }

    public async Task GetFigureSetDynamicConfig(List<FigureSetEditorDynamicConfig> outputBuffer)
    {
        var files = (await api.GetConfigs()).Configs;
        var rows = await api.GetFigureSetsDynamicConfigs(files.FigureSetDynamicConfigsUrl);
        var names = await api.GetFigureSetNames(files.FigureSetNamesUrl);
        foreach (var (id, row) in rows.FigureSetsDynamic)
        {
            var name = GetFigureSetName(id, names);
            // A row without figure sets gets an empty array, so FigureSetIds is not null.
            outputBuffer.Add(new(name, id, row.figure_sets ?? []));
        }
    }

    /// <summary>
    /// An ID without a name stays recognizable in the list: 7 becomes "---7---".
    /// </summary>
    public string GetFigureSetName(int id, GetFigureSetNamesResponse namesResponse) =>
        namesResponse.FigureSetNamesById.GetValueOrDefault(id) ?? $"---{id}---";
}
