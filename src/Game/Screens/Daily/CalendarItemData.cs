namespace Zorvane.Scripts.Screens;

/// <summary>A day in the calendar grid.</summary>
public sealed class CalendarItemData
{
    public DateTime Date { get; init; }
    public int DayOfMonth => Date.Day;
    public CalendarItemView.DayType DayType { get; init; }
    public bool IsSelected { get; init; }
    public bool IsToday { get; init; }
    /// <summary>Whether a tap calls <see cref="OnDayItemSelect"/>. Hidden days ignore taps.</summary>
    public bool IsInteractable { get; init; }
    /// <summary>Whether the day's challenge has been won.</summary>
    public bool IsCompleted { get; init; }
    public Action<CalendarItemView>? OnDayItemSelect { get; init; }

    /// <summary>Whether the day is part of a tester's multi-selection.</summary>
    public bool SelectedForDebug { get; set; }
}
