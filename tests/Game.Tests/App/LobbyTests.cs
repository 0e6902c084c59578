/*
 * Checks that the lobby's daily best resets at a change of day while its screen stays open.
 */
namespace Zorvane.Game.Tests;

public sealed class LobbyTests : GameTest
{
    [Fact]
    public void Yesterdays_best_is_not_todays_for_whoever_left_the_lobby_open_over_night()
    {
        Program.Start();
        PreparedGame.SetBestScores(5000, 900, 1900, 2900, 3900);
        Player.Click("ClassicTab");
        Host.Run(1);
        var today = Assert.IsType<ClassicScreen>(RunningGame.Shown).scoresSorted[0].scoreText;
        Assert.Equal("900", today.Text);
        // The same text object is read again, so the open screen must update it.
        Host.Clock.Advance(24 * 60 * 60);
        Host.Run(2);
        Assert.Equal("0", today.Text);
    }
}
