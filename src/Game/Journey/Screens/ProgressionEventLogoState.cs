namespace Zorvane.Scripts.Screens;

/// <summary>Lays the pages of the journey out below the game's logo, or without one, and gives them a title where there is room.</summary>
public sealed class ProgressionEventLogoState : Component
{
    public UIState<NavigationLogoType> navigationState = [];
    public UIStateBool titleState = [];
    /// <summary>Makes room for the logo.</summary>
    public VisualStateRectTransformNavigationLogo progressionMapContentState = null!;

    public void SetState(NavigationLogoType type)
    {
        navigationState.SetState(type);
        progressionMapContentState.SetState(type);
    }

    public void SetTitleState(bool isTitleEnabled) => titleState.SetState(isTitleEnabled);
}
