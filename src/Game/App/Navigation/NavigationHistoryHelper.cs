namespace Zorvane.Scripts.Screens;

/// <summary>
/// Remembers whether the player was last in the lobby or in a game, so that they can return there after a minigame.
/// </summary>
public interface INavigationHistory
{
    void SetModeLobby();
    void SetModeGame();

    /// <summary>
    /// Whether <see cref="ReturnToPreviousGame"/> is currently opening a game. If that game is blocked because the
    /// player is offline, the lobby opens instead.
    /// </summary>
    bool IsReturningToGame { get; }

    /// <summary>Returns to a game or to the lobby, depending on where the player was last.</summary>
    void ReturnToPreviousScreen(string sourceScreen);
    /// <summary>Returns to the lobby, usually to the tab that was shown last.</summary>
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

    LobbyScreen lastLobbyShown = LobbyScreen.Home;
    bool cameFromGame;

    public NavigationHistoryHelper(
        LazyInject<IZorvaneNavigation> navigation, LazyInject<IApplicationActionsManager> actions, SignalBus signals)
    {
        this.navigation = navigation;
        this.actions = actions;
        signals.Subscribe<LobbyScreenShownSignal>(shown => lastLobbyShown = shown.LobbyScreen.LobbyType);
    }

    public bool IsReturningToGame { get; private set; }

    public void SetModeLobby() => cameFromGame = false;
    public void SetModeGame() => cameFromGame = true;

    public void ReturnToPreviousScreen(string sourceScreen)
    {
        if (cameFromGame) ReturnToPreviousGame(sourceScreen);
        else ReturnToPreviousLobby(sourceScreen);
    }

    public void ReturnToPreviousLobby(string sourceScreen) =>
        navigation.Value!.PushLobby(fade: false, lastLobbyShown, animated: true, sourceScreen, skipPopups: false);

    public void ReturnToPreviousGame(string sourceScreen)
    {
        IsReturningToGame = true;
        try
        {
            if (actions.Value!.RunCommand(ApplicationActionsManager.Action.OpenLastGameMode, sourceScreen)) return;
        }
        finally { IsReturningToGame = false; }

        ReturnToPreviousLobby(sourceScreen);
    }
}
