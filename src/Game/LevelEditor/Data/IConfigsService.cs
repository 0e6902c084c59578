namespace Zorvane.Scripts.LevelEditor;

/// <summary>Lists the figure sets that a designer can choose from, with their names.</summary>
public interface IConfigsService
{
    /// <summary>Appends all figure sets to the list.</summary>
    Task GetFigureSetConfig(List<FigureSetEditorConfig> outputBuffer);
    /// <summary>Appends all sequences of figure sets to the list. Each sequence goes from hardest to easiest.</summary>
    Task GetFigureSetDynamicConfig(List<FigureSetEditorDynamicConfig> outputBuffer);
}

/// <summary>The name and ID of a figure set.</summary>
public readonly record struct FigureSetEditorConfig(string Name, int Id, IEnumerable<int> FigureSetId);

/// <summary>A sequence of figure sets, through which a level advances as the player loses.</summary>
public readonly record struct FigureSetEditorDynamicConfig(string Name, int Id, int[] FigureSetIds);

/// <summary>Loads the figure sets of the game, so that test games deal the same figures as real ones.</summary>
public interface IZorvaneGameConfigService
{
    Task LoadFigureSets();
}
