namespace Zorvane.Scripts.Screens;

/// <summary>Shows a month of daily challenges with buttons for the previous and the next month.</summary>
public sealed partial class CalendarView : Component
{
    /// <summary>The template for the days. Not part of the calendar's object tree.</summary>
    public CalendarItemView cell = null!;
    public GridGroup grid = null!;
    public DateTimeLocalizedViewer monthText = null!;
    public SceneObject prevMonthButton = null!;
    public SceneObject nextMonthButton = null!;

    SimpleListView<CalendarItemView, CalendarItemData>? days;
    CalendarModel model = null!;

    public event Action? VisibleMonthChanged;
    public event Action? OnPrevButtonClicked;
    public event Action? OnNextButtonClicked;

    public DateTime SelectedDate => model.SelectedDate;

    /// <summary>Returns the cell for a date, or null if the date is not in the displayed month.</summary>
    public CalendarItemView? FindDay(DateTime date) => days!.Cells.FirstOrDefault(cell =>
        cell.Model is { DayType: not CalendarItemView.DayType.Hidden } day && day.Date == date);

    public void UpdateData(CalendarModel model)
    {
        this.model = model;
        UpdateMonthState(model.SelectedDate);
    }

    public void UpdateMonthState(DateTime date)
    {
        monthText.Init(date);
        days ??= new() { content = grid.Object, cellTemplate = cell };

        // Reuse the cells if possible, so that their animations are not interrupted.
        if (days.Cells.Count == model.Dates.Count)
        {
            days.RefreshItems(model.Dates);
        }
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

    /// <summary>Toggles a tester's selection of a day.</summary>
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

    /// <summary>
    /// Returns the displayed month's last day before today that can be pressed and has not been won, or null if there
    /// is none.
    /// </summary>
    public CalendarItemView? GetLastUncompletedItem() => days!.Cells.LastOrDefault(static cell => cell.Model is
    {
        IsInteractable: true,
        IsCompleted: false,
        IsToday: false,
        DayType: CalendarItemView.DayType.Available,
    });
}
