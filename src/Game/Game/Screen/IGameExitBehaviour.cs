namespace Zorvane.Scripts.Screens;

/// <summary>Decides where the player goes after a game.</summary>
public interface IGameExitBehaviour
{
    /// <summary>Called when the player leaves the game.</summary>
    void ReturnFromGame(string sourceScreen);
    /// <summary>Called when the game has ended, to go on with what the player was doing before it.</summary>
    void ContinueGame(string sourceScreen);
}

/// <summary>Returns to the lobby, or continues the saved classic game.</summary>
public sealed class DefaultExitBehaviour(
    IZorvaneNavigation navigation, GameScreen gameScreen, ClassicGameUtil classicGames) : IGameExitBehaviour
{
    public void ReturnFromGame(string sourceScreen) =>
        navigation.PushLobby(fade: true, screenType: null, animated: true, source: "", skipPopups: false);

    public void ContinueGame(string sourceScreen) =>
        classicGames.OpenGame(newGame: false, sourceScreen, placement: gameScreen.Intent.GetGameEndAdPlacement());
}

/// <summary>Returns to the screen that the player came from, because a minigame is only an interlude.</summary>
public sealed class MinigameExitBehaviour(INavigationHistory navigationHistory) : IGameExitBehaviour
{
    public void ReturnFromGame(string sourceScreen) => navigationHistory.ReturnToPreviousScreen(sourceScreen);
    public void ContinueGame(string sourceScreen) => navigationHistory.ReturnToPreviousScreen(sourceScreen);
}
