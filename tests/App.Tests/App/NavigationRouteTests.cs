/*
 * Takes the player through sequences of screens and checks where they end, with emphasis on quick
 * input, server settings and play without a connection. Routes are words that the steps table
 * turns into navigation calls, and the resulting stack is compared as a string of type names. The
 * offline tests build on StartOffline, OpenGame and ClickContinue, and compare the saved history
 * of games. Host.Run between the steps lets transitions finish, except where a test interrupts
 * them on purpose.
 */
using Newtonsoft.Json.Linq;

namespace Zorvane.Game.Tests;

/// <summary>Navigation between the lobby's tabs, the games and other screens.</summary>
public sealed class NavigationRouteTests : GameTest
{
    // The values in the history of games, which starts with the last one.
    const int Online = 0;
    const int Offline = 1;

    static ZorvaneNavigation Navigation => ZorvaneNavigation.Instance!;
    /// <summary>
    /// Lists the screens from the bottom to the top, so "HomeScreen GameScreen" is a game above the
    /// home tab.
    /// </summary>
    static string Stack => string.Join(' ', Navigation.Stack.Select(static screen => screen.GetType().Name));

    static void OpenSettings() => Navigation.Push<SettingsScreen>(animated: true);

    /// <summary>
    /// A null tab leaves the choice to the navigation: the route "classic default" stays on
    /// Classic.
    /// </summary>
    static void PushLobby(LobbyScreen? tab, bool skipPopups = false) =>
        Navigation.PushLobby(fade: true, tab, animated: true, source: "", skipPopups);

    /// <summary>The steps of which routes consist.</summary>
    static readonly Dictionary<string, Action> steps = new()
    {
        ["home"] = static () => PushLobby(LobbyScreen.Home),
        ["classic"] = static () => PushLobby(LobbyScreen.Classic),
        ["default"] = static () => PushLobby(null),
        ["daily"] = static () => PushLobby(LobbyScreen.Daily),
        ["plants"] = static () => PushLobby(LobbyScreen.PlantRoom),
        ["game"] = RunningGame.OpenClassic,
        ["settings"] = OpenSettings,
        ["back"] = static () => Navigation.Stack[^1].OnAndroidBackPressed(),
    };

    /// <summary>
    /// A lobby tab replaces whatever is open, so "game classic" leaves one screen. A game keeps the
    /// lobby tab below it but not the settings: "settings game" ends on "HomeScreen GameScreen".
    /// The plant room does not open here, and "classic plants" falls back to Home.
    /// </summary>
    [Theory]
    [InlineData("classic", "ClassicScreen")]
    [InlineData("classic home classic", "ClassicScreen")]
    [InlineData("classic default", "ClassicScreen")]
    [InlineData("settings settings home", "HomeScreen")]
    [InlineData("settings classic", "ClassicScreen")]
    [InlineData("classic daily", "DailyScreen")]
    [InlineData("classic plants", "HomeScreen")]
    [InlineData("game game", "HomeScreen GameScreen")]
    [InlineData("classic game", "ClassicScreen GameScreen")]
    [InlineData("game classic", "ClassicScreen")]
    [InlineData("game home", "HomeScreen")]
    [InlineData("settings game", "HomeScreen GameScreen")]
    [InlineData("classic back", "HomeScreen")]
    [InlineData("back", "HomeScreen PopupExitAppScreen")]
    public void A_route_ends_on_the_same_screens_however_quickly_it_is_taken(string route, string screens)
    {
        // Two seconds let each transition finish, 0.1 interrupts it, and 0 takes the next step
        // without running a frame.
        double[] pauses = [2, 0.1, 0];
        foreach (var pause in pauses)
        {
            StartWithoutJourneyPopup();
            foreach (var step in route.Split(' ')) Take(step, pause);
            Host.Run(2);

            Assert.Equal(screens, Stack);
            // The expected string names one type for each screen, so "HomeScreen GameScreen"
            // requires two open screens.
            Assert.Equal(screens.Split(' ').Length, CountOpenScreens());
            Assert.True(Navigation.InputEnabled);
            Restart();   // closing the screens must not fail either
        }
        // Checked after the loop, so that errors from closing the screens in Restart count too.
        AssertNothingFailed();

        // Includes screens that were left open by mistake and are no longer on the stack.
        static int CountOpenScreens() =>
            Navigation.Content.Children.Count(static screen => screen.Get<UIScreenWithoutIntent>() is not null);
    }

    /// <summary>
    /// Removes the triggers of the journey popup, which could otherwise end up on the stack and
    /// change the result of a route. The override must be in place before the start.
    /// </summary>
    void StartWithoutJourneyPopup()
    {
        SDK.RemoteConfig.SetLocalOverrides("""{ "journey_surfacing_popups": { "triggers": [] } }""");
        Program.Start();
        Host.Run(1);
    }

