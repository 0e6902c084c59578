namespace Corvantis.UI;

/// <summary>The base of every screen and popup: opens and closes with its animator, and tells its opener when it is gone.</summary>
public abstract class UIScreenWithoutIntent : Component, ISurface
{
    const int CheckMilliseconds = 100;

    readonly TaskCompletionSource<bool> closeTcs = new();
    Animator? animator;

    /// <summary>What lies behind stays visible.</summary>
    public bool Transparent;
    /// <summary>The back key closes the screen.</summary>
    public bool AndroidBackClosesScreen = true;

    /// <summary>Another screen lies on top.</summary>
    public bool IsSuspended { get; private set; }
    /// <summary>Something is on its way that would be lost if the screen were hidden now.</summary>
    public virtual bool IsSettling => false;
    /// <summary>The stack or tab bar that made the screen.</summary>
    public UIScreenWithoutIntent? Parent { get; set; }
    public INavigation? Navigation { get; set; }
    /// <summary>Set when the stack hides the screen and hurries its animations to their end.</summary>
    public bool FinishAnimationsTriggered { get; set; }

    /// <summary>What <see cref="CloseTask"/> delivers; set before the screen closes.</summary>
    protected bool closeTaskResult;

    /// <summary>Ends when the screen has left the stack and its close animation is over.</summary>
    public Task<bool> CloseTask => closeTcs.Task;
    public void CompleteCloseTask() => closeTcs.TrySetResult(closeTaskResult);

    /// <summary>The screen was taken off the stack; its close animation follows.</summary>
    public virtual void OnClose() { }
    public virtual void OnResume() => IsSuspended = false;
    public virtual void OnSuspend() => IsSuspended = true;

    public virtual async Task StartOpenAnimation()
    {
        animator = Get<Animator>();
        if (!animator.Alive()) return;
        animator.Trigger("Open");
        while (!CloseTask.IsCompleted && !FinishAnimationsTriggered && animator.Alive() && animator.Current.Name is not ("Idle" or "Close"))
            await Time.Delay(CheckMilliseconds);
    }

    /// <summary>A screen that never played its opening vanishes at once, and so does one whose animator is gone or off.</summary>
    public virtual async Task StartCloseAnimation()
    {
        if (animator.Alive()) animator.Trigger("Close");
        while (animator is { IsActiveAndEnabled: true } && animator.Current.Name != "Off") await Time.Delay(CheckMilliseconds);
    }

    public virtual Task SkipOpenAnimation() => Task.CompletedTask;

    /// <summary>For templates whose close animation wants to tell.</summary>
    public virtual void CloseAnimationComplete() { }

    /// <summary>
    /// Leaves the stack, also from below other screens. What stands within another screen closes that, and what is gone closes nothing.
    /// </summary>
    public virtual void Close()
    {
        if (Navigation is { } navigation && !HasLeftStack)
            TaskExtensions.RunTask(
                () => navigation.Stack.Contains(this) ? navigation.Remove(this, animated: true) : navigation.Pop(animated: true));
    }

    public virtual void OnAndroidBackPressed()
    {
        if (AndroidBackClosesScreen) Close();
    }

    /// <summary>What is logged when the screen is shown.</summary>
    public virtual Event? ScreenShownEvent() => null;

    internal bool HasLeftStack { get; set; }

    /// <summary>What a typed screen does with its intent, for one that is opened without.</summary>
    internal virtual SceneObject? OverrideWithoutIntent() => null;
    internal virtual void LoadWithoutIntent() { }
}
