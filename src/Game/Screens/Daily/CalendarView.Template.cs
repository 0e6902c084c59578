using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class CalendarView
{
    public const float Height = 844;
    /// <summary>The height available for the days, and the maximum height of a week.</summary>
    const float DaysHeight = 628;
    const float WeekHeight = 120;

    public static SceneObject Build()
    {
        var card = Card("Calendar").Size(984, Height).Add(out CalendarView calendar).With(
            RoundButton(Icons.Back).Pin(Align.TopLeft, 30, 24).OnClick(calendar, static c => c.OnClickPrevButton())
                .Get(out calendar.prevMonthButton),
            Title("").Named("Month").Pin(Align.Top, 0, 36).Add(out calendar.monthText),
            RoundButton(Icons.Forward).Pin(Align.TopRight, 30, 24).OnClick(calendar, static c => c.OnClickNextButton())
                .Get(out calendar.nextMonthButton),
            Box("Weekdays").Size(0, 40).AsGrid(7, 128, 40, spacing: 4).Pin(Align.Top, 0, 142).With(
                [.. Enumerable.Range(1, 7).Select(static day => Note("").Term($"Daily/Weekday/{day}").Aligned(Align.Center))]),
            Box("Days").Size(0, DaysHeight).AsGrid(7, 128, 0, spacing: 4).Pin(Align.Top, 0, 192).Get(out calendar.grid));
        calendar.monthText.patternTerm = "Common/Patterns/Month";
        calendar.grid.Align = Align.Center;
        calendar.cell = CalendarItemView.Build();
        return card;
    }

    /// <summary>Adjusts the height of the rows to the number of weeks in the month.</summary>
    void SpreadWeeks(int count) => grid.CellSize = grid.CellSize with { Y = Math.Min(WeekHeight, DaysHeight / count - grid.Spacing) };
}
