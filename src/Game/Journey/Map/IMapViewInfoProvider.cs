namespace Zorvane.Scripts.Screens;

/// <summary>Gives the map's components access to the state of the map screen.</summary>
public interface IMapViewInfoProvider
{
    /// <summary>
    /// The level up to which the map has shown the player's progress so far. Levels before it appear as won.
    /// </summary>
    int LastAnimatedLevel { get; }
    ProgressionEventMapIntent ProgressionEventScreenIntent { get; }
}
