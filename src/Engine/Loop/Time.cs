namespace Zorvane.Engine;

/// <summary>Game time (scaled, and constant within a frame), real time and the wall clock.</summary>
public static class Time
{
    /// <summary>
    /// The maximum game time that passes in a single frame, in seconds before scaling. Must be longer than the longest
    /// delay between two idle frames, otherwise game time would fall behind while the game is idle.
    /// </summary>
    const double MaxDelta = 1 / 3.0;
    const double Tolerance = 1e-6;

    static FrameTimeProvider provider = new(TimeProvider.System);
    static long started = provider.GetTimestamp();
    /// <summary>The real time at which the application was paused, or null while it is running.</summary>
    static double? pausedAt;
    /// <summary>The total duration of all previous pauses, in seconds.</summary>
    static double pausedSeconds;

    static Time() => Statics.OnReset(static () =>
    {
        NowExact = 0;
        Delta = 0;
        UnscaledDelta = 0;
        Scale = 1;
        Step = 0;
        WallOffset = default;
    });

    /// <summary>The game time in seconds, starting at 0.</summary>
    public static float Now => (float)NowExact;
    public static double NowExact { get; private set; }
    public static float Delta { get; private set; }
    public static float UnscaledDelta { get; private set; }
    public static float Scale { get; set; } = 1;

    /// <summary>The real time in seconds, starting at 0. Unlike game time, it also advances within a frame.</summary>
    public static float Real => (float)RealExact;
    public static double RealExact => provider.GetElapsedTime(started).TotalSeconds;

    /// <summary>Like <see cref="RealExact"/>, but stands still while the application is paused.</summary>
    public static double RealUnpaused => (pausedAt ?? RealExact) - pausedSeconds;

    /// <summary>The number of the current frame, starting at 0.</summary>
    public static int Frame => (int)Math.Max(Step - 1, 0);

    /// <summary>The number of the current frame, starting at 1; 0 before the first frame.</summary>
    internal static long Step { get; private set; }

    public static DateTime Utc => provider.GetUtcNow().UtcDateTime + WallOffset;
    public static DateTime Local => ToLocal(Utc);

    /// <summary>An offset added to the wall clock, to simulate another date or time.</summary>
    public static TimeSpan WallOffset { get; set; }

    /// <summary>
    /// The clock to use for timeouts of .NET classes. Its timers fire on the main thread, at the start of a frame.
    /// </summary>
    public static TimeProvider Provider => provider;

    /// <summary>Converts UTC to the player's local time, with <see cref="DateTimeKind.Unspecified"/>.</summary>
    public static DateTime ToLocal(DateTime utc)
    {
        var time = new DateTimeOffset(utc.Ticks, TimeSpan.Zero);
        return TimeZoneInfo.ConvertTime(time, provider.LocalTimeZone).DateTime;
    }

    /// <summary>
    /// Converts a time to UTC. A time with <see cref="DateTimeKind.Unspecified"/> is treated as local.
    /// </summary>
    public static DateTime ToUtc(DateTime time)
    {
        if (time.Kind == DateTimeKind.Utc) return time;

        var zone = provider.LocalTimeZone;
        var local = DateTime.SpecifyKind(time, DateTimeKind.Unspecified);
        if (!zone.IsInvalidTime(local)) return TimeZoneInfo.ConvertTimeToUtc(local, zone);

        // In some time zones the clocks go forward at midnight. A date without a time means 00:00, which does not exist
        // on that day.
        return DateTime.SpecifyKind(local - zone.GetUtcOffset(local), DateTimeKind.Utc);
    }

    /// <summary>Completes after a delay in real time, but not before the next frame.</summary>
    public static Task Delay(int milliseconds, CancellationToken cancel = default) =>
        FrameDelay.Start(provider, milliseconds, cancel);

    /// <summary>Like <see cref="Delay"/>, but in seconds.</summary>
    public static Task DelaySeconds(float seconds) => Delay((int)(seconds * 1000));

    public static Task NextFrame() => Delay(0);

    /// <summary>
    /// Returns whether this much game time has passed. Tweens and waits in game time use the same tolerance, so that
    /// equal durations end in the same frame.
    /// </summary>
    public static bool HasPassed(double since, double seconds) => HasElapsed(NowExact - since, seconds);

    internal static bool HasElapsed(double elapsed, double seconds) => elapsed >= seconds - Tolerance;

    internal static void Use(TimeProvider time)
    {
        provider = new(time);
        started = provider.GetTimestamp();
        pausedAt = null;
        pausedSeconds = 0;
    }

    internal static void SetPaused(bool on)
    {
        if (pausedAt is { } since) pausedSeconds += RealExact - since;
        pausedAt = on ? RealExact : null;
    }

    internal static void Advance(double seconds)
    {
        Step++;
        UnscaledDelta = (float)seconds;

        var delta = Math.Min(seconds, MaxDelta) * Scale;
        Delta = (float)delta;
        NowExact += delta;
    }

    internal static void FireTimers() => provider.Fire();
}
