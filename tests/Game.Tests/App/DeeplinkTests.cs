/*
 * Opens links in a running game and compares the shown screen and the reported DeepLink_Opened
 * events.
 */
namespace Zorvane.Game.Tests;

public sealed class DeeplinkTests : GameTest
{
    /// <summary>
    /// The action may be written in different styles or as a number. Unknown or missing actions
    /// stay in the lobby but are still reported, whereas text without a scheme reports nothing.
    /// </summary>
    [Theory]
    [InlineData("zorvane://open?action=classic_game_new", typeof(GameScreen), "Game_Screen")]
    [InlineData("https://example.com/a?b=1&action=3#c", typeof(GameScreen), "Game_Screen")]
    [InlineData("zorvane://open?action=OpenLastGameMode", typeof(GameScreen), "Lobby")]
    [InlineData("zorvane://open?action=unknown", typeof(HomeScreen), "Lobby")]
    [InlineData("zorvane://open", typeof(HomeScreen), "Lobby")]
    [InlineData("classic_game_new", typeof(HomeScreen), null)]
    public void A_link_runs_the_action_that_it_names(string url, Type shown, string? reportedScreen)
    {
        Program.Start();
        Host.OpenLink(url);
        Host.Run(1);
        Assert.IsType(shown, RunningGame.Shown);
        Assert.Equal(reportedScreen is null ? [] : [(reportedScreen, url)],
            from told in Events where told.Name == "DeepLink_Opened" select (told.Event.ScreenName!, (string)told.Payload["details"]!));
    }
}
