namespace Zorvane.Scripts.Screens;

/// <summary>Shows a month of daily challenges, with the ways to the months beside it.</summary>
public sealed partial class CalendarView : Component
{
    /// <summary>Stands outside of the calendar.</summary>
    public CalendarItemView cell = null!;
    /// <summary>Holds the days.</summary>
    public GridGroup grid = null!;
    public DateTimeLocalizedViewer monthText = null!;
    public SceneObject prevMonthButton = null!, nextMonthButton = null!;

    SimpleListView<CalendarItemView, CalendarItemData>? days;
    CalendarModel model = null!;

    public event Action? VisibleMonthChanged, OnPrevButtonClicked, OnNextButtonClicked;

    public DateTime SelectedDate => model.SelectedDate;

    /// <summary>Null when the month that is shown does not have it.</summary>
    public CalendarItemView? FindDay(DateTime date) =>
        days!.Cells.FirstOrDefault(day => day.Model is { DayType: not CalendarItemView.DayType.Hidden } shown && shown.Date == date);

    public void UpdateData(CalendarModel model)
    {
        this.model = model;
        UpdateMonthState(model.SelectedDate);
    }

    public void UpdateMonthState(DateTime date)
    {
        monthText.Init(date);
        days ??= new() { content = grid.Object, cellTemplate = cell };
        // Days that stay in their places can show what has become of them.
        if (days.Cells.Count == model.Dates.Count) days.RefreshItems(model.Dates);
        else
        {
            SpreadWeeks(model.Dates.Count / grid.Columns);
            days.SetItems(model.Dates);
        }
        prevMonthButton.SetActive(model.IsBackButtonIsAvailable());
        nextMonthButton.SetActive(model.IsNextButtonAvailable());
        VisibleMonthChanged?.Invoke();
    }

    public void OnClickPrevButton() => OnPrevButtonClicked?.Invoke();
    public void OnClickNextButton() => OnNextButtonClicked?.Invoke();

    /// <summary>Marks a day, or takes the mark away.</summary>
    public void ChangeSelectedForDegubMark(CalendarItemView day)
    {
        day.Model!.SelectedForDebug = !day.Model.SelectedForDebug;
        RefreshItems();
    }

    public void ClearDebugSelection()
    {
        foreach (var day in model.Dates) day.SelectedForDebug = false;
        RefreshItems();
    }

    public void RefreshItems() => days!.RefreshItems();

    /// <summary>The latest day before today that can be pressed and is not won; null without one.</summary>
    public CalendarItemView? GetLastUncompletedItem() => days!.Cells.LastOrDefault(static day => day.Model is
        { IsInteractable: true, IsCompleted: false, IsToday: false, DayType: CalendarItemView.DayType.Available });
}
