namespace Zorvane.Scripts.Screens;

/// <summary>Switches between the pages of the journey's tab.</summary>
public interface IProgressionEventNavigationStrategy
{
    /// <summary>Shows the page and completes once it is in place. Does nothing if the page is already shown.</summary>
    Task NavigateToMap(ProgressionEventMapIntent intent);
    /// <inheritdoc cref="NavigateToMap"/>
    Task NavigateToAwards(ProgressionEventMapIntent intent);
}
