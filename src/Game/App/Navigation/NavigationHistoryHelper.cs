namespace Zorvane.Scripts.Screens;

/// <summary>Knows where the player was before what is shown now: in the lobby, or in a game.</summary>
public interface INavigationHistory
{
    void SetModeLobby();
    void SetModeGame();

    /// <summary>The game that is being opened is one to which the player returns from another, in which he must not be held.</summary>
    bool IsReturningToGame { get; }

    /// <summary>Back to whichever of both came last.</summary>
    void ReturnToPreviousScreen(string sourceScreen);
    /// <summary>Back to the tab that was seen last.</summary>
    void ReturnToPreviousLobby(string sourceScreen);
    /// <summary>Continues the last game, or starts a new one of the same mode. A player who may not play now is led to the lobby.</summary>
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
        (this.navigation, this.actions) = (navigation, actions);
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
