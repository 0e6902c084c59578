using Corvantis;
using Corvantis.Analytics;
using Zorvane.Analytics;
using Zorvane.Engine;
using Zorvane.Scripts.Game;
using Zorvane.Scripts.Screens;

/// <summary>The game screen on which new players learn to play.</summary>
public sealed partial class GameScreenTutorial : GameScreen
{
    /// <summary>Shows the words of the lesson that its number names.</summary>
    public Animator lessons = null!;
    public TutorialHand hand = null!;

    public void SetTutorialPage(int index) => lessons.Set(SceneIndex, index);

    public override string ScreenName() => ScreenNames.TutorialScreen;

    public override Event ScreenShownEvent() => new()
    {
        GameType = ZorvaneAnalytics.GetLoggingGameMode(Intent.Info!.GameLogicComponentsProvider.GameMode(), Intent.Tutorial),
        ScreenName = ScreenNames.GetScreenNameByTutorialMode(Intent.Info.ScoreMode),
        ArgumentType = "stage",
        ArgumentValue = Intent.ScreenName == ScreenNames.SettingsScreen ? "restart" : "start",
        Payload = new Dictionary<string, string?> { ["source"] = Intent.ScreenName },
    };

    /// <summary>There is nothing to go back to yet.</summary>
    public override void OnBackButton() => OnClickSkipTutorial();
}
