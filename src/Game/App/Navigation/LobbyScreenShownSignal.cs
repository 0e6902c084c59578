namespace Zorvane.Scripts.Installers.Signals;

/// <summary>A tab of the lobby was shown.</summary>
public readonly record struct LobbyScreenShownSignal(ILobbyScreen LobbyScreen);
