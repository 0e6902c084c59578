namespace Corvantis;

/// <summary>
/// A point in time. The time elapsed since then can be measured with or without the periods when the app was paused.
/// </summary>
public readonly record struct DateTimeWithPause(DateTime Date, float Pause)
{
    static float TotalPause => SDK.LifecycleHelper?.TotalPauseTime ?? 0;

    public static DateTimeWithPause UtcNow => new(Time.Utc, TotalPause);

    public float SecondsPassed(bool includePauseTime)
    {
        var seconds = (float)(Time.Utc - Date).Duration().TotalSeconds;
        return includePauseTime ? seconds : seconds - (TotalPause - Pause);
    }
}
