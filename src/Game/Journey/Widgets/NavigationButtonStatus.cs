namespace Zorvane.Scripts.Screens;

/// <summary>Raises an event when a top bar button is shown or hidden.</summary>
public sealed class NavigationButtonStatus : Component
{
    public event Action? OnStatusChanged;

    protected override void OnEnabled() => OnStatusChanged?.Invoke();
    protected override void OnDisabled() => OnStatusChanged?.Invoke();
}
