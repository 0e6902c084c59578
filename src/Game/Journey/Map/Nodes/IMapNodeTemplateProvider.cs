namespace Zorvane.Scripts.Screens;

/// <summary>Provides the templates for the map elements.</summary>
public interface IMapNodeTemplateProvider
{
    /// <summary>
    /// Returns the built-in template for a level, or for the end of the path if the number is past the last level.
    /// </summary>
    MapElementController GetDefaultMapNodeTemplate(int levelNumber);
    /// <summary>Returns the journey's decoration for the end of the path.</summary>
    SceneObject? GetMapCongratsTemplate();
    /// <param name="index">The zero-based index of the level.</param>
    MapElementController GetElementTemplate(int index, int totalCount);
}

/// <inheritdoc/>
public sealed class JourneyMapNodeTemplateProvider(
    IJourneyManager journey, IJourneyConfigManager configs, ProgressionEventDefaultConfig builtIn, int levelsCount)
    : IMapNodeTemplateProvider
{
    public MapElementController GetDefaultMapNodeTemplate(int levelNumber) =>
        levelNumber > levelsCount ? builtIn.mapCongrats : GetElementTemplate(levelNumber - 1, levelsCount);

    public SceneObject? GetMapCongratsTemplate() =>
        configs.GetMainConfig(journey.GetActiveEventSaveData()?.AssetBundle)?.congratsElement;

    public MapElementController GetElementTemplate(int index, int totalCount) =>
        index == 0 ? builtIn.firstElement
        : index == totalCount - 1 ? builtIn.lastElement
        : builtIn.mapElements[index % builtIn.mapElements.Length];
}
