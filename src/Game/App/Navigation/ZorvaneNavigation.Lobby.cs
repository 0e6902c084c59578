namespace Zorvane.Scripts.Screens;

// The ways to the lobby, whose tab stands at the bottom of the stack.
public partial class ZorvaneNavigation
{
    /// <summary>A lobby that stands at the bottom of the stack is uncovered; otherwise it takes the place of all screens.</summary>
    public void PushLobby(bool fade, LobbyScreen? screenType, bool animated, string source, bool skipPopups)
    {
        LeaveGames();
        if (source.Length > 0) SDK.Analytics.SetScreenSource(source);
        // The awards of the journey are no tab, though they have the bar: the way back from them leads to the map.
        var root = Stack is [ILobbyScreen lowest and not ProgressionEventNavigationScreenAwards, ..] ? lowest : null;
        if (root is not null && (screenType is null || root.LobbyType == screenType))
        {
            if (fade) PushFadeScreen();
            if (skipPopups) root.SetSkipPopupsFlag();
            PopToRoot(animated);
            return;
        }
        var tab = screenType is { } wanted && LobbyTabs.Has(wanted) ? wanted : ZorvaneConfig.DefaultLobbyScreen();
        if (root?.LobbyType == tab) PopToRoot(animated);
        else
        {
            if (Stack.Count > 1) PopAll();
            // The journey tells its news to everybody who comes.
            LobbyTabs.Open(tab, this, skipPopups && tab != LobbyScreen.ProgressionEvent, ZorvaneConfig.NewNavigationEnabled);
        }
        if (fade) PushFadeScreen();
    }

    public void SwitchToProgressionScreen(ProgressionEventMapIntent? intent, bool animated)
    {
        if (!LobbyTabs.Has(LobbyScreen.ProgressionEvent))
        {
            PushLobby(fade: false, screenType: null, animated, source: "", skipPopups: false);
            return;
        }
        LeaveGames();
        if (intent is null && Stack is [ProgressionEventNavigationScreen, ..])
        {
            PopToRoot(animated: false);
            return;
        }
        PopAll();
        intent?.NewNavigation = ZorvaneConfig.NewNavigationEnabled;
        Push<ProgressionEventNavigationScreen, ProgressionEventMapIntent>(intent, animated);
    }

    public void PushNewAwardsScreen(ProgressionEventMapIntent intent)
    {
        LeaveGames();
        if (Stack is [ProgressionEventNavigationScreen, _, ..]) PopAll();
        TaskExtensions.RunTask(() => NavigateTo<ProgressionEventNavigationScreenAwards, ProgressionEventMapIntent>(
            intent, pushWithOpenAnimation: true, popWithCloseAnimation: true));
    }

    void LeaveGames()
    {
        Arrive();
        ways++;
        history.SetModeLobby();
    }

    void PopAll() => PopWhileTop(static _ => true);
}
