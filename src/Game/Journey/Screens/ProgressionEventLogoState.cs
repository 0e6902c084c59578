namespace Zorvane.Scripts.Screens;

/// <summary>Lays out the journey's pages with or without the game's logo, and shows or hides the title.</summary>
public sealed class ProgressionEventLogoState : Component
{
    public UIState<NavigationLogoType> navigationState = [];
    public UIStateBool titleState = [];
    /// <summary>Moves the content down to make room for the logo.</summary>
    public VisualStateRectTransformNavigationLogo progressionMapContentState = null!;

    public void SetState(NavigationLogoType type)
    {
        navigationState.SetState(type);
        progressionMapContentState.SetState(type);
    }

    public void SetTitleState(bool isTitleEnabled) => titleState.SetState(isTitleEnabled);
}
