/*
 * Builds the calendar card with its month title, arrow buttons, weekday row and day grid, and
 * fills the fields that the view's methods use. The grid starts without cells or row height;
 * UpdateMonthState calls SpreadWeeks before it sets items for a month with a different number of
 * cells.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class CalendarView
{
    public const float Height = 844;
    /// <summary>The height available for the days.</summary>
    const float DaysHeight = 628;
    /// <summary>The maximum height of a week.</summary>
    const float WeekHeight = 120;
    const int DaysInWeek = 7;
    const float DayWidth = 128;

    public static SceneObject Build()
    {
        var card = Card("Calendar").Size(984, Height).Add(out CalendarView calendar);
        calendar.cell = CalendarItemView.Build();

        var previousButton = RoundButton(Icons.Back).Pin(Align.TopLeft, 30, 24)
            .OnClick(calendar, static c => c.OnClickPrevButton())
            .Get(out calendar.prevMonthButton);
        var month = Title("").Named("Month").Pin(Align.Top, 0, 36).Add(out calendar.monthText);
        calendar.monthText.patternTerm = "Common/Patterns/Month";
        var nextButton = RoundButton(Icons.Forward).Pin(Align.TopRight, 30, 24)
            .OnClick(calendar, static c => c.OnClickNextButton())
            .Get(out calendar.nextMonthButton);

        var weekdays = Box("Weekdays").Size(0, 40)
            .AsGrid(DaysInWeek, DayWidth, cellHeight: 40, spacing: 4).Pin(Align.Top, 0, 142);
        // Counts from 1 for Monday to 7 for Sunday, the numbering of CalendarModel.DayOfWeek, so
        // the headings match the columns.
        for (var day = 1; day <= DaysInWeek; day++)
        {
            weekdays.With(Note("").Term($"Daily/Weekday/{day}").Aligned(Align.Center));
        }

        // The height of the cells is set by SpreadWeeks.
        var days = Box("Days").Size(0, DaysHeight)
            .AsGrid(DaysInWeek, DayWidth, cellHeight: 0, spacing: 4).Pin(Align.Top, 0, 192).Get(out calendar.grid);
        calendar.grid.Align = Align.Center;

        return card.With(previousButton, month, nextButton, weekdays, days);
    }

    /// <summary>Adjusts the height of the rows to the number of weeks in the month.</summary>
    void SpreadWeeks(int count)
    {
        // Each row gives up one spacing. With a spacing of 4, six weeks get 628 / 6 - 4, about
        // 100.7, while five would get 121.6 and are capped at 120.
        var height = Math.Min(WeekHeight, DaysHeight / count - grid.Spacing);
        grid.CellSize = grid.CellSize with { Y = height };
    }
}
