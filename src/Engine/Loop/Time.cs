namespace Zorvane.Engine;

/// <summary>Game time, which is scaled and stands still within a frame, real time, and the wall clock.</summary>
public static class Time
{
    /// <summary>A frame that comes later moves the game no further. One that comes after a rest has to count in full.</summary>
    const double LongestDelta = 1 / 3.0;
    const double Tolerance = 1e-6;

    static FrameTimeProvider provider = new(TimeProvider.System);
    static long started = provider.GetTimestamp();

    static Time() => Statics.OnReset(static () =>
    {
        NowExact = 0;
        Delta = UnscaledDelta = 0;
        Scale = 1;
        Frame = 0;
        Step = 0;
        WallOffset = default;
    });

    /// <summary>Seconds of game time since the start.</summary>
    public static float Now => (float)NowExact;
    public static double NowExact { get; private set; }
    public static float Delta { get; private set; }
    public static float UnscaledDelta { get; private set; }
    public static float Scale { get; set; } = 1;
    /// <summary>Seconds of real time since the start, live.</summary>
    public static float Real => (float)RealExact;
    public static double RealExact => provider.GetElapsedTime(started).TotalSeconds;
    /// <summary>The number of the current frame, from 0.</summary>
    public static int Frame { get; private set; }
    public static DateTime Utc => provider.GetUtcNow().UtcDateTime + WallOffset;
    public static DateTime Local => ToLocal(Utc);
    /// <summary>The same instant on the player's clock, as a time of no kind.</summary>
    public static DateTime ToLocal(DateTime utc) =>
        TimeZoneInfo.ConvertTime(new DateTimeOffset(utc.Ticks, TimeSpan.Zero), provider.LocalTimeZone).DateTime;

    /// <summary>The same instant in universal time; a time of no kind is taken for a local one.</summary>
    public static DateTime ToUtc(DateTime time)
    {
        if (time.Kind == DateTimeKind.Utc) return time;
        var (zone, local) = (provider.LocalTimeZone, DateTime.SpecifyKind(time, DateTimeKind.Unspecified));
        // Some countries leave out the first hour of a day in spring, and "today" is the midnight in it.
        return zone.IsInvalidTime(local)
            ? DateTime.SpecifyKind(local - zone.GetUtcOffset(local), DateTimeKind.Utc)
            : TimeZoneInfo.ConvertTimeToUtc(local, zone);
    }

    /// <summary>Moves the wall clock, the only one that the game reads.</summary>
    public static TimeSpan WallOffset { get; set; }

    /// <summary>For time-outs of the platform's classes: its timers fire on the main thread, at the start of a frame.</summary>
    public static TimeProvider Provider => provider;

    /// <summary>Waits in real time, at least until the next frame.</summary>
    public static Task Delay(int milliseconds, CancellationToken cancel = default) => FrameDelay.Start(provider, milliseconds, cancel);

    /// <summary>The same in seconds.</summary>
    public static Task Seconds(float seconds) => Delay((int)(seconds * 1000));

    public static Task NextFrame() => Delay(0);

    /// <summary>The one comparison for the end of tweens and waits, in game time.</summary>
    public static bool Passed(double since, double seconds) => IsOver(NowExact - since, seconds);

    internal static bool IsOver(double elapsed, double seconds) => elapsed >= seconds - Tolerance;

    /// <summary>Counts frame steps from 1; 0 before the first.</summary>
    internal static long Step { get; private set; }

    internal static void Use(TimeProvider time)
    {
        provider = new(time);
        started = provider.GetTimestamp();
    }

    internal static void Advance(double seconds)
    {
        if (Step++ > 0) Frame++;
        UnscaledDelta = (float)seconds;
        var delta = Math.Min(seconds, LongestDelta) * Scale;
        Delta = (float)delta;
        NowExact += delta;
    }

    internal static void FireTimers() => provider.Fire();
}
