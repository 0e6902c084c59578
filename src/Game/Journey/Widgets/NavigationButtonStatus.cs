namespace Zorvane.Scripts.Screens;

/// <summary>Tells that a button of the top bar has come or gone.</summary>
public sealed class NavigationButtonStatus : Component
{
    public event Action? OnStatusChanged;

    protected override void OnEnabled() => OnStatusChanged?.Invoke();
    protected override void OnDisabled() => OnStatusChanged?.Invoke();
}
