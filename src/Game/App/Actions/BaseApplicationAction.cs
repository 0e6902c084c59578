namespace Zorvane.Scripts.Managers;

/// <summary>Base class for the actions run by <see cref="ApplicationActionsManager"/>.</summary>
public abstract class BaseApplicationAction
{
    public virtual bool CanExecute() => true;
    public abstract void Execute(string source);

    public bool RunAction(string source)
    {
        if (!CanExecute()) return false;

        Execute(source);
        return true;
    }
}

/// <summary>Opens the lobby if no screen is open yet.</summary>
public sealed class FallbackAction(IZorvaneNavigation navigation) : BaseApplicationAction
{
    public override void Execute(string source)
    {
        if (navigation.Stack.Count > 0) return;

        var tab = new LandingScreenSelector(new StandardLandingScreenSequenceSelector()).GetLandingScreen();
        navigation.PushLobby(fade: false, tab, animated: true, source, skipPopups: false);
    }
}

/// <summary>Opens a lobby tab.</summary>
public sealed class OpenLobbyAction(IZorvaneNavigation navigation, LobbyScreen tab) : BaseApplicationAction
{
    public override void Execute(string source) =>
        navigation.PushLobby(fade: false, tab, animated: true, source, skipPopups: true);
}

/// <param name="newGame">Whether to start a new game instead of continuing the saved one.</param>
public sealed class PlayClassicAction(ClassicGameUtil classicGameUtil, bool newGame, bool skipBlockOfflineCheck)
    : BaseApplicationAction
{
    public override void Execute(string source) =>
        classicGameUtil.OpenGame(newGame, source, skipPopups: true, skipBlockOfflineCheck);
}
