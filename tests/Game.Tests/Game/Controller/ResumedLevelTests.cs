namespace Zorvane.Game.Tests;

public sealed class ResumedLevelTests : GameTest
{
    [Theory, InlineData(false, 1), InlineData(true, 0)]
    public void A_saved_level_goes_on_only_under_the_rules_it_was_begun_with(bool rulesHaveChanged, int moves)
    {
        Open(version: 1);
        Assert.True(new Player(Host).Move());
        Restart();
        Open(version: rulesHaveChanged ? 2 : 1);
        Assert.Equal(moves, Player.Game.GetState()!.Moves);
        Assert.Equal(rulesHaveChanged, Player.Game.GameIntent.NewGame);
        Assert.True(new Player(Host).Move());
    }

    void Open(int version)
    {
        StartScene.Load();
        Host.Run(1);
        var intent = Scene.Container.Resolve<SampleLevels>().CreateIntent("Heart", ScreenNames.LobbyScreen);
        ((NewGameLogicProvider)intent.Info!.GameLogicComponentsProvider).LevelConfigId = version;
        ZorvaneNavigation.Instance!.PushNewGameWithoutAD(intent);
        Host.Run(4);
    }
}
