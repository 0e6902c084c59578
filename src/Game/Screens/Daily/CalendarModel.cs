namespace Zorvane.Scripts.Screens;

/// <summary>A month of daily challenges, laid out in full weeks from Monday to Sunday.</summary>
public class CalendarModel : IWidgetDateProvider
{
    const int DaysInWeek = 7;

    /// <summary>
    /// The grid's cells, row by row. The first and the last week may include days of the neighbouring months.
    /// </summary>
    public List<CalendarItemData> Dates { get; } = [];
    /// <summary>A day in the displayed month.</summary>
    public DateTime SelectedDate { get; private set; }
    public int DaysInMonth => DateTime.DaysInMonth(SelectedDate.Year, SelectedDate.Month);

    public static DateTime Today => ZorvaneDailyChallengeManager.TodayDate;
    public virtual DateTime WidgetDate => Today;

    /// <summary>Returns the weekday of the first day of the date's month, from 1 (Monday) to 7 (Sunday).</summary>
    public static int DayOfWeek(DateTime date) => ((int)date.FirstDayOfMonth().DayOfWeek + 6) % DaysInWeek + 1;

    /// <summary>Returns the number of weeks that the date's month spans.</summary>
    public static int WeeksInMonth(DateTime date)
    {
        var daysBefore = DayOfWeek(date) - 1;
        var daysToShow = daysBefore + DateTime.DaysInMonth(date.Year, date.Month);
        return (daysToShow + DaysInWeek - 1) / DaysInWeek;   // rounded up
    }

    public static int NumberOfCellsMonth(DateTime date) => WeeksInMonth(date) * DaysInWeek;

    public static bool IsCompleted(DateTime date) =>
        ZorvaneDailyChallengeManager.GetProgressByDate(date).GetDataValue() is { Completed: true };

    public bool IsSelectedDateToday() => SelectedDate.Date == Today;

    /// <summary>Rebuilds the grid for the month containing the date.</summary>
    public void SetupMonthModel(DateTime date, Action<CalendarItemView>? onDateClicked)
    {
        SelectedDate = date;
        Dates.Clear();

        var firstDay = date.FirstDayOfMonth();
        var daysBefore = DayOfWeek(date) - 1;
        for (var i = 0; i < NumberOfCellsMonth(date); i++)
        {
            var dayOfMonth = i - daysBefore + 1;
            var day = firstDay.AddDays(dayOfMonth - 1);
            Dates.Add(new()
            {
                Date = day,
                DayType = GetDayType(dayOfMonth, DaysInMonth, isAvailable: day <= Today),
                IsToday = day == Today,
                IsSelected = IsDateSelected(day),
                IsInteractable = IsDateInteractable(day),
                IsCompleted = IsCompleted(day),
                OnDayItemSelect = onDateClicked,
            });
        }
    }

    public virtual bool IsDateInteractable(DateTime date) => date == Today;
    public virtual bool IsDateSelected(DateTime date) => date == Today;

    public virtual CalendarItemView.DayType GetDayType(int dayOfMonth, int daysInMonth, bool isAvailable)
    {
        if (dayOfMonth <= 0 || dayOfMonth > daysInMonth) return CalendarItemView.DayType.Hidden;
        return isAvailable ? CalendarItemView.DayType.Available : CalendarItemView.DayType.Future;
    }

    /// <summary>
    /// Whether there is an earlier month to show. The calendar starts with the month of the player's first win.
    /// </summary>
    public virtual bool IsBackButtonIsAvailable() =>
        SelectedDate.AddMonths(-1) >= MonthOldestInfo.Get().FirstDayOfMonth();

    public virtual bool IsNextButtonAvailable() => SelectedDate.FirstDayOfMonth() < Today.FirstDayOfMonth();
}
