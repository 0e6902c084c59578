/// <summary>The game screen on which new players learn to play.</summary>
public sealed partial class GameScreenTutorial : GameScreen
{
    /// <summary>Shows the words of each lesson, and some praise after the last one.</summary>
    public Animator lessons = null!;
    public TutorialHand hand = null!;

    /// <summary>Fly when the last lesson is learnt.</summary>
    public ParticleSystem sparks = null!;

    /// <summary>One for each lesson.</summary>
    public DottedScrollbar steps = null!;

    /// <summary>Stays as long as there is something to skip.</summary>
    public SceneObject skip = null!;

    public void SetTutorialPage(int index)
    {
        lessons.Set(SceneIndex, index);
        if (index == 0) steps.Initialize(pages.Length - 1);
        if (index < pages.Length - 1) steps.EnableElement(index);
        else
        {
            skip.SetActive(false);
            sparks.Play();
            Sounds.Win.Play();
        }
    }

    /// <summary>A figure that missed its place went back: the words ask once more.</summary>
    public void Remind()
    {
        Tweens.Kill(lessons.Rectangle, complete: true);
        Tweens.PunchScale(lessons.Rectangle, new(0.06f), 0.4f, vibrato: 2, elasticity: 0.5f);
    }

    public override string ScreenName() => ScreenNames.TutorialScreen;

    public override Event ScreenShownEvent() => new()
    {
        GameType = ZorvaneAnalytics.GetLoggingGameMode(Intent.Info!.GameLogicComponentsProvider.GameMode(), Intent.Tutorial),
        ScreenName = ScreenNames.GetScreenNameByTutorialMode(Intent.Info.ScoreMode),
        ArgumentType = "stage",
        ArgumentValue = Intent.ScreenName == ScreenNames.SettingsScreen ? "restart" : "start",
        Subgame = SDK.Analytics.Subgame,
        PayloadString = GetSource(),
    };

    /// <summary>There is nothing to go back to yet.</summary>
    protected override void LeaveGame() => OnClickSkipTutorial();
}
