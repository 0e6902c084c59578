namespace Zorvane.Scripts.Installers.Signals;

/// <summary>The signals fired by the widget that opens the active event.</summary>
public static class ProgressionEventNavigationSignals
{
    /// <summary>Fired when the widget shows or hides its objective.</summary>
    public readonly record struct NotificationClassicStateChangedSignal(bool IsVisible, Objective? Objective);
}
