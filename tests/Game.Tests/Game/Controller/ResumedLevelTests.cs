namespace Zorvane.Game.Tests;

public sealed class ResumedLevelTests : GameTest
{
    [Theory, InlineData(1, 1, 1), InlineData(1, 2, 0)]
    [InlineData(8, 1, 1)]   // levels used to share this version
    public void A_saved_level_resumes_only_if_its_rules_have_not_changed(int oldVersion, int newVersion, int moves)
    {
        Open(oldVersion);
        Assert.True(Player.Move());

        Restart();
        Open(newVersion);

        Assert.Equal(moves, Player.Game.GetState()!.Moves);
        Assert.Equal(moves == 0, Player.Game.GameIntent.NewGame);
        Assert.True(Player.Move());
    }

    void Open(int version)
    {
        Program.Start();
        RunningGame.OpenLevel("Heart", version: version);
        Host.Run(4);
    }
}
