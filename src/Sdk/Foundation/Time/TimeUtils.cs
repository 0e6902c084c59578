namespace Zorvane;

/// <summary>Compares and converts dates.</summary>
public static class TimeUtils
{
    /// <summary>A day and time that recurs every week.</summary>
    public readonly record struct WeekDate(DayOfWeek DayOfWeek, int Hour, int Minute);

    /// <summary>Earlier times are assumed to come from a device clock that has been reset.</summary>
    static readonly DateTime earliestPossibleTime = new(2026, 1, 1);

    public static bool IsClockReset => IsFromResetClock(Time.Local);

    public static bool IsFromResetClock(DateTime time) => time < earliestPossibleTime;

    /// <summary>
    /// Whether the date is in the current week. Weeks start on Monday; a week that spans two years is split at New
    /// Year.
    /// </summary>
    public static bool CheckIfDateIsCurrentWeek(DateTime date)
    {
        var now = Time.Local;
        return date.Year == now.Year && WeekOfYear(date) == WeekOfYear(now);
    }

    /// <summary>Whether both represent the same instant. Times of unspecified kind are treated as local.</summary>
    public static bool DateTimeEquals(DateTime a, DateTime b) => Time.ToUtc(a) == Time.ToUtc(b);

    public static DateTime Min(DateTime a, DateTime b) => a <= b ? a : b;
    public static DateTime Max(DateTime a, DateTime b) => a < b ? b : a;

    /// <summary>Returns midnight on the first of the month, with an unspecified <see cref="DateTimeKind"/>.</summary>
    public static DateTime FirstDayOfMonth(this DateTime date) => new(date.Year, date.Month, 1);

    public static DateTime SubtractDays(DateTime date, int days) => date.AddDays(-days);

    /// <summary>Returns a UTC time, but with an unspecified <see cref="DateTimeKind"/>.</summary>
    public static DateTime TimeFromUnixTimestamp(long seconds) => new DateTime(1970, 1, 1).AddSeconds(seconds);

    /// <summary>Returns a UTC time.</summary>
    public static DateTime ConvertFromUnixTimestamp(long seconds) => DateTime.UnixEpoch.AddSeconds(seconds);

    /// <summary>Treats the date as UTC, regardless of its <see cref="DateTimeKind"/>.</summary>
    public static long UnixTimestampFromDateTime(DateTime date) =>
        (date.Ticks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerSecond;

    /// <summary>Returns a week number from 1. The first week starts on 1 January, all others on a Monday.</summary>
    static int WeekOfYear(DateTime date)
    {
        var newYear = new DateTime(date.Year, 1, 1);
        var daysSinceMonday = ((int)newYear.DayOfWeek + 6) % 7;
        return (daysSinceMonday + date.DayOfYear - 1) / 7 + 1;
    }
}
