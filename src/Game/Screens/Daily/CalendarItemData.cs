namespace Zorvane.Scripts.Screens;

/// <summary>A day in the grid of a month.</summary>
public sealed class CalendarItemData
{
    public DateTime Date { get; init; }
    public int DayOfMonth => Date.Day;
    public CalendarItemView.DayType DayType { get; init; }
    public bool IsSelected { get; init; }
    public bool IsToday { get; init; }
    /// <summary>A tap calls <see cref="OnDayItemSelect"/>.</summary>
    public bool IsInteractable { get; init; }
    /// <summary>The challenge of the day is won.</summary>
    public bool IsCompleted { get; init; }
    public Action<CalendarItemView>? OnDayItemSelect { get; init; }

    /// <summary>A tester has marked the day together with others.</summary>
    public bool SelectedForDebug { get; set; }
}
