namespace Zorvane.Scripts.LevelEditor;

/// <summary>
/// Opens, saves and plays levels, one after the other: whoever saved while another level is on its way would not know which of them.
/// </summary>
[FrameOrder(1)]
public sealed partial class LevelEditorScreen : Component
{
    const float SignSeconds = 3;

    /// <summary>Can be pressed when there is a level.</summary>
    public Button[] levelButtons = [];
    /// <summary>Tells for a moment that the level was saved.</summary>
    public SceneObject savedSign = null!;

    INavigation navigation = null!;
    ILevelEditorView view = null!;
    IDataTransferLayer dataTransferLayer = null!;
    IGameIntentFactory gameIntentFactory = null!;
    bool hasLevel, isBusy;

    [Inject]
    void Construct(
        INavigation navigation, ILevelEditorView view, IDataTransferLayer dataTransferLayer, IGameIntentFactory gameIntentFactory,
        IHotkeysEmitter hotkeys)
    {
        (this.navigation, this.view) = (navigation, view);
        (this.dataTransferLayer, this.gameIntentFactory) = (dataTransferLayer, gameIntentFactory);
        hotkeys.SavePressed += Save;
        hotkeys.OpenPressed += Load;
        hotkeys.PlayPressed += Play;
    }

    /// <summary>Nothing lies over the editor, and no level is on its way.</summary>
    bool IsAtRest => !isBusy && navigation.Stack.Count == 0;

    protected override void OnFirstFrame() => Load();

    /// <summary>Lets the designer choose a level and shows it. His tests of it count from the first attempt on.</summary>
    public void Load() => RunAlone(async () =>
    {
        var level = await dataTransferLayer.Load();
        GameLevelStatsManager.Instance.ForgetLevel(GameIntentFactory.LevelId);
        view.PresentData(level);
        hasLevel = true;
    });

    public void Save()
    {
        if (!hasLevel) return;
        savedSign.SetActive(false);
        RunAlone(async () =>
        {
            await dataTransferLayer.Save(view.GetPresentedData());
            savedSign.SetActive(true);
            Tweens.After(this, SignSeconds, () => savedSign.SetActive(false));
        });
    }

    public void Play()
    {
        if (hasLevel && IsAtRest)
            navigation.Push<GameScreen, GameIntent>(gameIntentFactory.BuildGameIntent(view.GetPresentedData().LogicProvider), animated: true);
    }

    void RunAlone(Func<Task> operation)
    {
        if (IsAtRest) TaskExtensions.RunTask(() => RunBehindIndicator(operation));
    }

    async Task RunBehindIndicator(Func<Task> operation)
    {
        isBusy = true;
        view.SetLoadingDialogActive(true);
        try { await operation(); }
        finally
        {
            isBusy = false;
            view.SetLoadingDialogActive(false);
            foreach (var button in levelButtons) button.Interactable = hasLevel;
        }
    }
}
