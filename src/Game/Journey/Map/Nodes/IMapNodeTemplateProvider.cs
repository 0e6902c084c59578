namespace Zorvane.Scripts.Screens;

/// <summary>Chooses the piece of the map that a level gets.</summary>
public interface IMapNodeTemplateProvider
{
    /// <summary>From the program itself; after the last level, the end of the way.</summary>
    MapElementController GetDefaultMapNodeTemplate(int levelNumber);
    /// <summary>How the journey decorates the end of its way.</summary>
    SceneObject? GetMapCongratsTemplate();
    /// <param name="index">Of the level, from 0.</param>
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
