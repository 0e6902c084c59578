namespace Zorvane.Scripts.Screens;

/// <summary>Picks the tab of the lobby that opens first.</summary>
public sealed class LandingScreenSelector
{
    public LobbyScreen GetLandingScreen() => LobbyScreen.Home;
}
