namespace Zorvane.Scripts.Screens;

/// <summary>Gives the map's components access to the state of the map screen.</summary>
public interface IMapViewInfoProvider
{
    /// <summary>The level that the map last showed as the next one to play. All levels before it are shown as won.</summary>
    int LastAnimatedLevel { get; }
    ProgressionEventMapIntent ProgressionEventScreenIntent { get; }
}
