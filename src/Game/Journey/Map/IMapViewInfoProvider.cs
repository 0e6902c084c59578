namespace Zorvane.Scripts.Screens;

/// <summary>What the parts of the map need to know about its screen.</summary>
public interface IMapViewInfoProvider
{
    /// <summary>The level that the map last showed as the next one to play. All levels before it are shown as won.</summary>
    int LastAnimatedLevel { get; }
    ProgressionEventMapIntent ProgressionEventScreenIntent { get; }
}
