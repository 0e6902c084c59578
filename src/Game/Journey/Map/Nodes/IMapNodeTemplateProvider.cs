namespace Zorvane.Scripts.Screens;

/// <summary>Provides the template of the map element for each level.</summary>
public interface IMapNodeTemplateProvider
{
    /// <summary>Returns the built-in template for a level. The number after the last level stands for the end of the path.</summary>
    MapElementController GetDefaultMapNodeTemplate(int levelNumber);
    /// <summary>Returns the journey's decoration for the end of the path.</summary>
    SceneObject? GetMapCongratsTemplate();
    /// <param name="index">The index of the level, starting at 0.</param>
    MapElementController GetElementTemplate(int index, int totalCount);
}

/// <inheritdoc/>
public sealed class JourneyMapNodeTemplateProvider(
    IJourneyManager journey, IJourneyConfigManager configs, ProgressionEventDefaultConfig builtIn, int levelsCount)
    : IMapNodeTemplateProvider
{
    public MapElementController GetDefaultMapNodeTemplate(int levelNumber) =>
        levelNumber > levelsCount ? builtIn.mapCongrats : GetElementTemplate(levelNumber - 1, levelsCount);

    public SceneObject? GetMapCongratsTemplate() => configs.GetMainConfig(journey.GetActiveEventSaveData()?.AssetBundle)?.congratsElement;

    public MapElementController GetElementTemplate(int index, int totalCount) =>
        index == 0 ? builtIn.firstElement
        : index == totalCount - 1 ? builtIn.lastElement
        : builtIn.mapElements[index % builtIn.mapElements.Length];
}
