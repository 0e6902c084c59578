namespace Zorvane.Scripts.Screens;

/// <summary>What the parts of the map know of their screen.</summary>
public interface IMapViewInfoProvider
{
    /// <summary>The level that the map has shown as the next one: those before it are won.</summary>
    int LastAnimatedLevel { get; }
    ProgressionEventMapIntent ProgressionEventScreenIntent { get; }
}
