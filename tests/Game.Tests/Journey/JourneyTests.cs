/*
 * Plays a level of the journey through the running game and checks that the progress is still
 * there after a restart.
 */
namespace Zorvane.Game.Tests;

/// <summary>The journey as it comes from the server that is in the game.</summary>
public sealed class JourneyTests : GameTest
{
    static ProgressionEventManager Journey => SingleInstance<ProgressionEventManager>.Instance!;

    void WinNextLevel()
    {
        Journey.OpenNextGame(ScreenNames.LobbyScreen, cancelIfBlockingOfflineMatch: false, placement: "");
        Host.Run(3);
        // Ends with the final result, or when MoveWell finds no further move. The win itself is
        // only verified by the level numbers afterwards.
        while (Player.Game.FinalResult is null && Player.MoveWell()) { }
        Host.Run(5);
    }

    [Fact]
    public void A_won_level_of_the_running_journey_outlives_a_restart()
    {
        Program.Start();
        WinNextLevel();
        Assert.Equal(1, Journey.GetCurrentLevelNumber());
        Assert.Equal(2, Journey.GetNextLevelNumber(clampLevels: true));

        Restart();
        Program.Start();
        // The restarted program has to make the event active again before its progress can be
        // read.
        Journey.TrySetNewActiveEvent();
        Assert.Equal(1, Journey.GetCurrentLevelNumber());
        AssertNothingFailed();
    }
}
