namespace Zorvane.Scripts.Screens;

/// <summary>Leads the player through the months of a calendar, and keeps the widgets beside it with it.</summary>
public class CalendarController
{
    readonly Action<CalendarItemView>? onDateClicked;

    /// <param name="onDateClicked">Takes the days that the player presses.</param>
    public CalendarController(
        CalendarModel model, CalendarView view, DailyChallengeWidget? widget, DailyProgressView? progressView,
        Action<CalendarItemView>? onDateClicked)
    {
        (Model, View, CalendarWidget, ProgressView, this.onDateClicked) = (model, view, widget, progressView, onDateClicked);
        model.SetupMonthModel(TodayDate, onDateClicked);
        view.UpdateData(model);
        view.OnNextButtonClicked += OnNextButtonClicked;
        view.OnPrevButtonClicked += OnBackButtonClicked;
        widget?.SetDateProvider(model);
        progressView?.SetDateProvider(model);
    }

    public CalendarModel Model { get; }
    public CalendarView View { get; }
    public DailyChallengeWidget? CalendarWidget { get; }
    public DailyProgressView? ProgressView { get; }
    public DateTime SelectedDate => Model.SelectedDate;
    public DateTime WidgetDate => Model.WidgetDate;
    public static DateTime TodayDate => ZorvaneDailyChallengeManager.TodayDate;

    public virtual void OnBackButtonClicked() => SetupDateView(SelectedDate.AddMonths(-1).FirstDayOfMonth());

    /// <summary>Shows the next month. In the current month, today becomes the chosen day.</summary>
    public virtual void OnNextButtonClicked()
    {
        var next = SelectedDate.AddMonths(1).FirstDayOfMonth();
        SetupDateView(next == TodayDate.FirstDayOfMonth() ? TodayDate : next);
    }

    public virtual void RefreshView()
    {
        View.UpdateData(Model);
        ProgressView?.SetInitialView();
        CalendarWidget?.Refresh();
    }

    /// <summary>Shows the month of a date.</summary>
    public virtual void SetupDateView(DateTime date)
    {
        Model.SetupMonthModel(date, onDateClicked);
        RefreshView();
    }

    public void SetupDateViewWithTodayDate() => SetupDateView(TodayDate);
    /// <summary>Shows the same month as it is now.</summary>
    public void SetupDateViewWithRefreshDate() => SetupDateView(SelectedDate);
}
