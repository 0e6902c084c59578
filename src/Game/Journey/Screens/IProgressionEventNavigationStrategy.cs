namespace Zorvane.Scripts.Screens;

/// <summary>Switches between the journey's map and its awards.</summary>
public interface IProgressionEventNavigationStrategy
{
    /// <summary>Shows the map and completes once it is in place. Does nothing if the map is already shown.</summary>
    Task NavigateToMap(ProgressionEventMapIntent intent);
    /// <summary>Shows the awards, either as a page or as a separate screen.</summary>
    Task NavigateToAwards(ProgressionEventMapIntent intent);
}
