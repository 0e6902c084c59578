using Zorvane.Engine;
using Zorvane.Scripts.Game;
using Zorvane.Scripts.Managers.Levels;
using Zorvane.Scripts.Managers.Minigames;
using Zorvane.Scripts.Managers.ProgressEvents.NewConfig;
using Zorvane.Scripts.Screens;

namespace Zorvane.Game.Tests;

/// <summary>Whole games of levels, played on the screen.</summary>
public sealed class LevelGameTests : GameTest
{
    static GameControllerVexo Game => Player.Game;

    Player Open(Action open, double seconds = 3)
    {
        Host.Resize(135, 240);   // a small picture is drawn faster
        StartScene.Load();
        Host.Run(1);
        open();
        Host.Run(seconds);
        return new(Host);
    }

    Player OpenLevel(string name, double seconds = 3) => Open(() =>
    {
        var intent = Scene.Container.Resolve<SampleLevels>().CreateIntent(name, ScreenNames.LobbyScreen);
        var rules = (NewGameLogicProvider)intent.Info!.GameLogicComponentsProvider;
        rules.Seed = 1;
        foreach (var key in rules.GetAvailableForTutorialMechanics()) ZorvaneTutorialManager.SeeTutorial(key);
        ZorvaneNavigation.Instance!.PushNewGameWithoutAD(intent);
    }, seconds);

    void AssertNothingFailed() => Assert.DoesNotContain(Logged, static line => line.Type is LogType.Exception or LogType.Error);

    [Theory, InlineData("Heart", typeof(TargetScorePopupGameStart)), InlineData("Gems", typeof(TilesCollectPopupGameStart))]
    public void A_level_names_its_goal_for_a_moment(string name, Type popup)
    {
        OpenLevel(name, seconds: 1);
        Assert.IsType(popup, ZorvaneNavigation.Instance!.Stack[^1]);
        Host.Run(2);
        Assert.IsType<GameScreen>(ZorvaneNavigation.Instance.Stack[^1]);
        AssertNothingFailed();
    }

    [Fact]
    public void A_level_is_won_with_the_last_tile_of_its_goals()
    {
        var player = OpenLevel("Frost");
        while (Game.FinalResult is null && player.MoveWell()) { }
        Assert.True(Game.FinalResult!.Success);
        Assert.True(Game.GemsCollected()[11] >= 8);
        AssertNothingFailed();
    }

    [Fact]
    public void A_picture_is_complete_when_every_figure_lies_where_it_belongs()
    {
        var player = Open(static () => Scene.Container.Resolve<IMinigamesManager>().OpenNext());
        var slot = Game.figureControllers[0];
        var elsewhere = Game.FieldController.Sockets.Select(static cell => cell.Coordinate)
            .First(at => at != slot.FigureItem!.TargetCoord && Game.FieldController.TryFillPlaceFigure([], slot.FigureItem, at));
        player.Drag(slot, elsewhere);
        Assert.False(slot.IsEmpty);
        Assert.Equal(0, Game.GetState()!.Moves);

        var moves = 0;
        while (Game.FinalResult is null && player.MoveWell()) moves++;
        Assert.Equal(9, moves);
        Assert.True(Game.FinalResult!.Success);
        AssertNothingFailed();
    }
}
