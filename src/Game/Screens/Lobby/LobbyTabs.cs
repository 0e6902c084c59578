namespace Zorvane.Scripts.Screens;

/// <summary>The tabs that the lobby has. One whose screen has no template is missing, and nothing leads there.</summary>
public static class LobbyTabs
{
    readonly record struct Tab(Type Screen, Action<INavigation, bool, bool> Open)
    {
        public static Tab Of<TScreen, TIntent>() where TScreen : UIScreen<TIntent> where TIntent : LobbyScreenIntent<TIntent>, new() => new(
            typeof(TScreen), static (navigation, skipPopups, newNavigation) => TaskExtensions.RunTask(async () =>
            {
                try
                {
                    await navigation.NavigateTo<TScreen, TIntent>(
                        new() { SkipPopups = skipPopups, NewNavigation = newNavigation },
                        pushWithOpenAnimation: true, popWithCloseAnimation: true);
                }
                catch (Exception e) when (navigation.Stack.Count == 0 && typeof(TScreen) != typeof(HomeScreen))
                {
                    // The tab before has gone already, and nothing would lead on from an empty page.
                    Log.Exception(e);
                    LobbyTabs.Open(LobbyScreen.Home, navigation, skipPopups, newNavigation);
                }
            }));
    }

    /// <summary>The plants are missing on purpose: only their own widget leads there, as it knows the way back.</summary>
    static readonly Dictionary<LobbyScreen, Tab> tabs = new()
    {
        [LobbyScreen.Home] = Tab.Of<HomeScreen, EmptyLobbyScreenIntent>(),
        [LobbyScreen.Classic] = Tab.Of<ClassicScreen, EmptyLobbyScreenIntent>(),
        [LobbyScreen.Daily] = Tab.Of<DailyScreen, EmptyLobbyScreenIntent>(),
        [LobbyScreen.Missions] = Tab.Of<MissionsScreen, EmptyLobbyScreenIntent>(),
        [LobbyScreen.ProgressionEvent] = Tab.Of<ProgressionEventNavigationScreen, ProgressionEventMapIntent>(),
    };

    public static bool Has(LobbyScreen tab) => tabs.TryGetValue(tab, out var found) && Templates.Has(found.Screen);

    /// <summary>Opens a tab once the screen in front has gone.</summary>
    /// <param name="newNavigation">Gives the tab the look that it has where the lobby begins with the journey.</param>
    internal static void Open(LobbyScreen tab, INavigation navigation, bool skipPopups, bool newNavigation) =>
        tabs[tab].Open(navigation, skipPopups, newNavigation);
}
