namespace Corvantis.UI;

/// <summary>
/// The base class of screens and popups. Plays the open and close animations and reports when the screen has closed.
/// </summary>
public abstract class UIScreenWithoutIntent : Component, ISurface
{
    const int CheckMilliseconds = 100;

    /// <summary>Whether the screens behind this one stay visible.</summary>
    public bool Transparent;
    /// <summary>
    /// Whether the back key closes the screen. Overrides of <see cref="OnAndroidBackPressed"/> can ignore this.
    /// </summary>
    public bool AndroidBackClosesScreen = true;

    readonly TaskCompletionSource<bool> closeTcs = new();
    /// <summary>The result with which <see cref="CloseTask"/> completes.</summary>
    protected bool closeTaskResult;
    Animator? animator;

    /// <summary>Whether the screen is suspended because another one is on top of it, or about to be.</summary>
    public bool IsSuspended { get; private set; }
    /// <summary>
    /// Whether the screen must not be hidden yet, because that would interrupt something in progress.
    /// </summary>
    public virtual bool MustStayVisible => false;
    /// <summary>The stack or tab bar that created the screen.</summary>
    public UIScreenWithoutIntent? Parent { get; set; }
    public INavigation? Navigation { get; set; }
    /// <summary>Whether the stack has ever hidden the screen and skipped the rest of its animations.</summary>
    public bool FinishAnimationsTriggered { get; set; }

    /// <summary>Completes when the screen has closed, just before it is destroyed.</summary>
    public Task<bool> CloseTask => closeTcs.Task;
    public void CompleteCloseTask() => closeTcs.TrySetResult(closeTaskResult);

    /// <summary>Called when the screen closes, before its close animation.</summary>
    public virtual void OnClose() { }
    public virtual void OnResume() => IsSuspended = false;
    public virtual void OnSuspend() => IsSuspended = true;

    public virtual async Task StartOpenAnimation()
    {
        animator = Get<Animator>();
        if (!animator.Alive()) return;

        animator.Trigger("Open");
        while (IsStillOpening()) await Time.Delay(CheckMilliseconds);
    }

    /// <summary>
    /// By default, completes immediately if no open animation was played or the animator is destroyed or disabled.
    /// </summary>
    public virtual async Task StartCloseAnimation()
    {
        if (animator.Alive()) animator.Trigger("Close");
        while (animator is { IsActiveAndEnabled: true } && animator.Current.Name != "Off")
        {
            await Time.Delay(CheckMilliseconds);
        }
    }

    public virtual Task SkipOpenAnimation() => Task.CompletedTask;

    /// <summary>Can be called by a template's close animation when it ends.</summary>
    public virtual void CloseAnimationComplete() { }

    /// <summary>
    /// Closes the screen, even if other screens are on top of it. Calling this on a tab of a
    /// <see cref="TabBarScreen{TIntent}"/> closes the top screen of the stack instead. Does nothing if the screen has
    /// already left the stack.
    /// </summary>
    public virtual void Close()
    {
        if (Navigation is not { } navigation || HasLeftStack) return;

        TaskExtensions.RunTask(() => navigation.Stack.Contains(this)
            ? navigation.Remove(this, animated: true)
            : navigation.Pop(animated: true));
    }

    public virtual void OnAndroidBackPressed()
    {
        if (AndroidBackClosesScreen) Close();
    }

    /// <summary>Returns the analytics event to log when the screen is shown, or null.</summary>
    public virtual Event? ScreenShownEvent() => null;

    internal bool HasLeftStack { get; set; }

    /// <summary>
    /// Returns the template for an intent, or null to use the default one. The intent is null if the screen is opened
    /// without one.
    /// </summary>
    internal virtual SceneObject? TemplateFor(object? intent) => null;
    internal virtual void LoadWith(object? intent) { }

    bool IsStillOpening()
    {
        if (CloseTask.IsCompleted || FinishAnimationsTriggered || !animator.Alive()) return false;

        return animator.Current.Name is not ("Idle" or "Close");
    }
}
