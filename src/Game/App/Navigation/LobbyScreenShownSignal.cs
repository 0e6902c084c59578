namespace Zorvane.Scripts.Installers.Signals;

/// <summary>Fired when a lobby screen is shown.</summary>
public readonly record struct LobbyScreenShownSignal(ILobbyScreen LobbyScreen);
