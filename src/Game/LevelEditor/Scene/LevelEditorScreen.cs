namespace Zorvane.Scripts.LevelEditor;

/// <summary>Opens, saves and plays levels. Test games and dialogs open above it.</summary>
// It runs after the editor's other components, because it opens the first level in its first frame. It implements
// ISurface, so that the second click of a double click on Play does not reach the game.
[FrameOrder(1)]
public sealed partial class LevelEditorScreen : Component, ISurface
{
    const float SavedSignSeconds = 3;

    /// <summary>Disables most of the editor's controls while no level is open.</summary>
    public CanvasGroup levelControls = null!;
    /// <summary>Shown briefly after the level has been saved.</summary>
    public SceneObject savedSign = null!;
    public FigureSetLevelEditorConfigTab figureSetTab = null!;

    INavigation navigation = null!;
    ILevelEditorView view = null!;
    IDataTransferLayer dataTransferLayer = null!;
    IGameIntentFactory gameIntentFactory = null!;
    /// <summary>
    /// The number of operations, such as opening or saving a level, that are in progress. There can be two if the
    /// designer closes the window during the first.
    /// </summary>
    int runningOperations;
    /// <summary>Whether the question about unsaved changes is open.</summary>
    bool isAsking;
    /// <summary>
    /// The content of the open level when it was last loaded or saved, to detect unsaved changes. Null while no level
    /// is open.
    /// </summary>
    (string Name, string Rules)? savedContent;

    [Inject]
    void Construct(
        INavigation navigation,
        ILevelEditorView view,
        IDataTransferLayer dataTransferLayer,
        IGameIntentFactory gameIntentFactory,
        IHotkeysEmitter hotkeys)
    {
        this.navigation = navigation;
        this.view = view;
        this.dataTransferLayer = dataTransferLayer;
        this.gameIntentFactory = gameIntentFactory;

        hotkeys.SavePressed += Save;
        hotkeys.OpenPressed += Load;
        hotkeys.PlayPressed += Play;
        navigation.ScreenPushed += ClearFocus;
        App.MayClose = MayClose;
    }

    bool IsLevelOpen => savedContent is not null;

    /// <summary>Whether the editor is not busy and no screen, such as a test game, is open above it.</summary>
    bool IsIdle => runningOperations == 0 && navigation.Stack.Count == 0;

    protected override void OnFirstFrame() => Load();

    protected override void OnDestroyed() => App.MayClose = null;

    /// <summary>Asks about unsaved changes, then opens a level and resets the attempt count of test games.</summary>
    public void Load() => RunIfIdle(async () =>
    {
        var mayContinue = await ResolveUnsavedChanges();
        if (!mayContinue) return;

        var level = await dataTransferLayer.Load();
        GameLevelStatsManager.Instance.ForgetLevel(GameIntentFactory.LevelId);   // all test games share this ID

        // Saving now goes to the new level, so the old one must count as closed, although it is still shown.
        savedContent = null;
        await figureSetTab.LoadFigureSets();
        view.PresentData(level);
        savedContent = GetContent();
    });

    public void Save()
    {
        if (IsLevelOpen) RunIfIdle(SaveLevel);
    }

    public void Play()
    {
        if (!IsLevelOpen || !IsIdle) return;

        var level = view.GetPresentedData().LogicProvider;
        var intent = gameIntentFactory.BuildGameIntent(level);
        navigation.Push<GameScreen, GameIntent>(intent, animated: true);
    }

    async Task SaveLevel()
    {
        Tweens.Kill(this);
        savedSign.SetActive(false);

        var content = GetContent();   // changes made while saving still count as unsaved
        await dataTransferLayer.Save(view.GetPresentedData());
        savedContent = content;

        savedSign.SetActive(true);
        Tweens.After(this, SavedSignSeconds, () => savedSign.SetActive(false));
    }

    /// <summary>Returns whether there are unsaved changes. Closes the tile window to apply its settings.</summary>
    bool HasChanges() => IsLevelOpen && GetContent() != savedContent;

    /// <summary>Returns the level's current content. Closes the tile window first, to apply its settings.</summary>
    (string Name, string Rules) GetContent()
    {
        var level = view.GetPresentedData();
        return (level.Name, JSON.Serialize(level.LogicProvider));
    }

    /// <summary>
    /// If there are unsaved changes, lets the designer save or discard them. Returns false if they go back to the level
    /// instead.
    /// </summary>
    async Task<bool> ResolveUnsavedChanges()
    {
        if (!HasChanges()) return true;

        var shouldSave = await AskWhetherToSave();
        if (shouldSave is null) return false;

        if (shouldSave.Value) await SaveLevel();
        return true;
    }

    /// <summary>Returns null if the designer goes back to the level without answering.</summary>
    async Task<bool?> AskWhetherToSave()
    {
        var answer = new TaskCompletionSource<bool>();
        DebugItem[] rows =
        [
            DebugItem.Action("Save changes", () => answer.TrySetResult(true)),
            DebugItem.Action("Discard changes", () => answer.TrySetResult(false)),
        ];

        isAsking = true;
        try
        {
            return await navigation.Ask("Save your changes?", rows, answer.Task);
        }
        finally
        {
            isAsking = false;
        }
    }

    /// <summary>
    /// Keeps the window open until the designer has decided about unsaved changes. If they close it again while the
    /// level is being saved, they are asked again.
    /// </summary>
    bool MayClose()
    {
        if (!HasChanges()) return true;

        if (!isAsking) TaskExtensions.RunTask(() => RunWithLoadingIndicator(ResolveChangesAndQuit));
        return false;
    }

    async Task ResolveChangesAndQuit()
    {
        var mayQuit = await ResolveUnsavedChanges();
        if (mayQuit) App.Quit();
    }

    /// <summary>
    /// Closes the dropdowns and removes the focus from the fields, so that the new screen receives the key presses.
    /// </summary>
    void ClearFocus(UIScreenWithoutIntent newScreen)
    {
        foreach (var dropdown in GetAllInChildren<Dropdown>()) dropdown.Close();
        Focus.Set(null);
    }

    void RunIfIdle(Func<Task> operation)
    {
        if (IsIdle) TaskExtensions.RunTask(() => RunWithLoadingIndicator(operation));
    }

    async Task RunWithLoadingIndicator(Func<Task> operation)
    {
        runningOperations++;
        view.SetLoadingDialogActive(true);
        try
        {
            await operation();
        }
        finally
        {
            runningOperations--;
            view.SetLoadingDialogActive(runningOperations > 0);
            levelControls.Interactable = IsLevelOpen;
        }
    }
}
