namespace Corvantis.UI;

/// <summary>
/// A stack of screens: opens and closes them, and can hide covered ones and forward the back key to the top one.
/// </summary>
// The other two files of this class hide covered screens and ask the player questions in popups.
[Requires(typeof(Raycaster))]
public partial class NavigationScreen : UIScreenWithoutIntent, INavigation
{
    /// <summary>A screen that is waiting for the screen it replaces to close.</summary>
    /// <param name="Template">The template of the screen.</param>
    /// <param name="Screen">Pushes the screen when it is first read.</param>
    sealed record PendingScreen(SceneObject Template, Lazy<UIScreenWithoutIntent> Screen);

    const string AnimationKey = "ui";
    /// <summary>
    /// The maximum duration of a close animation, in seconds of real time, because game time may be paused.
    /// </summary>
    const float CloseAnimationTimeout = 5;

    /// <summary>The parent object of the screens; defaults to this object.</summary>
    public SceneObject Content = null!;
    /// <summary>Whether screens that are hidden by an opaque one are deactivated.</summary>
    public bool DisableHiddenScreens;
    /// <summary>Whether a screen's animations jump to their end before it is deactivated.</summary>
    public bool FinishAnimationsOnDisabledScreens;
    /// <summary>Whether each screen gets its own sorting order.</summary>
    public bool UseSortingOverrides;
    /// <summary>Whether popups that ask a question are native ones instead of screens.</summary>
    public bool UseNativePopups;
    /// <summary>Whether disabled input includes clicks. Otherwise, only the back key is ignored.</summary>
    public bool DisableInputUponAnimations = true;
    public bool HandleAndroidBackButton;
    public int StartingSortingOrder;
    public int SortingOrderIncrement = 100;
    /// <summary>Shown while input is disabled.</summary>
    public SceneObject? UIBlocker;

    readonly List<UIScreenWithoutIntent> navigationStack = [];
    /// <summary>Input is disabled as long as this contains any key.</summary>
    readonly HashSet<string> inputDisableKeys = [];
    int runningCloseAnimations;
    PendingScreen? pendingScreen;

    protected IUIScreenTemplateProvider? ScreenTemplateProvider { get; set; }
    protected IUIScreenFactory? ScreenFactory { get; set; }

    public event Action<UIScreenWithoutIntent>? ScreenSuspended;
    public event Action<UIScreenWithoutIntent>? ScreenResumed;
    public event Action<UIScreenWithoutIntent>? ScreenPushed;

    /// <summary>The main navigation stack, which is part of the scene from the start.</summary>
    public static NavigationScreen Main => Scene.Find<NavigationScreen>()!;

    public IReadOnlyList<UIScreenWithoutIntent> Stack => navigationStack;
    public bool InputEnabled => inputDisableKeys.Count == 0;
    /// <summary>The template of the screen that is waiting for the screen it replaces to close, if any.</summary>
    public SceneObject? PendingTemplate => pendingScreen?.Template;

    protected override void OnCreated() => Content ??= Object;

    protected override void OnFrame()
    {
        if (HandleAndroidBackButton && Keys.Down(Key.Escape)) OnAndroidBackPressed();
    }

    /// <summary>
    /// Forwards the back key to the top screen, unless input is disabled. The inherited method of the same name would
    /// close the stack itself.
    /// </summary>
    public new virtual void OnAndroidBackPressed()
    {
        if (InputEnabled && navigationStack.Count > 0) navigationStack[^1].OnAndroidBackPressed();
    }

    public TScreen Push<TScreen, TIntent>(TIntent? intent, bool animated) where TScreen : UIScreen<TIntent> =>
        Push<TScreen>(ChooseTemplate<TScreen>(intent), intent, animated);

    public TScreen Push<TScreen>(bool animated) where TScreen : UIScreenWithoutIntent =>
        Push<TScreen>(ChooseTemplate<TScreen>(intent: null), intent: null, animated);

    /// <summary>Opens a screen. Exceptions in its loading code are logged and do not prevent it from opening.</summary>
    TScreen Push<TScreen>(SceneObject template, object? intent, bool animated) where TScreen : UIScreenWithoutIntent
    {
        OpenPendingScreen();
        SuspendLastScreen();
        var screen = CreateScreen<TScreen>(template);
        if (UseSortingOverrides) OverrideSorting(screen);
        navigationStack.Add(screen);

        TaskExtensions.RunTask(() => OpenAndHideCovered(screen, animated));
        Log.Guard(() => screen.LoadWith(intent));
        Log.Guard(() => LogScreenShown(screen));
        return screen;
    }