    /// <summary>
    /// Calls the step's action directly and then lets the given time pass. Calling the back handler
    /// skips the input lock, so the loop has to wait for the lock itself. "back" may therefore run
    /// frames even when the pause is 0.
    /// </summary>
    void Take(string step, double pause)
    {
        // The key is ignored while a screen closes.
        while (step == "back" && !Navigation.InputEnabled) Host.Frame();
        steps[step]();
        if (pause > 0) Host.Run(pause);
    }

    /// <summary>
    /// The first usable entry wins: "unknown", null and "plants" are skipped, and "journey_screen"
    /// gives ProgressionEvent. An empty list or a plain string gives Home. The override waits for
    /// its session, so 9 has no effect yet while 1 has. An override without a usable entry gives
    /// Home and does not fall back to the order list, which would give Classic.
    /// </summary>
    [Theory]
    [InlineData("""{}""", LobbyScreen.Home)]
    [InlineData(
        """{ "start_lobby_order": ["unknown", null, "plants", "journey_screen", "home_screen"] }""",
        LobbyScreen.ProgressionEvent)]
    [InlineData("""{ "start_lobby_order": [] }""", LobbyScreen.Home)]
    [InlineData("""{ "start_lobby_order": "classic_screen" }""", LobbyScreen.Home)]
    [InlineData("""{ "new_navigation_enabled": true }""", LobbyScreen.ProgressionEvent)]
    [InlineData(
        """{ "start_lobby_override": ["classic_screen"], "start_lobby_override_from_session": 9 }""",
        LobbyScreen.Home)]
    [InlineData(
        """{ "start_lobby_override": ["classic_screen"], "start_lobby_override_from_session": 1 }""",
        LobbyScreen.Classic)]
    [InlineData(
        """{ "start_lobby_override": ["unknown"], "start_lobby_order": ["classic_screen"] }""",
        LobbyScreen.Home)]
    public void The_first_lobby_tab_follows_the_server_config(string settings, LobbyScreen tab)
    {
        // The first launch receives and saves the config, and the second one chooses its tab by
        // it.
        Program.Start();
        Finish(PreparedJourney.Prepare(won: 0, seen: 0));
        var values = JObject.Parse(settings).Properties()
            .ToDictionary(static setting => setting.Name, static setting => (object?)setting.Value);
        SDK.RemoteConfig.NewValuesFetched(values);
        // Blocks the server after the values have arrived, so that the second launch relies on the
        // saved ones.
        Program.Proxy.Interceptor = Zorvane.Server.Faults.Unreachable;

        Restart();
        Program.Start();

        // Looks at the bottom of the stack, because a popup may lie above the lobby.
        var lobby = Assert.IsType<ILobbyScreen>(RunningGame.Screens[0], exactMatch: false);
        Assert.Equal(tab, lobby.LobbyType);
    }

    /// <summary>
    /// Today's daily challenge is already won, so requesting only that mode opens its lobby tab instead of a game. The
    /// journey, which was played last, is complete too.
    /// </summary>
    [Theory]
    [InlineData(typeof(GameScreen), new GameLogic.GameMode[0])]
    [InlineData(typeof(GameScreen), new[] { GameLogic.GameMode.Journey, GameLogic.GameMode.Classic })]
    [InlineData(typeof(DailyScreen), new[] { GameLogic.GameMode.DailyChallenge })]
    public void Opens_a_preferred_game_mode_that_can_be_played_now(Type shown, GameLogic.GameMode[] preferred)
    {
        Program.Start();
        ZorvaneDailyChallengeManager.Instance.CompleteChallenge(CalendarModel.Today);
        Finish(PreparedJourney.Prepare(won: int.MaxValue, seen: 0));
        var lastGame = Scene.Container.Resolve<ISavedValue<LastGameInfo>>();
        lastGame.ChangeValue(static last => last.GameMode = GameLogic.GameMode.Journey);

        // Starts from Classic, so that a daily screen at the end can only come from the request.
        PushLobby(LobbyScreen.Classic);
        Host.Run(1);

        // An empty list leaves the choice open and a game starts. With Journey and Classic, the
        // completed journey is passed over for Classic. With the daily challenge alone, nothing
        // can be played and its tab opens.
        Scene.Container.Resolve<IGameModeSelector>().OpenGame(ScreenNames.MissionsScreen, preferred);
        Host.Run(2);
        Assert.IsType(shown, RunningGame.CurrentScreen);
    }

    [Fact]
    public void A_covered_screen_can_be_closed()
    {
        Program.Start();
        OpenSettings();
        Host.Run(1);
        // Taken while the settings are still on top, because the next push covers them.
        var covered = Navigation.Stack[^1];
        Navigation.Push<LanguageSelectScreen>(animated: true);
        Host.Run(1);

        covered.Close();
        Host.Run(1);

        // The screen above must stay open when the one below it is removed.
        Assert.Equal("HomeScreen LanguageSelectScreen", Stack);
        Assert.False(covered.Alive());
    }

