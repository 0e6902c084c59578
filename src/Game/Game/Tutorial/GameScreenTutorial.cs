using Zorvane.Engine;
using Zorvane.Scripts.Game;
using Zorvane.Scripts.Screens;

/// <summary>The game screen on which new players learn to play.</summary>
public sealed class GameScreenTutorial : GameScreen
{
    public static new SceneObject Build() => Build<GameScreenTutorial>("GameScreenTutorial", GameLogic.ScoreMode.Basic);

    public override string ScreenName() => ScreenNames.TutorialScreen;
}
