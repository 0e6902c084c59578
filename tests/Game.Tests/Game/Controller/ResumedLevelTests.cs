/*
 * Checks that a level saved after one move resumes when it is opened with the same version, and
 * starts again without moves when the version differs.
 */
namespace Zorvane.Game.Tests;

public sealed class ResumedLevelTests : GameTest
{
    [Theory, InlineData(false, 1), InlineData(true, 0)]
    public void A_saved_level_resumes_only_if_its_rules_have_not_changed(bool rulesHaveChanged, int moves)
    {
        Open(version: 1);
        Assert.True(Player.Move());

        Restart();
        Open(version: rulesHaveChanged ? 2 : 1);

        Assert.Equal(moves, Player.Game.GetState()!.Moves);
        Assert.Equal(rulesHaveChanged, Player.Game.GameIntent.NewGame);
        Assert.True(Player.Move());
    }

    /// <summary>
    /// The version number is what tells the game that the rules have changed.
    /// </summary>
    void Open(int version)
    {
        Program.Start();
        RunningGame.OpenLevel("Heart", version: version);
        Host.Run(4);
    }
}
