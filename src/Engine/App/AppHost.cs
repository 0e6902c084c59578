namespace Zorvane.Engine;

/// <summary>Runs the frames of the process's only application, in a real window or on a bitmap for tests and the gallery.</summary>
public abstract class AppHost
{
    /// <summary>Makes the calling thread the main thread.</summary>
    protected AppHost(TimeProvider time, string launchLink = "")
    {
        MainThread.AttachCurrentThread();
        Time.Use(time);
        App.AttachHost(this, launchLink);
    }

    /// <summary>Whether <see cref="App.Quit"/> was called. The host then finishes its frame and closes.</summary>
    public bool IsQuitRequested => App.IsQuitRequested;

    /// <summary>Runs a frame, <paramref name="seconds"/> of real time after the last one, unless the application is paused.</summary>
    public virtual void Step(double seconds)
    {
        if (!App.IsPaused) RunFrame(seconds);
    }

    /// <summary>Notifies the game of its window's state. A paused application never has the focus.</summary>
    public void SetState(bool focused, bool paused)
    {
        focused &= !paused;
        if (!focused) App.SetFocus(false);
        App.SetPaused(paused);
        if (focused) App.SetFocus(true);
    }

    public void OpenLink(string link) => App.OpenLink(link);

    /// <summary>Notifies the game which notification the player opened. Call it before the game is loaded or regains the focus.</summary>
    public void OpenNotification(string notification) => App.OpenNotification(notification);

    /// <summary>
    /// Shuts the game down: pauses it, runs one more frame for the saves that this triggers, and unloads the scene. If a step fails, the
    /// error is logged and the next step follows.
    /// </summary>
    public void Close()
    {
        SetState(focused: false, paused: true);
        Log.Guard(() => RunFrame(WaitForLastFrame()));
        App.RaiseQuitting();
        Log.Guard(Scene.Unload);
        Log.Guard(Folders.Close);
    }

    /// <summary>Opens the window while another thread loads the first scene.</summary>
    protected static T OpenWhileLoading<T>(Func<T> open, Action load)
    {
        var loading = MainThread.RunOnTemporaryMainThread(load);
        try { return open(); }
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

    /// <summary>Draws what has changed.</summary>
    protected abstract void Draw();

    /// <summary>Presents what was drawn.</summary>
    protected virtual void Present() { }

    /// <summary>Lets at least 16 ms pass and returns the elapsed seconds.</summary>
    protected abstract double WaitForLastFrame();

    protected internal abstract string Clipboard { get; set; }

    protected internal abstract void SetWindowSize(int width, int height);

    /// <summary>Frees what the host caches for pictures that are not visible.</summary>
    protected internal virtual void ReleaseUnused() { }

    /// <summary>Called when something has arrived that the next frame should handle soon. Thread-safe.</summary>
    protected internal virtual void WakeUp() { }

    /// <summary>
    /// How many seconds the next frame may wait when nothing has moved for a while and no event arrives. Components, routines and
    /// conditions may check anything in each frame, so the wait is too short for the player to notice; whatever is due in the meantime is
    /// late by that much. Only tweens start on time, because a late one would jump.
    /// </summary>
    protected static double MaxIdleSeconds => MainThread.HasPosted || Animators.WroteValues ? 0 : Math.Clamp(Tweens.SecondsToStep, 0, 0.3);

    /// <summary>Runs all steps of a frame in order.</summary>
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
