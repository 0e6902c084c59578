namespace Zorvane;

/// <summary>Compares and converts dates.</summary>
public static class TimeUtils
{
    /// <summary>A point of every week.</summary>
    public readonly record struct WeekDate(DayOfWeek DayOfWeek, int Hour, int Minute);

    /// <summary>Before it this program did not exist: a clock that shows an earlier time has lost its battery.</summary>
    static readonly DateTime earliestPossibleTime = new(2026, 1, 1);

    public static bool IsClockLost => IsFromLostClock(Time.Local);

    public static bool IsFromLostClock(DateTime time) => time < earliestPossibleTime;

    /// <summary>Weeks begin on Monday and end with the year.</summary>
    public static bool CheckIfDateIsCurrentWeek(DateTime date)
    {
        var now = Time.Local;
        return date.Year == now.Year && WeekOfYear(date) == WeekOfYear(now);
    }

    /// <summary>True for the same instant.</summary>
    public static bool DateTimeEquals(DateTime a, DateTime b) => Time.ToUtc(a) == Time.ToUtc(b);

    public static DateTime Min(DateTime a, DateTime b) => a <= b ? a : b;
    public static DateTime Max(DateTime a, DateTime b) => a < b ? b : a;
    /// <summary>At midnight, and of no kind.</summary>
    public static DateTime FirstDayOfMonth(this DateTime date) => new(date.Year, date.Month, 1);
    public static DateTime SubtractDays(DateTime date, int days) => date.AddDays(-days);

    /// <summary>Of no kind.</summary>
    public static DateTime TimeFromUnixTimestamp(long seconds) => new DateTime(1970, 1, 1).AddSeconds(seconds);

    /// <summary>In universal time.</summary>
    public static DateTime ConvertFromUnixTimestamp(long seconds) => DateTime.UnixEpoch.AddSeconds(seconds);

    /// <summary>Takes the reading of the clock as it is.</summary>
    public static long UnixTimestampFromDateTime(DateTime date) => (date.Ticks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerSecond;

    /// <summary>From 1 for the days before the year's first Monday, or from it.</summary>
    static int WeekOfYear(DateTime date)
    {
        var firstWeekday = ((int)new DateTime(date.Year, 1, 1).DayOfWeek + 6) % 7;
        return (date.DayOfYear - 1 + firstWeekday) / 7 + 1;
    }
}
