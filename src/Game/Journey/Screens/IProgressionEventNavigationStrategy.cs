namespace Zorvane.Scripts.Screens;

/// <summary>How the journey's tab changes between its pages.</summary>
public interface IProgressionEventNavigationStrategy
{
    /// <summary>Ends when the page is there. One that is seen already stays.</summary>
    Task NavigateToMap(ProgressionEventMapIntent intent);
    /// <inheritdoc cref="NavigateToMap"/>
    Task NavigateToAwards(ProgressionEventMapIntent intent);
}
