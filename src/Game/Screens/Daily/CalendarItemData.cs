namespace Zorvane.Scripts.Screens;

/// <summary>A day in the calendar's grid.</summary>
public sealed class CalendarItemData
{
    public DateTime Date { get; init; }
    public int DayOfMonth => Date.Day;
    public CalendarItemView.DayType DayType { get; init; }
    public bool IsSelected { get; init; }
    public bool IsToday { get; init; }
    /// <summary>Whether a tap calls <see cref="OnDayItemSelect"/>.</summary>
    public bool IsInteractable { get; init; }
    /// <summary>Whether the day's challenge is won.</summary>
    public bool IsCompleted { get; init; }
    public Action<CalendarItemView>? OnDayItemSelect { get; init; }

    /// <summary>Whether the day is part of a tester's multiple selection.</summary>
    public bool SelectedForDebug { get; set; }
}
