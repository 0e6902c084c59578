namespace Zorvane.Scripts.Screens;

/// <summary>The available lobby tabs. A tab is only available if a template is registered for its screen.</summary>
public static class LobbyTabs
{
    readonly record struct Tab(Type Screen, Action<INavigation, bool, bool> Open)
    {
        public static Tab Of<TScreen, TIntent>()
            where TScreen : UIScreen<TIntent>
            where TIntent : LobbyScreenIntent<TIntent>, new() =>
            new(typeof(TScreen), static (navigation, skipPopups, newNavigation) =>
                TaskExtensions.RunTask(() => NavigateTo<TScreen, TIntent>(navigation, skipPopups, newNavigation)));
    }

    /// <summary>The plant room is omitted on purpose. Its widget opens it and specifies the tab to return to.</summary>
    static readonly Dictionary<LobbyScreen, Tab> tabs = new()
    {
        [LobbyScreen.Home] = Tab.Of<HomeScreen, EmptyLobbyScreenIntent>(),
        [LobbyScreen.Classic] = Tab.Of<ClassicScreen, EmptyLobbyScreenIntent>(),
        [LobbyScreen.Daily] = Tab.Of<DailyScreen, EmptyLobbyScreenIntent>(),
        [LobbyScreen.Missions] = Tab.Of<MissionsScreen, EmptyLobbyScreenIntent>(),
        [LobbyScreen.ProgressionEvent] = Tab.Of<ProgressionEventNavigationScreen, ProgressionEventMapIntent>(),
    };

    public static bool Has(LobbyScreen tab) => tabs.TryGetValue(tab, out var found) && Templates.Has(found.Screen);

    /// <summary>Closes the current screen and opens a tab.</summary>
    /// <param name="newNavigation">Whether to use the tab's template for lobbies that open on the journey.</param>
    internal static void Open(LobbyScreen tab, INavigation navigation, bool skipPopups, bool newNavigation) =>
        tabs[tab].Open(navigation, skipPopups, newNavigation);

    static async Task NavigateTo<TScreen, TIntent>(INavigation navigation, bool skipPopups, bool newNavigation)
        where TScreen : UIScreen<TIntent>
        where TIntent : LobbyScreenIntent<TIntent>, new()
    {
        try
        {
            var intent = new TIntent { SkipPopups = skipPopups, NewNavigation = newNavigation };
            await navigation.NavigateTo<TScreen, TIntent>(
                intent, pushWithOpenAnimation: true, popWithCloseAnimation: true);
        }
        catch (Exception e) when (navigation.Stack.Count == 0 && typeof(TScreen) != typeof(HomeScreen))
        {
            // The previous tab is already closed, so open Home instead of leaving the page empty.
            Log.Exception(e);
            Open(LobbyScreen.Home, navigation, skipPopups, newNavigation);
        }
    }
}
