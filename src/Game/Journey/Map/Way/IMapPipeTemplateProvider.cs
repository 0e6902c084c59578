namespace Zorvane.Scripts.Screens;

/// <summary>Provides the template of the path segment for each level.</summary>
public interface IMapPipeTemplateProvider
{
    /// <summary>Returns null if the level is covered by the segment of another one.</summary>
    MapPipeElementController? GetTemplate(int levelNumber);
}

/// <inheritdoc/>
public sealed class MapPipeTemplateProvider(ProgressionEventDefaultConfig builtIn, int minLevelNumber, int maxLevelNumber)
    : IMapPipeTemplateProvider
{
    public MapPipeElementController? GetTemplate(int levelNumber) =>
        levelNumber == minLevelNumber ? builtIn.mapPipeStart
        : levelNumber == maxLevelNumber ? builtIn.mapPipeEnd
        : levelNumber % 2 == 0 ? builtIn.mapPipeGroups[levelNumber / 2 % builtIn.mapPipeGroups.Length]
        : null;
}
