namespace Corvantis;

/// <summary>A start time for measuring elapsed time with or without the app's pauses.</summary>
public readonly record struct DateTimeWithPause(DateTime Date, float Pause)
{
    static float TotalPause => SDK.LifecycleHelper?.TotalPauseTime ?? 0;

    public static DateTimeWithPause UtcNow => new(Time.Utc, TotalPause);

    public float SecondsPassed(bool includePauseTime) =>
        (float)(Time.Utc - Date).Duration().TotalSeconds - (includePauseTime ? 0 : TotalPause - Pause);
}
