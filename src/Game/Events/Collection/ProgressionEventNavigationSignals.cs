namespace Zorvane.Scripts.Installers.Signals;

/// <summary>Contains the signal of the badge that announces a new plant on the classic game's tab.</summary>
public static class ProgressionEventNavigationSignals
{
    /// <summary>Fired whenever the badge has been updated, even if its visibility has not changed.</summary>
    public readonly record struct NotificationClassicStateChangedSignal(bool IsVisible, Objective? Objective);
}
