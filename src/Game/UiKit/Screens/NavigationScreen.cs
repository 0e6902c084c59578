/*
 * Keeps the open screens in a list whose last entry is on top. Push suspends the top screen,
 * creates and adds the new one, and starts its opening without waiting for it. Pop takes the top
 * screen off, waits for its closing and resumes the one below, while Replace and NavigateTo go
 * from PopInternal straight to Push without that resume. Covered screens are switched off after an
 * opening and on again before a closing. Input rests as long as inputDisableKeys holds a key,
 * which animated closings add too.
 */
namespace Corvantis.UI;

/// <summary>Stacks screens: opens and closes them, hides those that are covered, and gives the top one the back key.</summary>
public partial class NavigationScreen : UIScreenWithoutIntent, INavigation
{
    const string AnimationKey = "ui";
    /// <summary>In seconds of game time, which stands while the program is paused.</summary>
    const float LongestClosing = 5;

    /// <summary>The object below which the screens stand; the navigation's own when empty.</summary>
    public SceneObject? Content;
    /// <summary>Switches covered screens off.</summary>
    public bool DisableHiddenScreens;
    /// <summary>
    /// Has an effect only together with DisableHiddenScreens, since it is read when covered screens
    /// are switched off.
    /// </summary>
    public bool FinishAnimationsOnDisabledScreens;
    /// <summary>Gives every screen a place of its own in the drawing order.</summary>
    public bool UseSortingOverrides;
    public bool UseNativePopups;
    /// <summary>
    /// When false, keys are still recorded and still hold up the back key; only the raycaster and
    /// UIBlocker are left alone.
    /// </summary>
    public bool DisableInputUponAnimations = true;
    public bool HandleAndroidBackButton;
    public int StartingSortingOrder, SortingOrderIncrement = 100;
    /// <summary>Shown while input rests.</summary>
    public SceneObject? UIBlocker;

    readonly List<UIScreenWithoutIntent> navigationStack = [];
    readonly HashSet<string> inputDisableKeys = [];
    Raycaster? inputRaycaster;

    protected IUIScreenTemplateProvider? ScreenTemplateProvider { get; set; }
    protected IUIScreenFactory? ScreenFactory { get; set; }

    /// <summary>
    /// ScreenSuspended and ScreenResumed follow the screen's own OnSuspend and OnResume.
    /// ScreenPushed comes as soon as a screen is created, before it is on the Stack or has its
    /// intent.
    /// </summary>
    public event Action<UIScreenWithoutIntent>? ScreenSuspended, ScreenResumed, ScreenPushed;

    /// <summary>
    /// The live list, bottom screen first. Pushing or popping inside a foreach over it makes the
    /// loop throw, so copy it first.
    /// </summary>
    public IReadOnlyList<UIScreenWithoutIntent> Stack => navigationStack;
    public bool InputEnabled => inputDisableKeys.Count == 0;

    protected override void OnCreated() => inputRaycaster = GetInParents<Raycaster>();

    protected override void OnFrame()
    {
        if (HandleAndroidBackButton && Keys.Down(Key.Escape)) OnAndroidBackPressed();
    }

    /// <summary>The back key goes to the top screen, unless input rests.</summary>
    public new virtual void OnAndroidBackPressed()
    {
        if (InputEnabled && navigationStack.Count > 0) navigationStack[^1].OnAndroidBackPressed();
    }

    /// <summary>
    /// The intent is used twice: the template may answer it with another template before anything
    /// is created, and the new screen receives it once it is on the stack.
    /// </summary>
    public TScreen Push<TScreen, TIntent>(TIntent? intent, bool animated) where TScreen : UIScreen<TIntent> =>
        Push<TScreen>(template => template.ScreenTemplateOverride(intent), animated, screen => screen.SetIntent(intent));

    public TScreen Push<TScreen>(bool animated) where TScreen : UIScreenWithoutIntent =>
        Push<TScreen>(static template => template.OverrideWithoutIntent(), animated, static screen => screen.LoadWithoutIntent());

    /// <summary>Fails before anything changes. From then on the screen comes, whatever fails in those that are told of it.</summary>
    TScreen Push<TScreen>(Func<TScreen, SceneObject?> variant, bool animated, Action<TScreen> load) where TScreen : UIScreenWithoutIntent
    {
        TScreen screen;
        try
        {
            // Chosen before the suspend, so a failure to find a template leaves the top screen
            // running.
            var template = ScreenTemplate.Choose(GetScreenTemplate<TScreen>(), variant);
            SuspendLastScreen();
            screen = (TScreen)InstantiateScreen(template, Content ?? Object);
        }
        catch
        {
            // Covered by this screen, or by the one that it was to replace.
            if (navigationStack is [.., { IsSuspended: true }]) ResumeLastScreen();
            throw;
        }
        // Must come before the screen is added, because the order is worked out from the count of
        // the screens below it.
        if (UseSortingOverrides) OverrideSorting(screen);
        navigationStack.Add(screen);
        // Needs the screen on the stack already: OpenAndCover takes the index of the last entry as
        // this screen's own.
        TaskExtensions.RunTask(() => OpenAndCover(screen, animated));
        Log.Guard(() => load(screen));
        Log.Guard(() =>
        {
            if (screen.ScreenShownEvent() is { } shown) SDK.Analytics.LogScreenShown(shown);
        });
        return screen;
    }