    /// <summary>Starts the game without a connection. The server's config limits the number of offline games.</summary>
    void StartOffline(int threshold)
    {
        // Requests to the server fail and the device reports no network. Both are set before the
        // start, so the launch is offline from its first moment.
        Program.Proxy.Interceptor = Zorvane.Server.Faults.Unreachable;
        Device.Network = Network.None;
        Program.Start();
        // No server can deliver the limit now, so it is handed to the running game directly.
        SDK.RemoteConfig.NewValuesFetched(new()
        {
            ["offline_games"] = new JObject { ["offline_game_period"] = 5, ["offline_game_threshold"] = threshold },
        });
    }

    /// <summary>
    /// Leaving the minigame would open a new classic game, but that is blocked while the player is offline.
    /// </summary>
    [Fact]
    public void A_minigame_can_be_left_while_offline_play_is_blocked()
    {
        // With a threshold of 1, the classic game below uses up the allowance, and the next new
        // game is blocked.
        StartOffline(threshold: 1);
        RunningGame.OpenClassic();
        Host.Run(2);
        Scene.Container.Resolve<IMinigamesManager>().OpenNext();
        Host.Run(2);

        PressEscape();
        Assert.IsType<BlockingOfflinePlayPopup>(RunningGame.CurrentScreen);

        // The second escape closes the popup, and neither the minigame nor the old game may remain
        // above the lobby.
        PressEscape();
        Assert.Equal("HomeScreen", Stack);
    }

    /// <summary>
    /// Does not check which screen opens, because some callers expect the blocking popup instead of
    /// a game.
    /// </summary>
    void OpenGame()
    {
        RunningGame.OpenClassic();
        Host.Run(2);
    }

    void OpenAndLeaveGame()
    {
        OpenGame();
        // Ensures that this game was really allowed and counts towards the limit.
        Assert.IsType<GameScreen>(RunningGame.CurrentScreen);
        PushLobby(null);
        Host.Run(2);
    }

    /// <summary>Answers the popup that asks the player to connect to the internet.</summary>
    void ClickContinue()
    {
        Assert.IsType<BlockingOfflinePlayPopup>(RunningGame.CurrentScreen).OnClickContinueButton();
        Host.Run(2);
    }

    /// <summary>
    /// The limit is 2: one game before the restart and one after it use it up, so the third attempt
    /// is blocked. This works only if the history is saved.
    /// </summary>
    [Fact]
    public void Players_must_connect_after_too_many_offline_games_even_if_they_restart()
    {
        const string lastGameLink = "zorvane://open?action=OpenLastGameMode";
        StartOffline(threshold: 2);
        OpenAndLeaveGame();
        // Sends the game to the background before it ends, as when a player leaves the app.
        Host.SetState(focused: false, paused: true);
        Restart();

        StartOffline(threshold: 2);
        OpenAndLeaveGame();
        OpenGame();
        Assert.IsType<BlockingOfflinePlayPopup>(RunningGame.CurrentScreen);

        // The link asks for a game by another way, which must be blocked as well.
        Host.OpenLink(lastGameLink);
        Host.Run(2);
        ClickContinue();
        Assert.IsType<HomeScreen>(RunningGame.CurrentScreen);
        // Blocked attempts add nothing, so two entries remain after three games were requested
        // from the lobby.
        Assert.Equal([Offline, Offline], SavesManager.GamesOfflineHistory.Value!);

        OpenGame();
        Assert.IsType<BlockingOfflinePlayPopup>(RunningGame.CurrentScreen);

        Restart();
        // Opened before the start, so the launch itself handles the link and meets the limit.
        Host.OpenLink(lastGameLink);
        StartOffline(threshold: 2);
        ClickContinue();
        Assert.Equal("HomeScreen", Stack);
    }

    [Fact]
    public void Players_who_connect_can_start_a_game_and_later_continue_it_offline()
    {
        StartOffline(threshold: 1);
        OpenAndLeaveGame();

        OpenGame();
        // The connection has to be back before the click, which checks it again and then starts
        // the game.
        Device.Network = Network.Local;
        ClickContinue();
        Assert.IsType<GameScreen>(RunningGame.CurrentScreen);
        Assert.Equal([Online, Offline], SavesManager.GamesOfflineHistory.Value!);

        // A move gives the game progress, so that "Play" continues it later instead of starting a
        // new one.
        Assert.True(Player.Move());
        Device.Network = Network.None;
        PressEscape(wait: 2);
        Player.Click("Play");
        Assert.IsType<GameScreen>(RunningGame.CurrentScreen);
        // Continuing adds no entry, and therefore works offline although the limit of 1 is
        // reached.
        Assert.Equal([Online, Offline], SavesManager.GamesOfflineHistory.Value!);
    }
}
