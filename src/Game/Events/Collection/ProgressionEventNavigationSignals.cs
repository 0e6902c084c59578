namespace Zorvane.Scripts.Installers.Signals;

/// <summary>The signals of the widget that leads to the active event.</summary>
public static class ProgressionEventNavigationSignals
{
    /// <summary>Fired when the widget shows or hides its objective.</summary>
    public readonly record struct NotificationClassicStateChangedSignal(bool IsVisible, Objective? Objective);
}
