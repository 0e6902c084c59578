namespace Zorvane.Scripts.Installers.Signals;

/// <summary>Fired when a tab of the lobby is shown.</summary>
public readonly record struct LobbyScreenShownSignal(ILobbyScreen LobbyScreen);
