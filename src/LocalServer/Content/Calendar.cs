namespace Zorvane.Server;

/// <summary>Maps dates (UTC) to the weeks and months used to schedule content.</summary>
static class Calendar
{
    /// <summary>The Monday on which week 0 begins.</summary>
    public static DateOnly Start { get; } = new(2024, 1, 1);

    public static DateOnly MonthOf(DateOnly day) => new(day.Year, day.Month, 1);

    /// <summary>Returns the day of the week, from 0 for Monday to 6 for Sunday.</summary>
    public static int DayOfWeek(DateOnly day) => ((int)day.DayOfWeek + 6) % 7;

    /// <summary>Returns the number of the week, which is negative before <see cref="Start"/>.</summary>
    public static int WeekOf(DateOnly day) => (int)Math.Floor((day.DayNumber - Start.DayNumber) / 7.0);

    public static DateOnly BeginOfWeek(int week) => Start.AddDays(7 * week);
}
