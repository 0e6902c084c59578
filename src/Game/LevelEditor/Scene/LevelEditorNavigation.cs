namespace Zorvane.Scripts.LevelEditor;

/// <summary>
/// The screens over the editor: a test game and what the editor asks. From a test game the way leads back to the level and to no other game.
/// </summary>
public sealed class LevelEditorNavigation : NavigationScreen, IZorvaneNavigation, IBasicScreenJobProvider
{
    const float FadeSeconds = 0.2f;

    /// <summary>Lies between the editor and the screens, as long as there are any.</summary>
    public Image backdrop = null!;
    /// <summary>Lies above all screens.</summary>
    public ExceptionDisplay errors = null!;

    bool coversEditor;

    /// <summary>Designers are asked nothing before they play.</summary>
    public IJob BasicScreensSequenceJob { get; } = SimpleJob.Nothing;

    [Inject]
    void Construct(IUIScreenFactory screenFactory)
    {
        ScreenFactory = screenFactory;
        ScreenPushed += StayOnPhone;
    }

    /// <summary>In a very wide window its ground would come once more at both edges.</summary>
    static void StayOnPhone(UIScreenWithoutIntent screen)
    {
        foreach (var picture in screen.GetAllInChildren<Graphic>(inactive: true)) picture.GoesOnBeside = false;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (coversEditor == Stack.Count > 0) return;
        coversEditor = !coversEditor;
        backdrop.TakesHits = coversEditor;
        Tweens.Fade(backdrop, coversEditor ? Look.Shade.A : 0, FadeSeconds);
    }

    public override void OnAndroidBackPressed()
    {
        if (errors.Object.ActiveSelf) errors.Close();
        else base.OnAndroidBackPressed();
    }

    public InputLocker LockInput(string key) => default;

    /// <summary>The designer leaves his test game, or what lies above it.</summary>
    public void PushLobby(bool fade, LobbyScreen? screenType, bool animated, string source, bool skipPopups) =>
        TaskExtensions.RunTask(() => Pop(animated: true));

    public void PushNewGame(
        GameIntent intent, string placement, Action<AdShowResultExtended>? onAdWatched, bool skipOfflineBlockCheck) { }
    public void PushNewGameWithoutAD(GameIntent intent) { }
    public void SwitchToProgressionScreen(ProgressionEventMapIntent? intent, bool animated) { }
    public void PushNewAwardsScreen(ProgressionEventMapIntent intent) { }
    public void PushFadeScreen() { }
}
