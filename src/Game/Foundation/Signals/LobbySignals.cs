namespace Zorvane.Scripts.Installers.Signals;

/// <summary>A tab of the lobby was shown.</summary>
public readonly record struct LobbyScreenShownSignal(ILobbyScreen LobbyScreen);

/// <summary>The live-ops service is ready for requests.</summary>
public readonly record struct PlatformLiveOpsSetSignal;

/// <summary>Signals of the widget that leads to the running event.</summary>
public static class ProgressionEventNavigationSignals
{
    /// <summary>The widget shows or hides its objective.</summary>
    public readonly record struct NotificationClassicStateChangedSignal(bool IsVisible, Objective? Objective);
}