    /// <summary>Creates a screen. If that fails, the suspended screen below stays on top and is resumed.</summary>
    TScreen CreateScreen<TScreen>(SceneObject template) where TScreen : UIScreenWithoutIntent
    {
        try { return (TScreen)InstantiateScreen(template, Content); }
        catch
        {
            if (navigationStack is [.., { IsSuspended: true }]) ResumeLastScreen();
            throw;
        }
    }

    static void LogScreenShown(UIScreenWithoutIntent screen)
    {
        if (screen.ScreenShownEvent() is { } shown) SDK.Analytics.LogScreenShown(shown);
    }

    public TScreen Replace<TScreen, TIntent>(TIntent? intent) where TScreen : UIScreen<TIntent> =>
        ReplaceTopScreen<TScreen>(intent, pushWithOpenAnimation: true, popWithCloseAnimation: false);

    public TScreen Replace<TScreen>() where TScreen : UIScreenWithoutIntent =>
        ReplaceTopScreen<TScreen>(intent: null, pushWithOpenAnimation: true, popWithCloseAnimation: false);

    /// <summary>Replaces the top screen without waiting: the new screen opens while the old one closes.</summary>
    protected TScreen ReplaceTopScreen<TScreen>(object? intent, bool pushWithOpenAnimation, bool popWithCloseAnimation)
        where TScreen : UIScreenWithoutIntent
    {
        var template = ChooseTemplate<TScreen>(intent);   // throws if there is none, before the old screen closes
        TaskExtensions.RunTask(() => PopInternal(popWithCloseAnimation));
        return Push<TScreen>(template, intent, pushWithOpenAnimation);
    }

    public Task<TScreen> NavigateTo<TScreen>(bool pushWithOpenAnimation, bool popWithCloseAnimation)
        where TScreen : UIScreen<EmptyIntent> =>
        NavigateTo<TScreen, EmptyIntent>(null, pushWithOpenAnimation, popWithCloseAnimation);

    /// <summary>Closes the top screen and then opens another one.</summary>
    public virtual async Task<TScreen> NavigateTo<TScreen, TIntent>(
        TIntent? intent, bool pushWithOpenAnimation, bool popWithCloseAnimation)
        where TScreen : UIScreen<TIntent>
    {
        var template = ChooseTemplate<TScreen>(intent);
        var closing = PopInternal(popWithCloseAnimation);

        // The screen is pushed once: at the end of this method, or earlier by OpenPendingScreen.
        var next = new PendingScreen(template, new(() => Push<TScreen>(template, intent, pushWithOpenAnimation)));
        pendingScreen = next;
        await closing;
        if (pendingScreen == next) pendingScreen = null;
        return (TScreen)next.Screen.Value;
    }

    /// <summary>
    /// Immediately opens the pending screen, if any. Otherwise it would open later, on top of a screen that is pushed
    /// now, and code that closes screens would miss it.
    /// </summary>
    protected void OpenPendingScreen()
    {
        if (pendingScreen is not { } next) return;

        pendingScreen = null;
        try { _ = next.Screen.Value; }
        catch { }   // NavigateTo rethrows the exception to its caller
    }

    /// <summary>Closes the top screen, then resumes the one below.</summary>
    public async Task Pop(bool animated)
    {
        await PopInternal(animated);
        ResumeLastScreen();
    }

    /// <summary>Closes all screens above the top one of the given type, or above the root if there is none.</summary>
    public void PopTo<TScreen>(bool animated) => PopWhile(static screen => screen is not TScreen, animated);

    public void PopToRoot(bool animated) => PopWhile(static _ => true, animated);

    public void PopEverything(bool animated)
    {
        PopToRoot(animated);
        TaskExtensions.RunTask(() => Pop(animated: true));   // the root never disappears abruptly
    }

    /// <summary>Closes the top screen as long as the condition applies to it, but never the root.</summary>
    void PopWhile(Predicate<UIScreenWithoutIntent> mustClose, bool animated)
    {
        OpenPendingScreen();
        while (navigationStack.Count > 1 && mustClose(navigationStack[^1]))
        {
            TaskExtensions.RunTask(() => PopInternal(animated));
        }
        ResumeLastScreen();
    }

    void SuspendLastScreen()
    {
        if (navigationStack.Count == 0) return;

        var screen = navigationStack[^1];
        Log.Guard(screen.OnSuspend);
        ScreenSuspended.SafeInvoke(screen);
    }

    void ResumeLastScreen()
    {
        if (navigationStack.Count == 0) return;

        var screen = navigationStack[^1];
        Log.Guard(screen.OnResume);
        ScreenResumed.SafeInvoke(screen);
    }

