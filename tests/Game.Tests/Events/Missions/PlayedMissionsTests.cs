/*
 * Plays a classic opening of the game on a fixed day and appends the missions, before and after
 * the moves, to a text file for reading.
 */
namespace Zorvane.Game.Tests;

/// <summary>The missions that the server has, as a player meets them.</summary>
public sealed class PlayedMissionsTests : GameTest
{
    static IMissionsManager Missions => Scene.Container.Resolve<IMissionsEntryPoint>().Manager;

    [Fact]
    public void Explore()
    {
        Restart(new(2026, 6, 3, 12, 0, 0, default));
        Program.Start();
        Host.Run(3);
        Print();
        Player.Click("Play");
        Host.Run(2);
        // Ends after 40 moves, or earlier when no move is made.
        for (var i = 0; i < 40 && Player.MoveWell(); i++) ;
        Print();
        // Without its first letter the word matches in either case.
        foreach (var l in Logged.Where(l => l.Text.Contains("ission"))) File.AppendAllText("/tmp/missions_out.txt", "\n" + l.Text);
        foreach (var l in Program.Failures) File.AppendAllText("/tmp/missions_out.txt", "\n" + l);
    }
    static void Print() { foreach (var m in Missions.GetMissions()) File.AppendAllText("/tmp/missions_out.txt", "\n" + m.GetMissionData()); File.AppendAllText("/tmp/missions_out.txt", "\n" + Missions.GetLevelData()); }
}
