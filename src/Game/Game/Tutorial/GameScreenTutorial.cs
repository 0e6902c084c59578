/// <summary>The game screen of the playable tutorial.</summary>
public sealed partial class GameScreenTutorial : GameScreen
{
    /// <summary>Switches between the texts of the lessons, and shows some praise after the last one.</summary>
    public Animator lessonAnimator = null!;
    public TutorialHand hand = null!;

    /// <summary>The sparks shown when the last lesson is completed.</summary>
    public ParticleSystem sparks = null!;

    /// <summary>The progress dots, one per lesson.</summary>
    public DottedScrollbar steps = null!;

    /// <summary>The skip button; hidden after the last lesson.</summary>
    public SceneObject skip = null!;

    public void SetTutorialPage(int index)
    {
        lessonAnimator.Set(SceneIndex, index);

        var lessonCount = pages.Length - 1;
        if (index == 0) steps.Initialize(lessonCount);
        if (index < lessonCount)
        {
            steps.EnableElement(index);
            return;
        }

        skip.SetActive(false);
        sparks.Play();
        Sounds.Win.Play();
    }

    /// <summary>Bounces the text of the lesson as a reminder when a figure returns to its slot.</summary>
    public void BounceLessonText()
    {
        Tweens.Kill(lessonAnimator.Rectangle, complete: true);
        Tweens.PunchScale(lessonAnimator.Rectangle, new(0.06f), 0.4f, vibrato: 2, elasticity: 0.5f);
    }

    public override string ScreenName() => ScreenNames.TutorialScreen;

    public override Event ScreenShownEvent()
    {
        var gameMode = Intent.Info!.GameLogicComponentsProvider.GameMode();
        return new()
        {
            GameType = ZorvaneAnalytics.GetLoggingGameMode(gameMode, Intent.Tutorial),
            ScreenName = ScreenNames.GetScreenNameByTutorialMode(Intent.Info.ScoreMode),
            ArgumentType = "stage",
            ArgumentValue = Intent.ScreenName == ScreenNames.SettingsScreen ? "restart" : "start",
            Subgame = SDK.Analytics.Subgame,
            PayloadString = GetSource(),
        };
    }

    /// <summary>Offers to skip the tutorial, because there is no screen to go back to yet.</summary>
    protected override void LeaveGame() => OnClickSkipTutorial();
}