    public TScreen Replace<TScreen, TIntent>(TIntent? intent) where TScreen : UIScreen<TIntent>
    {
        TaskExtensions.RunTask(() => PopInternal(animated: false));
        return Push<TScreen, TIntent>(intent, animated: true);
    }

    public TScreen Replace<TScreen>() where TScreen : UIScreenWithoutIntent
    {
        TaskExtensions.RunTask(() => PopInternal(animated: false));
        return Push<TScreen>(animated: true);
    }

    public virtual async Task<TScreen> NavigateTo<TScreen, TIntent>(TIntent? intent, bool pushWithOpenAnimation, bool popWithCloseAnimation)
        where TScreen : UIScreen<TIntent>
    {
        // Unlike Replace, waits until the old screen is gone before the new one is pushed.
        await PopInternal(popWithCloseAnimation);
        return Push<TScreen, TIntent>(intent, pushWithOpenAnimation);
    }

    public virtual async Task<TScreen> NavigateTo<TScreen>(bool pushWithOpenAnimation, bool popWithCloseAnimation)
        where TScreen : UIScreenWithoutIntent
    {
        await PopInternal(popWithCloseAnimation);
        return Push<TScreen>(pushWithOpenAnimation);
    }

    public async Task Pop(bool animated)
    {
        await PopInternal(animated);
        ResumeLastScreen();
    }

    /// <summary>
    /// Without a TScreen on the stack, all screens but the root are closed.
    /// </summary>
    public void PopTo<TScreen>(bool animated) => PopWhile(static screen => screen is not TScreen, animated);

    public void PopToRoot(bool animated) => PopWhile(static _ => true, animated);

    public void PopEverything(bool animated)
    {
        PopToRoot(animated);
        TaskExtensions.RunTask(() => Pop(animated: true));
    }

    /// <summary>
    /// Relies on PopInternal removing the screen before its first await, so that each pass sees a
    /// shorter stack without waiting for animations. The bottom screen stays, and only the one left
    /// on top is resumed.
    /// </summary>
    void PopWhile(Predicate<UIScreenWithoutIntent> above, bool animated)
    {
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

    /// <summary>Takes the top screen off and ends when it is gone. Whatever fails, the screen goes and input comes back.</summary>
    public async Task PopInternal(bool animated)
    {
        if (navigationStack.Count == 0) return;
        // Count - 2 is the screen just below the top. It has to be back before the closing starts,
        // so that it is seen behind the animation. With a single screen this is -1 and nothing
        // happens.
        if (DisableHiddenScreens) SetHiddenScreensEnabled(true, navigationStack.Count - 2);
        var screen = navigationStack[^1];
        // Removed before OnClose runs, so a push or pop made from there already works on the
        // screen below.
        navigationStack.RemoveAt(navigationStack.Count - 1);
        screen.HasLeftStack = true;
        Log.Guard(screen.OnClose);
        if (animated) await PlayClosing(screen);
        Log.Guard(screen.CompleteCloseTask);
        screen.Object.Destroy();
    }

    async Task PlayClosing(UIScreenWithoutIntent screen)
    {
        DisableInput(AnimationKey);
        if (screen.Get<Raycaster>() is { } raycaster) raycaster.Enabled = false;
        // A popup is still seen over the screen that its answer opened.
        if (screen.Transparent) screen.Object.MoveLast();
        try
        {
            var closing = screen.StartCloseAnimation();
            // WaitUntil only watches for the end, for at most LongestClosing; awaiting the
            // finished task then brings out its error for the catch. Neither a timeout nor an
            // error leaves this method, so EnableInput is reached.
            if (await TaskUtils.WaitUntil(() => closing.IsCompleted, LongestClosing)) await closing;
            else Log.Error($"The close animation of '{screen.Name}' does not end: the screen goes without it");
        }
        catch (Exception e) { Log.Exception(e); }
        EnableInput(AnimationKey);
    }

    /// <summary>
    /// A key counts once however often it is added, so one EnableInput with it is enough. Input
    /// comes back when the last key is gone.
    /// </summary>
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
        if (!DisableInputUponAnimations) return;
        if (inputRaycaster.Alive()) inputRaycaster.Enabled = InputEnabled;
        if (UIBlocker.Alive()) UIBlocker.SetActive(!InputEnabled);
    }

    public virtual UIScreenWithoutIntent InstantiateScreen(SceneObject template, SceneObject parent)
    {
        var screen = (ScreenFactory ?? UIScreenFactory.Instance!).Create(template, parent)
            ?? throw new InvalidOperationException($"No screen came of the template '{template.Name}'");
        // Set before ScreenPushed, so that its listeners can already use the screen's navigation.
        screen.Parent = this;
        screen.Navigation = this;
        ScreenPushed.SafeInvoke(screen);
        return screen;
    }

    protected virtual SceneObject? GetScreenTemplate<TScreen>() =>
        (ScreenTemplateProvider ?? UIScreenFactory.Instance!).GetTemplateFor(typeof(TScreen));

    void OverrideSorting(UIScreenWithoutIntent screen)
    {
        if (screen.Get<Raycaster>() is null) screen.Object.Add<Raycaster>();
        var canvas = screen.Get<Canvas>()!;
        canvas.OverrideSorting = true;
        // With a start of 0 and an increment of 100 the first screen gets 100 and the second 200.
        canvas.SortingOrder = StartingSortingOrder + SortingOrderIncrement * (navigationStack.Count + 1);
    }
}
