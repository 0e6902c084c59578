namespace Corvantis;

/// <summary>
/// Raises events when the app is paused, resumed or changes focus, and measures how long it was paused.
/// </summary>
public sealed class AppLifecycleHelper : Component
{
    float totalPauseTime;
    DateTime? pauseDateTime;
    DateTime? unfocusDateTime;

    /// <summary>
    /// Raised when the app is paused (true) or resumed (false). On resume, the number is the pause's length in seconds.
    /// </summary>
    public event Action<bool, float>? OnApplicationPauseEvent;
    public event Action<bool>? OnApplicationFocusEvent;

    /// <summary>Total length of all pauses in seconds, including the current one.</summary>
    public float TotalPauseTime => totalPauseTime + TimeFromLastPause;

    /// <summary>Seconds since the app last lost focus; 0 if it never did.</summary>
    public float TimeFromLastUnfocus => SecondsSince(unfocusDateTime);

    float TimeFromLastPause => SecondsSince(pauseDateTime);

    /// <summary>Returns a task that completes when the given yield instruction of a coroutine has finished.</summary>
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
        OnApplicationPauseEvent.SafeInvoke(paused, length);
    }

    protected override void OnAppFocus(bool focused)
    {
        if (!focused) unfocusDateTime = Time.Utc;
        OnApplicationFocusEvent.SafeInvoke(focused);
    }

    /// <summary>
    /// Returns the seconds since a time, or 0 for null. Never negative, even if the clock has been set back since.
    /// </summary>
    static float SecondsSince(DateTime? time)
    {
        if (time is not { } start) return 0;
        return Math.Max(0, (float)(Time.Utc - start).TotalSeconds);
    }
}
