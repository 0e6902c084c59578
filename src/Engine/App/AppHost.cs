namespace Zorvane.Engine;

/// <summary>Runs the frames of the one application in the process: a real window, or a bitmap for tests and the gallery.</summary>
public abstract class AppHost
{
    /// <summary>The thread that makes the host becomes the main thread.</summary>
    protected AppHost(TimeProvider time, string launchLink = "")
    {
        MainThread.Claim();
        Time.Use(time);
        App.Enter(this, launchLink);
    }

    /// <summary>True from <see cref="App.Quit"/> on: the host finishes its frame and closes.</summary>
    public bool IsQuitRequested => App.IsQuitRequested;

    /// <summary>One frame, <paramref name="seconds"/> of real time after the one before, unless the application is paused.</summary>
    public virtual void Step(double seconds)
    {
        if (!App.IsPaused) RunFrame(seconds);
    }

    /// <summary>Tells the game about its window. A paused application has no focus either.</summary>
    public void SetState(bool focused, bool paused)
    {
        focused &= !paused;
        if (!focused) App.SetFocus(false);
        App.SetPaused(paused);
        if (focused) App.SetFocus(true);
    }

    public void OpenLink(string link) => App.OpenLink(link);

    /// <summary>Tells the game which notification the player opened: before the game is loaded, or before it gets the focus back.</summary>
    public void OpenNotification(string notification) => App.OpenNotification(notification);

    /// <summary>
    /// Ends the game: it hears that it goes away, gets one more frame for the saves that this starts, and is taken down.
    /// A step that fails is logged and the next one follows.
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
        var loading = MainThread.Lend(load);
        try { return open(); }
        finally
        {
            loading.GetAwaiter().GetResult();
            MainThread.Claim();
        }
    }

    /// <summary>Shows the scene as it was loaded, before any frame.</summary>
    protected void ShowScene()
    {
        Layout.UpdateCanvases();
        Draw();
        Present();
    }

    /// <summary>Draws what changed.</summary>
    protected abstract void Draw();

    /// <summary>Shows what was drawn.</summary>
    protected virtual void Present() { }

    /// <summary>Lets at least 16 ms pass and tells how many seconds it were.</summary>
    protected abstract double WaitForLastFrame();

    protected internal abstract string Clipboard { get; set; }

    protected internal abstract void SetWindowSize(int width, int height);

    /// <summary>Gives back what the host keeps for pictures that are not shown.</summary>
    protected internal virtual void ReleaseUnused() { }

    /// <summary>Something came that the next frame has to see soon. Any thread may call it.</summary>
    protected internal virtual void WakeUp() { }

    /// <summary>
    /// How long the next frame may wait, in seconds, when nothing has moved for a while and no event comes. As components, routines and
    /// conditions may look at anything in each frame, it never waits longer than a player would take for at once, and what is due meanwhile
    /// waits for it. Only tweens start on time: a late one would jump.
    /// </summary>
    protected static double Rest => MainThread.HasPosted || Animators.HaveWritten ? 0 : Math.Clamp(Tweens.UntilStep, 0, 0.3);

    /// <summary>All that happens in a frame, in its order.</summary>
    void RunFrame(double seconds)
    {
        MainThread.TakePosted();
        Time.Advance(seconds);
        Log.Guard(InputFeed.Dispatch);
        MainThread.RunTaken();
        Time.FireTimers();
        Container.InitializePending();
        FrameHooks.RunFirstFrames();
        Container.TickAll();
        FrameHooks.RunFrames();
        Log.Guard(Tweens.Step);
        Routines.Step();
        Removal.DoomScheduled();
        Log.Guard(Animators.Step);
        Log.Guard(ParticleSteps.Step);
        FrameHooks.RunLateFrames();
        Log.Guard(Animators.StepWoken);
        Log.Guard(Layout.UpdateCanvases);
        try { Draw(); }
        catch (Exception e) { Log.Exception(e); }
        Routines.StepEndOfFrame();
        Removal.FinishAll();
        try { Present(); }
        catch (Exception e) { Log.Exception(e); }
    }
}
