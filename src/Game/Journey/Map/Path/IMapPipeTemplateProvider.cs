namespace Zorvane.Scripts.Screens;

/// <summary>Provides the templates for the path segments.</summary>
public interface IMapPipeTemplateProvider
{
    /// <summary>Returns the template for a level, or null if another level's segment covers it.</summary>
    MapPipeElementController? GetTemplate(int levelNumber);
}

/// <inheritdoc/>
public sealed class MapPipeTemplateProvider(
    ProgressionEventDefaultConfig builtIn, int minLevelNumber, int maxLevelNumber) : IMapPipeTemplateProvider
{
    public MapPipeElementController? GetTemplate(int levelNumber) =>
        levelNumber == minLevelNumber ? builtIn.mapPipeStart
        : levelNumber == maxLevelNumber ? builtIn.mapPipeEnd
        : levelNumber % 2 == 0 ? builtIn.mapPipeGroups[levelNumber / 2 % builtIn.mapPipeGroups.Length]
        : null;
}
