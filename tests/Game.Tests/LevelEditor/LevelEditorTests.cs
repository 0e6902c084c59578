/*
 * Loads the editor scene directly, plays a level with a score goal of 20 in it and expects the
 * editor's own end screen on top of the navigation stack. The level is passed as an intent,
 * without building it by hand.
 */
using Zorvane.Scripts.LevelEditor;

namespace Zorvane.Game.Tests;

public sealed class LevelEditorTests : GameTest
{
    [Fact]
    public void A_test_game_comes_and_goes()
    {
        Host.Resize(1920, 1080);
        WebRequest.Handler = Program.Gate;
        LevelEditorScene.Load(Zorvane.Server.LocalServer.BoxAddress);
        Host.Run(1);
        var level = new NewGameLogicProvider { Seed = 1 };
        level.WinConditions.ScoreToWin = 20;
        Scene.Find<LevelEditorNavigation>()!.PushNewGameWithoutAD(Scene.Container.Resolve<IGameIntentFactory>().BuildGameIntent(level));
        Host.Run(3);
        while (Player.Game.FinalResult is null && Player.MoveWell()) { }
        Host.Run(3);
        // The failures are joined into one text so that a failed check prints each distinct one.
        var x = string.Join("\n", Program.Failures.Distinct());
        Assert.True(x == "", x);
        Assert.IsType<LevelEditorEndGameScreen>(Scene.Find<LevelEditorNavigation>()!.Stack[^1]);
    }
}
