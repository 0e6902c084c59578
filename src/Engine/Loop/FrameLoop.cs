namespace Zorvane.Engine;

/// <summary>
/// Runs one frame after the other. The window, the gallery and the tests call <see cref="Step"/>; the modules fill the actions.
/// </summary>
public sealed class FrameLoop
{
    public Action? Input, Tweens, Animators, Layout, Present;
    /// <summary>Gets true when a picture is wanted although nothing may have changed.</summary>
    public Action<bool>? Draw;

    /// <summary>The thread that makes the loop becomes the main thread.</summary>
    public FrameLoop(TimeProvider time)
    {
        MainThread.Claim();
        Time.Use(time);
    }

    /// <summary>One frame, <paramref name="seconds"/> of real time after the one before.</summary>
    public void Step(double seconds)
    {
        MainThread.TakePosted();
        Time.Advance(seconds);
        Run(Input);
        MainThread.RunTaken();
        Time.FireTimers();
        Container.InitializePending();
        FrameHooks.RunFirstFrames();
        Container.TickAll();
        FrameHooks.RunFrames();
        Run(Tweens);
        Routines.Step();
        Removal.DoomScheduled();
        Run(Animators);
        FrameHooks.RunLateFrames();
        Run(Layout);
        try { Draw?.Invoke(Routines.AwaitPicture); }
        catch (Exception e) { Log.Exception(e); }
        Routines.StepEndOfFrame();
        Removal.FinishAll();
        Run(Present);
    }

    static void Run(Action? action)
    {
        if (action is not null) Log.Guard(action);
    }
}
