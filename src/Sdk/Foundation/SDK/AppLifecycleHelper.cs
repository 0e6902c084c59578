namespace Corvantis;

/// <summary>Tells when the application goes away and comes back, and measures how long it was away.</summary>
public sealed class AppLifecycleHelper : Component
{
    float totalPauseTime;
    DateTime? pauseDateTime, unfocusDateTime;

    /// <summary>Paused or not, and on the way back the seconds that the pause took.</summary>
    public event Action<bool, float>? OnApplicationPauseEvent;
    public event Action<bool>? OnApplicationFocusEvent;

    /// <summary>Seconds of all pauses, the running one included.</summary>
    public float TotalPauseTime => totalPauseTime + TimeFromLastPause;

    /// <summary>Seconds since the focus was lost; 0 when it never was.</summary>
    public float TimeFromLastUnfocus => SecondsSince(unfocusDateTime);

    float TimeFromLastPause => SecondsSince(pauseDateTime);

    /// <summary>Ends when a wait of the engine's routines is over.</summary>
    public Task<bool> AsyncYieldInstruction(object yieldInstruction)
    {
        var done = new TaskCompletionSource<bool>();
        Run(Steps());
        return done.Task;

        System.Collections.IEnumerator Steps()
        {
            yield return yieldInstruction;
            done.SetResult(true);
        }
    }

    protected override void OnAppPause(bool paused)
    {
        var length = TimeFromLastPause;
        pauseDateTime = paused ? Time.Utc : null;
        if (!paused) totalPauseTime += length;
        foreach (var listener in Delegate.EnumerateInvocationList(OnApplicationPauseEvent)) Log.Guard(() => listener(paused, length));
    }

    protected override void OnAppFocus(bool focused)
    {
        if (!focused) unfocusDateTime = Time.Utc;
        OnApplicationFocusEvent.SafeInvoke(focused);
    }

    /// <summary>Also 0 when the clock was put back meanwhile.</summary>
    static float SecondsSince(DateTime? time) => time is { } from ? Math.Max(0, (float)(Time.Utc - from).TotalSeconds) : 0;
}
