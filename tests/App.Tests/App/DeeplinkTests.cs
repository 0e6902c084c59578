/*
 * Checks which screen a link leads to, what is reported about it and what happens to a game in
 * progress. Host.OpenLink delivers a link, Host.Run gives the game time to react, and RunningGame
 * and Events show the result. Most tests send the link to a running game, while the launch tests
 * send it before Program.Start, so that the starting game has to pick it up. Follow is the other
 * way in, for links in server messages, which may also end up in the browser.
 */
namespace Zorvane.Game.Tests;

public sealed class DeeplinkTests : GameTest
{
    const string NewsPage = "https://garden.invalid/news?action=subscribe";

    /// <summary>
    /// Only the "action" parameter selects what to do: the https link opens a game by its action 3,
    /// without the "#c" that follows. An unknown or missing action leaves the home screen open but
    /// is still reported, with the whole URL as details.
    /// </summary>
    [Theory]
    [InlineData("zorvane://open?action=classic_game_new", typeof(GameScreen), "Game_Screen")]
    [InlineData("https://example.com/a?b=1&action=3#c", typeof(GameScreen), "Game_Screen")]
    [InlineData("zorvane://open?action=OpenLastGameMode", typeof(GameScreen), "Lobby")]
    [InlineData("zorvane://open?action=unknown", typeof(HomeScreen), "Lobby")]
    [InlineData("zorvane://open", typeof(HomeScreen), "Lobby")]
    public void Links_run_only_known_actions(string url, Type shown, string reportedScreen)
    {
        Program.Start();
        Host.OpenLink(url);
        Host.Run(1);

        Assert.IsType(shown, RunningGame.CurrentScreen);
        var reported = Assert.Single(Events, static logged => logged.Name == "DeepLink_Opened");
        Assert.Equal(reportedScreen, reported.Event.ScreenName);
        Assert.Equal(url, reported.Payload["details"]);
    }

    [Fact]
    public void An_action_without_a_link_is_ignored()
    {
        Program.Start();
        // The text is the name of a known action, but without a URL around it, it is neither run
        // nor reported.
        Host.OpenLink("classic_game_new");
        Host.Run(1);

        Assert.IsType<HomeScreen>(RunningGame.CurrentScreen);
        Assert.DoesNotContain(Events, static logged => logged.Name == "DeepLink_Opened");
    }

    [Theory]
    [InlineData("zorvane://open?action=classic_game_new", typeof(GameScreen), null)]
    [InlineData(NewsPage, typeof(HomeScreen), NewsPage)]
    public void Links_in_server_messages_open_in_the_game_or_in_the_browser(string url, Type shown, string? page)
    {
        Program.Start();
        string? opened = null;
        // Takes the place of the browser and keeps the address. If it is not called, the address
        // stays null, which means that the link was handled within the game.
        WebLinks.OverrideHandler = link =>
        {
            opened = link.AbsoluteUri;
            return true;
        };

        ZorvaneDeeplinkManager.Instance.Follow(url, Scene.Container.Resolve<IUrlOpener>());
        Host.Run(1);

        Assert.IsType(shown, RunningGame.CurrentScreen);
        Assert.Equal(page, opened);
    }

    [Fact]
    public void Only_a_link_to_a_new_game_replaces_the_unfinished_one()
    {
        Program.Start();
        RunningGame.OpenClassic();
        Host.Run(3);
        Assert.True(Player.Move());
        var score = Player.Game.Score;
        // A new game is recognised below by its score of 0, so the unfinished one must have
        // another score.
        Assert.NotEqual(0, score);

        Open("unknown");   // the game stays open
        Assert.Equal(score, Player.Game.Score);

        PressEscape(wait: 2);
        Open("classic_game");
        Assert.Equal(score, Player.Game.Score);

        PressEscape(wait: 2);
        Open("OpenLastGameMode");
        Assert.Equal(score, Player.Game.Score);

        PressEscape(wait: 2);
        Open("classic_game_new");
        Assert.Equal(0, Player.Game.Score);

        void Open(string action)
        {
            Host.OpenLink($"zorvane://open?action={action}");
            Host.Run(1);
            // After "unknown" this finds the game that was never left. After the other actions it
            // shows that the link has brought a game back.
            Assert.Contains(RunningGame.Screens, static screen => screen is GameScreen);
        }
    }

    [Fact]
    public void Launching_with_a_link_to_a_daily_challenge_already_won_opens_the_lobby()
    {
        Program.Start();
        ZorvaneDailyChallengeManager.Instance.CompleteChallenge(CalendarModel.Today);
        Host.Run(0.1);
        Restart();

        Host.OpenLink("zorvane://open?action=daily_game");
        Program.Start();
        Host.Run(1);
        // ILobbyScreen is an interface, so an exact comparison with the type of the screen could
        // not succeed.
        Assert.IsType<ILobbyScreen>(RunningGame.CurrentScreen, exactMatch: false);
    }

    [Fact]
    public void Launching_with_a_link_to_the_last_game_mode_resumes_the_journey_even_after_a_minigame()
    {
        Program.Start();
        Host.Run(3);
        Host.OpenLink("zorvane://open?action=journey_game");
        Host.Run(3);
        // The minigame is now what was opened last, yet the link must lead back to the journey.
        Scene.Container.Resolve<IMinigamesManager>().OpenNext();
        Host.Run(1);
        Restart();

        Host.OpenLink("zorvane://open?action=OpenLastGameMode");
        Program.Start();
        Host.Run(3);

        var game = Assert.IsType<GameScreen>(RunningGame.CurrentScreen).Intent!.Info!;
        Assert.Equal(GameLogic.GameMode.Journey, game.GameLogicComponentsProvider.GameMode());
    }
}
