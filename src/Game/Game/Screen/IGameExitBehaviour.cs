namespace Zorvane.Scripts.Screens;

/// <summary>Where the player goes from a game.</summary>
public interface IGameExitBehaviour
{
    /// <summary>The player leaves the game.</summary>
    void ReturnFromGame(string sourceScreen);
    /// <summary>The game has ended, and the player goes on with what he did before it.</summary>
    void ContinueGame(string sourceScreen);
}

/// <summary>Back to the lobby, or on with the classic game that waits.</summary>
public sealed class DefaultExitBehaviour(
    IZorvaneNavigation navigation, GameScreen gameScreen, ClassicGameUtil classicGames) : IGameExitBehaviour
{
    public void ReturnFromGame(string sourceScreen) =>
        navigation.PushLobby(fade: true, screenType: null, animated: true, source: "", skipPopups: false);

    public void ContinueGame(string sourceScreen) =>
        classicGames.OpenGame(newGame: false, sourceScreen, placement: gameScreen.Intent.GetGameEndAdPlacement());
}

/// <summary>Back to where the player came from: a minigame is only a break.</summary>
public sealed class MinigameExitBehaviour(INavigationHistory navigationHistory) : IGameExitBehaviour
{
    public void ReturnFromGame(string sourceScreen) => navigationHistory.ReturnToPreviousScreen(sourceScreen);
    public void ContinueGame(string sourceScreen) => navigationHistory.ReturnToPreviousScreen(sourceScreen);
}
