/*
 * Drives the game through 60 steps of random navigation and then checks that the lobby and a
 * classic game still open. Each step makes one or two navigations without a frame between them and
 * lets the game run for a moment, so that the next step often meets a transition under way.
 * Failures are checked after every step, and a last link to the lobby must leave HomeScreen alone
 * on the stack.
 */
namespace Zorvane.Game.Tests;

/// <summary>Navigates at random by clicks, links, keys and code, sometimes twice in one frame.</summary>
public sealed class RandomNavigationTests : GameTest
{
    static readonly string[] links =
    [
        "lobby", "classic", "daily", "classic_game", "classic_game_new",
        "event_journey_map", "journey_game", "OpenLastGameMode", "nowhere",
    ];
    /// <summary>
    /// Names that the top screen does not have are passed over, so the list can mix buttons of
    /// several screens.
    /// </summary>
    static readonly string[] buttons =
        ["Menu", "Play", "Close", "HomeTab", "ClassicTab", "Yes", "No", "Back", "Language", "Tutorial", "NewGame"];

    [Theory]
    [InlineData(1), InlineData(2)]
    public void The_lobby_and_a_game_can_still_be_opened_after_random_navigation(int seed)
    {
        Program.Start();
        // The seed makes a failing step repeatable. The sequence depends on every draw, so a new
        // link, button or call of Next changes what a seed does.
        var random = new Random(seed);
        for (var step = 0; step < 60; step++)
        {
            // The upper bound is exclusive: 1 or 2.
            var navigations = random.Next(1, 3);
            for (var i = 0; i < navigations; i++) NavigateRandomly(random);
            // One step in three runs for a random time below 1, the others for only 0.02, too
            // short for most animations to end.
            Host.Run(random.Next(3) == 0 ? random.NextDouble() : 0.02);
            Assert.False(Program.Failures.Any(), $"Step {step}: {string.Join("; ", Program.Failures)}");
        }

        // Gives open transitions time to end before the final link.
        Host.Run(3);
        Host.OpenLink("zorvane://open?action=lobby");
        Host.Run(3);
        var home = Assert.IsType<HomeScreen>(Assert.Single(RunningGame.Screens));

        // While a journey is running, the classic game has a separate button.
        Player.Click(home.journey.IsJourneyRunning ? "ClassicGame" : "Play");
        Host.Run(3);
        Assert.IsType<GameScreen>(RunningGame.CurrentScreen);
        Assert.True(Player.Move());
        AssertNothingFailed();
    }

    void NavigateRandomly(Random random)
    {
        // The draws 4 and 5 both fall to the default, so buttons are clicked in 2 of 6 cases and
        // each other way is taken in 1 of 6.
        switch (random.Next(6))
        {
            case 0:
                Host.OpenLink($"zorvane://open?action={links[random.Next(links.Length)]}");
                break;
            case 1:
                Player.PressEscape(wait: 0);
                break;
            case 2:
                var tabs = Enum.GetValues<LobbyScreen>();
                var isFading = random.Next(2) == 0;
                var tab = tabs[random.Next(tabs.Length)];
                var isAnimated = random.Next(2) == 0;
                ZorvaneNavigation.Instance!.PushLobby(isFading, tab, isAnimated, source: "", skipPopups: false);
                break;
            case 3:
                RunningGame.OpenClassic();
                break;
            default:
                ClickRandomButton(random);
                break;
        }
    }

    void ClickRandomButton(Random random)
    {
        var name = buttons[random.Next(buttons.Length)];
        var screen = RunningGame.Screens.LastOrDefault();
        // "Yes" in the exit popup would end the program.
        if (screen is null or PopupExitAppScreen) return;

        // Searched for first, so that a missing button is no failure but a navigation that does
        // nothing.
        var button = screen.GetAllInChildren<Button>().Find(found => found.Name == name);
        if (button is not null) Player.Click(button.Rectangle);
    }
}
