namespace Zorvane.Scripts.LevelEditor;

/// <summary>Lists by name the figure sets that a designer can choose from.</summary>
public interface IConfigsService
{
    /// <summary>Adds all figure sets to what is in the list.</summary>
    Task GetFigureSetConfig(List<FigureSetEditorConfig> outputBuffer);
    /// <summary>Adds all rows of figure sets, from hard to easy, to what is in the list.</summary>
    Task GetFigureSetDynamicConfig(List<FigureSetEditorDynamicConfig> outputBuffer);
}

/// <summary>A figure set that a level can start with.</summary>
public readonly record struct FigureSetEditorConfig(string Name, int Id, IEnumerable<int> FigureSetId);

/// <summary>A row of figure sets through which a level moves as it is lost.</summary>
public readonly record struct FigureSetEditorDynamicConfig(string Name, int Id, int[] FigureSetIds);

/// <summary>Gets the figure sets with which a test game deals as the real one does.</summary>
public interface IZorvaneGameConfigService
{
    Task LoadFigureSets();
}
