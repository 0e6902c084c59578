namespace Zorvane.Scripts.Screens;

/// <summary>
/// Remembers whether the player was last in the lobby or in a game, so that they can return there after a minigame.
/// </summary>
public interface INavigationHistory
{
    /// <summary>Called when the lobby opens.</summary>
    void SetModeLobby();
    /// <summary>Called when a game opens that is not a minigame.</summary>
    void SetModeGame();

    /// <summary>
    /// Whether <see cref="ReturnToPreviousGame"/> is currently opening a game. If that game is blocked because the
    /// player is offline, the lobby opens instead.
    /// </summary>
    bool IsReturningToGame { get; }

    /// <summary>Returns to a game or to the lobby, depending on where the player was last.</summary>
    /// <param name="sourceScreen">The analytics name of the screen that the player leaves.</param>
    void ReturnToPreviousScreen(string sourceScreen);
    /// <summary>Returns to the lobby tab that was shown last, or to the default tab if it is unavailable.</summary>
    void ReturnToPreviousLobby(string sourceScreen);
    /// <summary>
    /// Opens a game in the last mode, or a classic one if that mode is unavailable. If that fails, opens the lobby.
    /// </summary>
    void ReturnToPreviousGame(string sourceScreen);
}

/// <inheritdoc/>
public sealed class NavigationHistoryHelper : INavigationHistory
{
    readonly LazyInject<IZorvaneNavigation> navigation;
    readonly LazyInject<IApplicationActionsManager> actions;

    LobbyScreen lastLobbyTab = LobbyScreen.Home;
    bool wasInGame;

    public NavigationHistoryHelper(
        LazyInject<IZorvaneNavigation> navigation, LazyInject<IApplicationActionsManager> actions, SignalBus signals)
    {
        this.navigation = navigation;
        this.actions = actions;
        signals.Subscribe<LobbyScreenShownSignal>(shown => lastLobbyTab = shown.LobbyScreen.LobbyType);
    }

    public bool IsReturningToGame { get; private set; }

    public void SetModeLobby() => wasInGame = false;
    public void SetModeGame() => wasInGame = true;

    public void ReturnToPreviousScreen(string sourceScreen)
    {
        if (wasInGame) ReturnToPreviousGame(sourceScreen);
        else ReturnToPreviousLobby(sourceScreen);
    }

    public void ReturnToPreviousLobby(string sourceScreen) =>
        navigation.Value!.PushLobby(fade: false, lastLobbyTab, animated: true, sourceScreen, skipPopups: false);

    public void ReturnToPreviousGame(string sourceScreen)
    {
        bool isOpening;
        IsReturningToGame = true;
        try
        {
            isOpening = actions.Value!.RunCommand(ApplicationActionsManager.Action.OpenLastGameMode, sourceScreen);
        }
        finally { IsReturningToGame = false; }

        if (!isOpening) ReturnToPreviousLobby(sourceScreen);
    }
}
