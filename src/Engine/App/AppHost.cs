namespace Zorvane.Engine;

/// <summary>
/// Runs the application's frames, either in a real window or, for the tests and the gallery, without one.
/// </summary>
public abstract class AppHost
{
    /// <summary>Attaches the host to the application and makes the calling thread the main thread.</summary>
    protected AppHost(TimeProvider time, string launchLink = "")
    {
        MainThread.AttachCurrentThread();
        Time.Use(time);
        App.AttachHost(this, launchLink);
    }

    /// <summary>Whether <see cref="App.Quit"/> has been called.</summary>
    public bool IsQuitRequested => App.IsQuitRequested;

    /// <summary>Runs one frame, unless the application is paused.</summary>
    /// <param name="seconds">The time since the previous frame.</param>
    public virtual void Step(double seconds)
    {
        if (!App.IsPaused) RunFrame(seconds);
    }

    /// <summary>Reports the current state of the window to the game. A paused application never has focus.</summary>
    public void SetState(bool focused, bool paused)
    {
        focused &= !paused;
        if (!focused) App.SetFocus(false);
        App.SetPaused(paused);
        if (focused) App.SetFocus(true);
    }

    public void OpenLink(string link) => App.OpenLink(link);

    /// <summary>
    /// Reports that the player has opened a notification. Call this before the game is loaded or regains focus,
    /// otherwise the game may ignore it.
    /// </summary>
    public void OpenNotification(string notification) => App.OpenNotification(notification);

    /// <summary>
    /// Shuts the game down: pauses it, runs one last frame so that any saves triggered by pausing can finish, unloads
    /// the scene and releases the data folder. If a step fails, the error is logged and the shutdown continues.
    /// </summary>
    public void Close()
    {
        SetState(focused: false, paused: true);
        Log.Guard(() => RunFrame(WaitForLastFrame()));
        App.RaiseQuitting();
        Log.Guard(Scene.Unload);
        Log.Guard(Folders.Close);
    }

    /// <summary>Opens the window while another thread loads the first scene, and returns once both are done.</summary>
    protected static T OpenWhileLoading<T>(Func<T> open, Action load)
    {
        var loading = MainThread.RunOnTemporaryMainThread(load);
        try
        {
            return open();
        }
        finally
        {
            loading.GetAwaiter().GetResult();
            MainThread.AttachCurrentThread();
        }
    }

    /// <summary>Draws and presents the loaded scene without running a frame.</summary>
    protected void ShowScene()
    {
        Layout.UpdateCanvases();
        Draw();
        Present();
    }

    /// <summary>Draws the scene. The host may skip unchanged parts.</summary>
    protected abstract void Draw();

    /// <summary>Makes the drawn frame visible.</summary>
    protected virtual void Present() { }

    /// <summary>Lets at least 16 ms pass and returns the time since the previous frame, in seconds.</summary>
    protected abstract double WaitForLastFrame();

    protected internal abstract string Clipboard { get; set; }

    protected internal abstract void SetWindowSize(int width, int height);

    /// <summary>Frees cached graphics data that the host can recreate when needed.</summary>
    protected internal virtual void ReleaseUnused() { }

    /// <summary>
    /// Called when another thread has posted work to the main thread, so that the host can run the next frame early.
    /// Thread-safe.
    /// </summary>
    protected internal virtual void WakeUp() { }

    /// <summary>
    /// The maximum delay of the next frame while the game is idle, in seconds. Timers, routines and components may
    /// react late by this much. Tweens are never delayed, because a late start would be visible as a jump.
    /// </summary>
    protected static double MaxIdleSeconds
    {
        get
        {
            var isBusy = MainThread.HasPosted || Animators.WroteValues;
            return isBusy ? 0 : Math.Clamp(Tweens.SecondsToStep, 0, 0.3);
        }
    }

    void RunFrame(double seconds)
    {
        MainThread.CollectPosted();
        Time.Advance(seconds);
        Log.Guard(InputFeed.Dispatch);
        MainThread.RunCollected();
        Time.FireTimers();

        Container.InitializePending();
        FrameHooks.RunFirstFrames();
        Container.TickAll();
        FrameHooks.RunFrames();

        Log.Guard(Tweens.Step);
        Routines.Step();
        DestructionQueue.EnqueueScheduled();
        Log.Guard(Animators.Step);
        Log.Guard(ParticleUpdater.Step);

        FrameHooks.RunLateFrames();
        Log.Guard(Animators.StepWoken);
        Log.Guard(Layout.UpdateCanvases);

        try { Draw(); }
        catch (Exception e) { Log.Exception(e); }

        Routines.StepEndOfFrame();
        DestructionQueue.FinishAll();

        try { Present(); }
        catch (Exception e) { Log.Exception(e); }
    }
}
