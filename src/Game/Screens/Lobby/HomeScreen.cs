using Zorvane.Engine;

namespace Zorvane.Scripts.Screens;

/// <summary>The first tab of the lobby.</summary>
public class HomeScreen : Component, ILobbyScreen
{
    public LobbyScreen LobbyType => LobbyScreen.Home;
    public void SetSkipPopupsFlag() { }

    public static SceneObject Build()
    {
        var screen = new SceneObject("HomeScreen");
        screen.Add<HomeScreen>();
        return screen;
    }
}
