namespace Zorvane.Scripts.LevelEditor;

/// <summary>
/// The stack of screens above the editor: test games and dialogs. Leaving a test game returns to the level.
/// </summary>
public sealed class LevelEditorNavigation : NavigationScreen, IZorvaneNavigation, IBasicScreenJobProvider
{
    const float FadeSeconds = 0.2f;

    /// <summary>Dims the editor while any screen is open.</summary>
    public Image backdrop = null!;
    /// <summary>Displayed above all screens.</summary>
    public ExceptionDisplay errors = null!;

    bool coversEditor;

    /// <summary>Does nothing, because the editor does not show the game's general popups.</summary>
    public IJob BasicScreensSequenceJob { get; } = SimpleJob.Nothing;

    [Inject]
    void Construct(IUIScreenFactory screenFactory)
    {
        ScreenFactory = screenFactory;
        ScreenPushed += DisableMarginRepetition;
    }

    /// <summary>Keeps the screen's background from being repeated at both edges of a very wide window.</summary>
    static void DisableMarginRepetition(UIScreenWithoutIntent screen)
    {
        foreach (var picture in screen.GetAllInChildren<Graphic>(withInactive: true)) picture.RepeatsInMargins = false;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        var hasScreens = Stack.Count > 0;
        if (coversEditor == hasScreens) return;

        coversEditor = hasScreens;
        backdrop.TakesHits = coversEditor;
        Tweens.Fade(backdrop, coversEditor ? Look.Shade.A : 0, FadeSeconds);
    }

    public override void OnAndroidBackPressed()
    {
        if (errors.Object.ActiveSelf) errors.Close();
        else base.OnAndroidBackPressed();
    }

    public InputLocker LockInput(string key) => default;

    /// <summary>Instead of opening the lobby, closes the test game or the screen on top of it.</summary>
    public void PushLobby(bool fade, LobbyScreen? screenType, bool animated, string source, bool skipPopups) =>
        TaskExtensions.RunTask(() => Pop(animated: true));

    public void PushNewGame(
        GameIntent intent, string placement, Action<AdShowResultExtended>? onAdWatched, bool skipOfflineBlockCheck) { }

    public void PushNewGameWithoutAD(GameIntent intent) { }
    public void SwitchToProgressionScreen(ProgressionEventMapIntent? intent, bool animated) { }
    public void PushNewAwardsScreen(ProgressionEventMapIntent intent) { }
    public void PushFadeScreen() { }
}
