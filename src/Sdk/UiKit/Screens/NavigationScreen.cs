namespace Corvantis.UI;

/// <summary>Stacks screens: opens and closes them, hides those that are covered, and gives the top one the back key.</summary>
[Requires(typeof(Raycaster))]
public partial class NavigationScreen : UIScreenWithoutIntent, INavigation
{
    sealed record Arrival(SceneObject Template, Action Push);

    const string AnimationKey = "ui";
    /// <summary>In seconds of real time, for game time may stand still.</summary>
    const float LongestClosing = 5;

    /// <summary>The object below which the screens stand; the navigation's own unless the template names another.</summary>
    public SceneObject Content = null!;
    /// <summary>Switches covered screens off.</summary>
    public bool DisableHiddenScreens;
    public bool FinishAnimationsOnDisabledScreens;
    /// <summary>Gives every screen a place of its own in the drawing order.</summary>
    public bool UseSortingOverrides;
    public bool UseNativePopups;
    public bool DisableInputUponAnimations = true;
    public bool HandleAndroidBackButton;
    public int StartingSortingOrder, SortingOrderIncrement = 100;
    /// <summary>Shown while input rests.</summary>
    public SceneObject? UIBlocker;

    readonly List<UIScreenWithoutIntent> navigationStack = [];
    readonly HashSet<string> inputDisableKeys = [];
    /// <summary>How many screens play their closing: of several the covered ones are gone first.</summary>
    int closing;
    /// <summary>What comes once the screen in its place has gone.</summary>
    Arrival? coming;

    protected IUIScreenTemplateProvider? ScreenTemplateProvider { get; set; }
    protected IUIScreenFactory? ScreenFactory { get; set; }

    public event Action<UIScreenWithoutIntent>? ScreenSuspended, ScreenResumed, ScreenPushed;

    /// <summary>The stack that the scene began with.</summary>
    public static NavigationScreen Main => Scene.Find<NavigationScreen>()!;

    public IReadOnlyList<UIScreenWithoutIntent> Stack => navigationStack;
    public bool InputEnabled => inputDisableKeys.Count == 0;
    /// <summary>The template of the screen that follows the one that is closing.</summary>
    public SceneObject? Coming => coming?.Template;

    protected override void OnCreated() => Content ??= Object;

    protected override void OnFrame()
    {
        if (HandleAndroidBackButton && Keys.Down(Key.Escape)) OnAndroidBackPressed();
    }

    /// <summary>The back key goes to the top screen, unless input rests.</summary>
    public new virtual void OnAndroidBackPressed()
    {
        if (InputEnabled && navigationStack.Count > 0) navigationStack[^1].OnAndroidBackPressed();
    }

    public TScreen Push<TScreen, TIntent>(TIntent? intent, bool animated) where TScreen : UIScreen<TIntent> =>
        Push<TScreen>(ChooseTemplate<TScreen, TIntent>(intent), animated, screen => screen.SetIntent(intent));

    public TScreen Push<TScreen>(bool animated) where TScreen : UIScreenWithoutIntent =>
        Push<TScreen>(ChooseTemplate<TScreen>(), animated, static screen => screen.LoadWithoutIntent());

    /// <summary>Opens the screen, even if code that is told of it fails.</summary>
    TScreen Push<TScreen>(SceneObject template, bool animated, Action<TScreen> load) where TScreen : UIScreenWithoutIntent
    {
        TScreen screen;
        Arrive();
        SuspendLastScreen();
        try { screen = (TScreen)InstantiateScreen(template, Content); }
        catch
        {
            // Covered by this screen, or by the one that it was to replace.
            if (navigationStack is [.., { IsSuspended: true }]) ResumeLastScreen();
            throw;
        }
        if (UseSortingOverrides) OverrideSorting(screen);
        navigationStack.Add(screen);
        TaskExtensions.RunTask(() => OpenAndCover(screen, animated));
        Log.Guard(() => load(screen));
        Log.Guard(() =>
        {
            if (screen.ScreenShownEvent() is { } shown) SDK.Analytics.LogScreenShown(shown);
        });
        return screen;
    }

    public TScreen Replace<TScreen, TIntent>(TIntent? intent) where TScreen : UIScreen<TIntent> =>
        Exchange<TScreen, TIntent>(intent, pushWithOpenAnimation: true, popWithCloseAnimation: false);

    public TScreen Replace<TScreen>() where TScreen : UIScreenWithoutIntent
    {
        var template = ChooseTemplate<TScreen>();
        TaskExtensions.RunTask(() => PopInternal(animated: false));
        return Push<TScreen>(template, animated: true, static screen => screen.LoadWithoutIntent());
    }

    public virtual async Task<TScreen> NavigateTo<TScreen, TIntent>(TIntent? intent, bool pushWithOpenAnimation, bool popWithCloseAnimation)
        where TScreen : UIScreen<TIntent>
    {
        var template = ChooseTemplate<TScreen, TIntent>(intent);
        var next = new Lazy<TScreen>(() => Push<TScreen>(template, pushWithOpenAnimation, screen => screen.SetIntent(intent)));
        var leaving = PopInternal(popWithCloseAnimation);
        if (!leaving.IsCompleted)
        {
            var arrival = coming = new(template, () => _ = next.Value);
            await leaving;
            if (coming == arrival) coming = null;
        }
        return next.Value;
    }