    public Task Remove(UIScreenWithoutIntent screen, bool animated)
    {
        OpenPendingScreen();
        if (this.IsScreenOnTop(screen)) return Pop(animated);

        return RemoveFromStack(navigationStack.IndexOf(screen), animated);
    }

    /// <summary>
    /// Closes the top screen without resuming the one below. It leaves the stack immediately; the task completes when
    /// its close animation has ended.
    /// </summary>
    public Task PopInternal(bool animated)
    {
        OpenPendingScreen();
        return RemoveFromStack(navigationStack.Count - 1, animated);
    }

    /// <summary>
    /// Removes a screen from the stack and destroys it, even if its code throws. Does nothing if the index is -1.
    /// </summary>
    async Task RemoveFromStack(int index, bool animated)
    {
        if (index < 0) return;

        var screen = navigationStack[index];
        var isTop = index == navigationStack.Count - 1;
        // Show the screens below, unless this screen is itself hidden by another one.
        if (DisableHiddenScreens && screen.Object.ActiveSelf) SetHiddenScreensEnabled(true, index - 1);
        navigationStack.RemoveAt(index);
        screen.HasLeftStack = true;

        Log.Guard(screen.OnClose);
        if (animated) await PlayClosing(screen, isTop);
        Log.Guard(screen.CompleteCloseTask);
        screen.Object.Destroy();
    }

    async Task PlayClosing(UIScreenWithoutIntent screen, bool isTop)
    {
        runningCloseAnimations++;
        DisableInput(AnimationKey);
        if (screen.Get<Raycaster>() is { } raycaster) raycaster.Enabled = false;
        if (screen.Get<CanvasGroup>() is { } canvasGroup) canvasGroup.TakesHits = false;
        // Keep a closing popup visible on top of any screen that the player's answer has opened.
        if (isTop && screen.Transparent) screen.Object.MoveLast();

        try { await PlayCloseAnimation(screen); }
        catch (Exception e) { Log.Exception(e); }

        runningCloseAnimations--;
        if (runningCloseAnimations == 0) EnableInput(AnimationKey);
    }

    static async Task PlayCloseAnimation(UIScreenWithoutIntent screen)
    {
        var animation = screen.StartCloseAnimation();
        var waited = 0f;
        while (!animation.IsCompleted && waited < CloseAnimationTimeout)
        {
            await Time.NextFrame();
            // Cap the time counted per frame, so that time spent minimised does not trigger the timeout.
            waited += Math.Min(Time.UnscaledDelta, 0.1f);
        }

        if (!animation.IsCompleted)
        {
            Log.Error($"The close animation of '{screen.Name}' did not finish in time, closing the screen without it");
            return;
        }

        await animation;   // throws the animation's exception, if any
    }

    public void DisableInput(string key)
    {
        inputDisableKeys.Add(key);
        ApplyInputEnabled();
    }

    public void EnableInput(string key)
    {
        inputDisableKeys.Remove(key);
        ApplyInputEnabled();
    }

    /// <summary>Makes the stack ignore or accept clicks.</summary>
    void ApplyInputEnabled()
    {
        if (!DisableInputUponAnimations || !this.Alive()) return;

        Get<Raycaster>()!.Enabled = InputEnabled;
        if (UIBlocker.Alive()) UIBlocker.SetActive(!InputEnabled);
    }

    public virtual UIScreenWithoutIntent InstantiateScreen(SceneObject template, SceneObject parent)
    {
        var factory = ScreenFactory ?? UIScreenFactory.Instance!;
        var screen = factory.Create(template, parent)
            ?? throw new InvalidOperationException($"Failed to create a screen from the template '{template.Name}'");
        screen.Parent = this;
        screen.Navigation = this;
        ScreenPushed.SafeInvoke(screen);
        return screen;
    }

    SceneObject ChooseTemplate<TScreen>(object? intent) where TScreen : UIScreenWithoutIntent =>
        ScreenTemplate.Choose<TScreen>(GetScreenTemplate<TScreen>(), intent);

    protected virtual SceneObject? GetScreenTemplate<TScreen>() =>
        (ScreenTemplateProvider ?? UIScreenFactory.Instance!).GetTemplateFor(typeof(TScreen));

    void OverrideSorting(UIScreenWithoutIntent screen)
    {
        if (screen.Get<Raycaster>() is null) screen.Object.Add<Raycaster>();

        var canvas = screen.Get<Canvas>()!;
        canvas.OverrideSorting = true;
        canvas.SortingOrder = StartingSortingOrder + SortingOrderIncrement * (navigationStack.Count + 1);
    }
}
