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

/// <summary>Shows a tab of the lobby.</summary>
public sealed class OpenLobbyAction(IZorvaneNavigation navigation, LobbyScreen tab) : BaseApplicationAction
{
    public override void Execute(string source) =>
        navigation.PushLobby(fade: false, tab, animated: true, source, skipPopups: true);
}

/// <param name="newGame">Otherwise the one that waits goes on.</param>
public sealed class PlayClassicAction(ClassicGameUtil classicGameUtil, bool newGame, bool skipBlockOfflineCheck) : BaseApplicationAction
{
    public override void Execute(string source) => classicGameUtil.OpenGame(newGame, source, skipPopups: true, skipBlockOfflineCheck);
}
