namespace Zorvane.Scripts.Screens;

/// <summary>Handles navigation between the calendar's months and keeps related widgets up to date.</summary>
public class CalendarController
{
    readonly Action<CalendarItemView>? onDateClicked;

    /// <param name="onDateClicked">Called when an interactable day is pressed.</param>
    public CalendarController(
        CalendarModel model,
        CalendarView view,
        DailyChallengeWidget? widget,
        DailyProgressView? progressView,
        Action<CalendarItemView>? onDateClicked)
    {
        Model = model;
        View = view;
        CalendarWidget = widget;
        ProgressView = progressView;
        this.onDateClicked = onDateClicked;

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

    /// <summary>Shows the next month. If that is the current month, selects today.</summary>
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

    /// <summary>Shows the month containing the date.</summary>
    public virtual void SetupDateView(DateTime date)
    {
        Model.SetupMonthModel(date, onDateClicked);
        RefreshView();
    }

    public void SetupDateViewWithTodayDate() => SetupDateView(TodayDate);

    /// <summary>Refreshes the displayed month.</summary>
    public void SetupDateViewWithRefreshDate() => SetupDateView(SelectedDate);
}
