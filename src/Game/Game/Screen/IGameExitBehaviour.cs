namespace Zorvane.Scripts.Screens;

/// <summary>Where the player goes from a game.</summary>
public interface IGameExitBehaviour
{
    void ReturnFromGame(string sourceScreen);
}

/// <summary>Back to the lobby.</summary>
public sealed class DefaultExitBehaviour(IZorvaneNavigation navigation) : IGameExitBehaviour
{
    public void ReturnFromGame(string sourceScreen) =>
        navigation.PushLobby(fade: true, screenType: null, animated: true, source: "", skipPopups: false);
}
