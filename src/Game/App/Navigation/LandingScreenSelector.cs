namespace Zorvane.Scripts.Screens;

/// <summary>Stands in for the rules by which a tab of the lobby opens first: there is one tab.</summary>
public sealed class LandingScreenSelector
{
    public LobbyScreen GetLandingScreen() => LobbyScreen.Home;
}