    /// <summary>
    /// Puts the screen that waits for its place on the stack at once: what is opened or closed meanwhile finds it there, and does not end
    /// below it.
    /// </summary>
    protected void Arrive()
    {
        if (coming is not { } next) return;
        coming = null;
        try { next.Push(); }
        catch { }   // who opens the screen hears of it
    }

    public Task<TScreen> NavigateTo<TScreen>(bool pushWithOpenAnimation, bool popWithCloseAnimation)
        where TScreen : UIScreen<EmptyIntent> =>
        NavigateTo<TScreen, EmptyIntent>(null, pushWithOpenAnimation, popWithCloseAnimation);

    /// <summary>Puts a screen in the place of the top one without a pause: it comes while the other one leaves.</summary>
    protected TScreen Exchange<TScreen, TIntent>(TIntent? intent, bool pushWithOpenAnimation, bool popWithCloseAnimation)
        where TScreen : UIScreen<TIntent>
    {
        var template = ChooseTemplate<TScreen, TIntent>(intent);
        TaskExtensions.RunTask(() => PopInternal(popWithCloseAnimation));
        return Push<TScreen>(template, pushWithOpenAnimation, screen => screen.SetIntent(intent));
    }

    public async Task Pop(bool animated)
    {
        await PopInternal(animated);
        ResumeLastScreen();
    }

    public void PopTo<TScreen>(bool animated) => PopWhile(static screen => screen is not TScreen, animated);

    public void PopToRoot(bool animated) => PopWhile(static _ => true, animated);

    public void PopEverything(bool animated)
    {
        PopToRoot(animated);
        TaskExtensions.RunTask(() => Pop(animated: true));
    }

    void PopWhile(Predicate<UIScreenWithoutIntent> above, bool animated)
    {
        Arrive();
        while (navigationStack.Count > 1 && above(navigationStack[^1])) TaskExtensions.RunTask(() => PopInternal(animated));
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
        Arrive();
        return this.IsScreenOnTop(screen) ? Pop(animated) : TakeOff(navigationStack.IndexOf(screen), animated);
    }

    /// <summary>Takes the top screen off and ends when it is gone.</summary>
    public Task PopInternal(bool animated)
    {
        Arrive();
        return TakeOff(navigationStack.Count - 1, animated);
    }

    /// <summary>Takes a screen off the stack. Even if something fails, the screen is removed and the input returns.</summary>
    async Task TakeOff(int index, bool animated)
    {
        if (index < 0) return;
        var (screen, isTop) = (navigationStack[index], index == navigationStack.Count - 1);
        // Below a hidden screen all stay hidden.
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
        closing++;
        DisableInput(AnimationKey);
        if (screen.Get<Raycaster>() is { } raycaster) raycaster.Enabled = false;
        if (screen.Get<CanvasGroup>() is { } whole) whole.TakesHits = false;
        // A popup is still seen over the screen that its answer opened.
        if (isTop && screen.Transparent) screen.Object.MoveLast();
        try
        {
            var animation = screen.StartCloseAnimation();
            // The time that passes while the window is minimised does not count.
            for (var waited = 0f; !animation.IsCompleted && waited < LongestClosing; waited += Math.Min(Time.UnscaledDelta, 0.1f))
                await Time.NextFrame();
            if (animation.IsCompleted) await animation;
            else Log.Error($"The close animation of '{screen.Name}' does not end: the screen goes without it");
        }
        catch (Exception e) { Log.Exception(e); }
        if (--closing == 0) EnableInput(AnimationKey);
    }

    public void DisableInput(string key)
    {
        inputDisableKeys.Add(key);
        SwitchInput();
    }

    public void EnableInput(string key)
    {
        inputDisableKeys.Remove(key);
        SwitchInput();
    }

    void SwitchInput()
    {
        if (!DisableInputUponAnimations || !this.Alive()) return;
        Get<Raycaster>()!.Enabled = InputEnabled;
        if (UIBlocker.Alive()) UIBlocker.SetActive(!InputEnabled);
    }

    public virtual UIScreenWithoutIntent InstantiateScreen(SceneObject template, SceneObject parent)
    {
        var screen = (ScreenFactory ?? UIScreenFactory.Instance!).Create(template, parent)
            ?? throw new InvalidOperationException($"No screen came of the template '{template.Name}'");
        screen.Parent = this;
        screen.Navigation = this;
        ScreenPushed.SafeInvoke(screen);
        return screen;
    }

    SceneObject ChooseTemplate<TScreen, TIntent>(TIntent? intent) where TScreen : UIScreen<TIntent> =>
        ScreenTemplate.Choose<TScreen>(GetScreenTemplate<TScreen>(), template => template.ScreenTemplateOverride(intent));

    SceneObject ChooseTemplate<TScreen>() where TScreen : UIScreenWithoutIntent =>
        ScreenTemplate.Choose<TScreen>(GetScreenTemplate<TScreen>(), static template => template.OverrideWithoutIntent());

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
