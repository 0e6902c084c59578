namespace Zorvane.Scripts.Screens;

// Navigation to the lobby and the journey.
public partial class ZorvaneNavigation
{
    /// <inheritdoc/>
    /// <remarks>
    /// If the tab is already at the bottom of the stack, the screens above it are closed. Otherwise it replaces all
    /// screens.
    /// </remarks>
    public void PushLobby(bool fade, LobbyScreen? screenType, bool animated, string source, bool skipPopups)
    {
        PrepareForLobby();
        if (source.Length > 0) SDK.Analytics.SetScreenSource(source);

        // The journey's awards screen shows the tab bar but is not a tab: going back from it leads to the map.
        var openTab = Stack is [ILobbyScreen bottom and not ProgressionEventNavigationScreenAwards, ..] ? bottom : null;
        if (openTab is not null && (screenType is null || openTab.LobbyType == screenType))
        {
            if (fade) PushFadeScreen();
            if (skipPopups) openTab.SetSkipPopupsFlag();
            PopToRoot(animated);
            return;
        }

        var newTab = screenType is { } requestedTab && LobbyTabs.Has(requestedTab)
            ? requestedTab
            : ZorvaneConfig.DefaultLobbyScreen();
        if (openTab?.LobbyType == newTab) PopToRoot(animated);
        else ReplaceAllWithTab(newTab, skipPopups);
        if (fade) PushFadeScreen();
    }

    void ReplaceAllWithTab(LobbyScreen tab, bool skipPopups)
    {
        if (Stack.Count > 1) PopAll();

        // Popups are never skipped on the journey's own tab.
        var mustSkipPopups = skipPopups && tab != LobbyScreen.ProgressionEvent;
        LobbyTabs.Open(tab, this, mustSkipPopups, ZorvaneConfig.NewNavigationEnabled);
    }

    public void SwitchToProgressionScreen(ProgressionEventMapIntent? intent, bool animated)
    {
        if (!LobbyTabs.Has(LobbyScreen.ProgressionEvent))
        {
            PushLobby(fade: false, screenType: null, animated, source: "", skipPopups: false);
            return;
        }

        PrepareForLobby();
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
        PrepareForLobby();
        if (Stack is [ProgressionEventNavigationScreen, _, ..]) PopAll();
        TaskExtensions.RunTask(() => NavigateTo<ProgressionEventNavigationScreenAwards, ProgressionEventMapIntent>(
            intent, pushWithOpenAnimation: true, popWithCloseAnimation: true));
    }

    void PrepareForLobby()
    {
        OpenPendingScreen();
        navigationCount++;
        history.SetModeLobby();
    }

    void PopAll() => PopWhile(static _ => true);
}
