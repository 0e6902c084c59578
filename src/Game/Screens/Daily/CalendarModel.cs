namespace Zorvane.Scripts.Screens;

/// <summary>One month of daily challenges as whole weeks from Monday to Sunday, and where the player can go from there.</summary>
public class CalendarModel : IWidgetDateProvider
{
    const int DaysInWeek = 7;

    /// <summary>The cells from the upper left, with days of the months around it in the first and the last week.</summary>
    public List<CalendarItemData> Dates { get; } = [];
    /// <summary>The chosen day of the month that is shown.</summary>
    public DateTime SelectedDate { get; private set; }
    public int DaysInMonth => DateTime.DaysInMonth(SelectedDate.Year, SelectedDate.Month);

    public static DateTime Today => ZorvaneDailyChallengeManager.TodayDate;
    public virtual DateTime WidgetDate => Today;

    /// <summary>The day of the week on which the date's month begins, Monday being 1.</summary>
    public static int DayOfWeek(DateTime date) => ((int)date.FirstDayOfMonth().DayOfWeek + 6) % DaysInWeek + 1;

    /// <summary>In how many weeks the date's month has days.</summary>
    public static int WeeksInMonth(DateTime date) =>
        (DayOfWeek(date) - 1 + DateTime.DaysInMonth(date.Year, date.Month) + DaysInWeek - 1) / DaysInWeek;

    public static int NumberOfCellsMonth(DateTime date) => WeeksInMonth(date) * DaysInWeek;

    public static bool IsCompleted(DateTime date) =>
        ZorvaneDailyChallengeManager.GetProgressByDate(date).GetDataValue() is { Completed: true };

    public bool IsSelectedDateToday() => SelectedDate.Date == Today;

    /// <summary>Shows the month of a date.</summary>
    public void SetupMonthModel(DateTime date, Action<CalendarItemView>? onDateClicked)
    {
        SelectedDate = date;
        Dates.Clear();
        var before = DayOfWeek(date) - 1;
        for (var i = 0; i < NumberOfCellsMonth(date); i++)
        {
            var day = date.FirstDayOfMonth().AddDays(i - before);
            Dates.Add(new()
            {
                Date = day,
                DayType = GetDayType(i - before + 1, DaysInMonth, isAvailable: day <= Today),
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

    public virtual CalendarItemView.DayType GetDayType(int dayOfMonth, int daysInMonth, bool isAvailable) =>
        dayOfMonth <= 0 || dayOfMonth > daysInMonth ? CalendarItemView.DayType.Hidden
        : isAvailable ? CalendarItemView.DayType.Available
        : CalendarItemView.DayType.Future;

    /// <summary>Months before the first win have nothing to show.</summary>
    public virtual bool IsBackButtonIsAvailable() => SelectedDate.AddMonths(-1) >= MonthOldestInfo.Get().FirstDayOfMonth();

    public virtual bool IsNextButtonAvailable() => SelectedDate.FirstDayOfMonth() < Today.FirstDayOfMonth();
}
