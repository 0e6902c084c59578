namespace Zorvane.Scripts.Screens;

/// <summary>Determines where the player goes when they leave a game, or continue after it has ended.</summary>
public interface IGameExitBehaviour
{
    /// <summary>Leaves the game.</summary>
    void ReturnFromGame(string sourceScreen);
    /// <summary>Called when the player chooses to continue after a game has ended.</summary>
    void ContinueGame(string sourceScreen);
}

/// <summary>
/// Opens the lobby when the player leaves a game, or a classic game when they continue after a finished one.
/// </summary>
public sealed class DefaultExitBehaviour(
    IZorvaneNavigation navigation, GameScreen gameScreen, ClassicGameUtil classicGames) : IGameExitBehaviour
{
    public void ReturnFromGame(string sourceScreen) =>
        navigation.PushLobby(fade: true, screenType: null, animated: true, source: "", skipPopups: false);

    public void ContinueGame(string sourceScreen) =>
        classicGames.OpenGame(newGame: false, sourceScreen, placement: gameScreen.Intent.GetGameEndAdPlacement());
}

/// <summary>Returns to the lobby or to another game, depending on where the player was before the minigame.</summary>
public sealed class MinigameExitBehaviour(INavigationHistory navigationHistory) : IGameExitBehaviour
{
    public void ReturnFromGame(string sourceScreen) => navigationHistory.ReturnToPreviousScreen(sourceScreen);
    public void ContinueGame(string sourceScreen) => navigationHistory.ReturnToPreviousScreen(sourceScreen);
}
