namespace Zorvane.Scripts.Installers.Signals;

/// <summary>Signals of the widget that leads to the running event.</summary>
public static class ProgressionEventNavigationSignals
{
    /// <summary>The widget shows or hides its objective.</summary>
    public readonly record struct NotificationClassicStateChangedSignal(bool IsVisible, Objective? Objective);
}
