namespace Zorvane.Scripts.Managers;

/// <summary>One thing that can be asked for by name.</summary>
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

/// <summary>Makes sure that the player sees anything at all.</summary>
public sealed class FallbackAction(IZorvaneNavigation navigation) : BaseApplicationAction
{
    public override void Execute(string source)
    {
        if (navigation.Stack.Count > 0) return;
        navigation.PushLobby(
            fade: false, new LandingScreenSelector(new StandardLandingScreenSequenceSelector()).GetLandingScreen(), animated: true, source,
            skipPopups: false);
    }
}

/// <summary>Shows a tab of the lobby; without one that where players land.</summary>
public sealed class OpenLobbyAction(IZorvaneNavigation navigation, LobbyScreen? tab) : BaseApplicationAction
{
    public override void Execute(string source) => navigation.PushLobby(
        fade: false, tab ?? ZorvaneConfig.DefaultLobbyScreen(), animated: true, source, skipPopups: true);
}

public sealed class PlayClassicAction(ClassicGameUtil classicGameUtil, bool skipBlockOfflineCheck) : BaseApplicationAction
{
    public override void Execute(string source) =>
        classicGameUtil.OpenGame(newGame: false, source, skipPopups: true, skipBlockOfflineCheck);
}

/// <summary>Begins a classic game. One that waits to go on is given up only when the player agrees.</summary>
public sealed class NewClassicGameAction(IZorvaneNavigation navigation, ClassicGameUtil classicGameUtil, ISavedValue<GameStateVexo> waiting)
    : BaseApplicationAction
{
    public override void Execute(string source)
    {
        if (waiting.Value is not { } game || !game.IsActiveState())
        {
            Begin();
            return;
        }
        if (navigation.Stack.Count == 0)
            navigation.PushLobby(fade: false, LobbyScreen.Home, animated: false, source, skipPopups: true);
        PopupStartNewGameScreen.Ask(navigation, Begin);

        void Begin() => classicGameUtil.OpenGame(newGame: true, source, skipPopups: true, skipBlockOfflineCheck: true);
    }
}
