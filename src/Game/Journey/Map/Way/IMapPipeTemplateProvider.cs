namespace Zorvane.Scripts.Screens;

/// <summary>Chooses the piece of the way that a level brings along.</summary>
public interface IMapPipeTemplateProvider
{
    /// <summary>Null where the piece of another level reaches.</summary>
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
