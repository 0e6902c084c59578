namespace Zorvane.Scripts.LevelEditor;

/// <summary>
/// Opens, saves and plays levels, one after the other: whoever saved while another level is on its way would not know which of them.
/// </summary>
[FrameOrder(1)]
public sealed partial class LevelEditorScreen : Component, ISurface
{
    const float SignSeconds = 3;

    /// <summary>All that can be used only when there is a level.</summary>
    public CanvasGroup levelControls = null!;
    /// <summary>Tells for a moment that the level was saved.</summary>
    public SceneObject savedSign = null!;

    INavigation navigation = null!;
    ILevelEditorView view = null!;
    IDataTransferLayer dataTransferLayer = null!;
    IGameIntentFactory gameIntentFactory = null!;
    IReadOnlyList<ILevelEditorConfigModifier> forms = [];
    bool hasLevel, isBusy, isAsking;
    /// <summary>What is kept of the level, to know whether the designer changed it.</summary>
    (string Name, string Rules) saved;

    [Inject]
    void Construct(
        INavigation navigation, ILevelEditorView view, IDataTransferLayer dataTransferLayer, IGameIntentFactory gameIntentFactory,
        IHotkeysEmitter hotkeys, IReadOnlyList<ILevelEditorConfigModifier> forms)
    {
        (this.navigation, this.view) = (navigation, view);
        (this.dataTransferLayer, this.gameIntentFactory, this.forms) = (dataTransferLayer, gameIntentFactory, forms);
        hotkeys.SavePressed += Save;
        hotkeys.OpenPressed += Load;
        hotkeys.PlayPressed += Play;
        navigation.ScreenPushed += LeaveFields;
        App.MayClose = MayClose;
    }

    /// <summary>Nothing lies over the editor, and no level is on its way.</summary>
    bool IsAtRest => !isBusy && navigation.Stack.Count == 0;

    protected override void OnFirstFrame() => Load();

    protected override void OnDestroyed() => App.MayClose = null;

    /// <summary>Lets the designer choose a level and shows it. His tests of it count from the first attempt on.</summary>
    public void Load() => RunAlone(async () =>
    {
        if (!await SettleChanges()) return;
        var level = await dataTransferLayer.Load();
        GameLevelStatsManager.Instance.ForgetLevel(GameIntentFactory.LevelId);
        hasLevel = false;   // until it is complete, there is nothing to save
        view.PresentData(level);
        foreach (var form in forms) await form.Completion;
        saved = GetContent();
        hasLevel = true;
    });

    public void Save()
    {
        if (hasLevel) RunAlone(SaveLevel);
    }

    public void Play()
    {
        if (hasLevel && IsAtRest)
            navigation.Push<GameScreen, GameIntent>(
                gameIntentFactory.BuildGameIntent(view.GetPresentedData().LogicProvider), animated: true);
    }

    async Task SaveLevel()
    {
        Tweens.Kill(this);
        savedSign.SetActive(false);
        var content = GetContent();
        await dataTransferLayer.Save(view.GetPresentedData());
        saved = content;
        savedSign.SetActive(true);
        Tweens.After(this, SignSeconds, () => savedSign.SetActive(false));
    }

    (string Name, string Rules) GetContent()
    {
        var level = view.GetPresentedData();
        return (level.Name, JSON.Serialize(level.LogicProvider));
    }

    bool HasChanges => hasLevel && GetContent() != saved;

    /// <summary>Lets the designer save what would be lost. False when he goes back to his level instead.</summary>
    async Task<bool> SettleChanges()
    {
        if (!HasChanges) return true;
        var answer = new TaskCompletionSource<bool>();
        isAsking = true;
        try
        {
            if (await navigation.Ask(
                "The level is not saved",
                [
                    DebugItem.Action("Save it", () => answer.TrySetResult(true)),
                    DebugItem.Action("Drop the changes", () => answer.TrySetResult(false)),
                ],
                answer.Task) is not { } saves) return false;
            if (!saves) return true;
        }
        finally { isAsking = false; }
        await SaveLevel();
        return true;
    }

    /// <summary>The window waits for an answer, but for no server: whoever closes it once more is asked once more.</summary>
    bool MayClose()
    {
        if (!HasChanges) return true;
        if (!isAsking)
            TaskExtensions.RunTask(async () =>
            {
                if (await SettleChanges()) App.Quit();
            });
        return false;
    }

    /// <summary>Takes the focus from the fields, so that keys go to the screen that opens.</summary>
    void LeaveFields(UIScreenWithoutIntent screen)
    {
        foreach (var dropdown in GetAllInChildren<Dropdown>()) dropdown.Close();
        Focus.Set(null);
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
            levelControls.Interactable = hasLevel;
        }
    }
}
