namespace Zorvane.Scripts.Installers.Signals;

/// <summary>Fired when a lobby tab is shown.</summary>
public readonly record struct LobbyScreenShownSignal(ILobbyScreen LobbyScreen);
