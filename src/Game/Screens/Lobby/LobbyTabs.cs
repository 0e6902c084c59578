namespace Zorvane.Scripts.Screens;

/// <summary>The tabs that the lobby has. One whose screen has no template is missing, and nothing leads there.</summary>
public static class LobbyTabs
{
    readonly record struct Tab(Type Screen, Action<IZorvaneNavigation, bool, bool> Open)
    {
        public static Tab Of<TScreen>() where TScreen : BaseLobbyScreen<EmptyLobbyScreenIntent> => new(
            typeof(TScreen), static (navigation, skipPopups, animated) => navigation.Push<TScreen, EmptyLobbyScreenIntent>(
                new() { SkipPopups = skipPopups, NewNavigation = ZorvaneConfig.NewNavigationEnabled }, animated));
    }

    /// <summary>The plants are missing on purpose: only their own widget leads there, as it knows the way back.</summary>
    static readonly Dictionary<LobbyScreen, Tab> tabs = new()
    {
        [LobbyScreen.Home] = Tab.Of<HomeScreen>(),
        [LobbyScreen.Classic] = Tab.Of<ClassicScreen>(),
        [LobbyScreen.Daily] = Tab.Of<DailyScreen>(),
        [LobbyScreen.Missions] = Tab.Of<MissionsScreen>(),
        [LobbyScreen.ProgressionEvent] = new(
            typeof(ProgressionEventNavigationScreen),
            static (navigation, _, animated) => navigation.SwitchToProgressionScreen(new(), animated)),
    };

    public static bool Has(LobbyScreen tab) => tabs.TryGetValue(tab, out var found) && Templates.Has(found.Screen);

    /// <summary>Puts a tab on the stack.</summary>
    internal static void Open(LobbyScreen tab, IZorvaneNavigation navigation, bool skipPopups, bool animated) =>
        tabs[tab].Open(navigation, skipPopups, animated);
}
