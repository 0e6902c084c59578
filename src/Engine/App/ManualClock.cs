namespace Zorvane.Engine;

/// <summary>A clock that stands until somebody moves it.</summary>
public sealed class ManualClock(DateTimeOffset start) : TimeProvider
{
    long ticks;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;
    public override TimeZoneInfo LocalTimeZone => Zone;
    /// <summary>Where the player is.</summary>
    public TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Utc;
    public override long GetTimestamp() => ticks;
    public override DateTimeOffset GetUtcNow() => start.AddTicks(ticks);
    public void Advance(double seconds) => ticks += (long)Math.Round(seconds * TimeSpan.TicksPerSecond);
}
