namespace Zorvane.Scripts.Screens;

/// <summary>The tab of the daily challenge: the month with the days won, its gems, and today's game.</summary>
public sealed partial class DailyScreen : BaseLobbyScreen<EmptyLobbyScreenIntent>
{
    public DailyProgressView progressView = null!;
    public CalendarView calendarView = null!;

    DateChangeTracker dateChangeTracker = null!;
    LobbyPopups popups = null!;
    CalendarController? calendarController;
    JobsSequenceOnScreen? popupSequenceJob;
    bool isSelectedDateAsToday;

    public override LobbyScreen LobbyType => LobbyScreen.Daily;
    public override string ScreenName() => ScreenNames.DailyScreen;
    protected override bool ShouldLogScreenShown() => true;

    public DailyChallengeWidget? DailyChallengeWidget => screenWidgets.OfType<DailyChallengeWidget>().FirstOrDefault();

    [Inject]
    void Construct(DateChangeTracker dateChangeTracker, LobbyPopups popups)
    {
        (this.dateChangeTracker, this.popups) = (dateChangeTracker, popups);
        dateChangeTracker.OnDateChanged += OnDateChanged;
    }

    protected override void OnDestroyed() => dateChangeTracker?.OnDateChanged -= OnDateChanged;

    public override void OnScreenLoaded()
    {
        calendarController = new(new(), calendarView, DailyChallengeWidget, progressView, onDateClicked: null);
        RefreshDcElements();
        popupSequenceJob = new(this, popups.GetDailyJobs(this));
        ExecuteJobSequence();
        base.OnScreenLoaded();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        RefreshDcElements();
    }

    public override void OnResume()
    {
        base.OnResume();
        ExecuteJobSequence();
    }

    /// <summary>Who looks at today goes on with the new day; another month stays.</summary>
    void OnDateChanged()
    {
        RefreshDcElements(isSelectedDateAsToday ? CalendarModel.Today : null);
        ExecuteJobSequence();
    }

    void RefreshDcElements(DateTime? date = null)
    {
        if (calendarController is null) return;
        if (date is { } day) calendarController.SetupDateView(day);
        else calendarController.SetupDateViewWithRefreshDate();
        isSelectedDateAsToday = calendarController.Model.IsSelectedDateToday();
    }

    void ExecuteJobSequence()
    {
        if (popupSequenceJob is { } sequence) TaskExtensions.RunTask(sequence.Execute);
    }

    /// <summary>Whoever comes back sees the day that was played.</summary>
    void OnClickPlayButton()
    {
        DailyChallengeWidget!.OnClickPlayButton();
        calendarController!.SetupDateViewWithTodayDate();
    }

    void OpenSettings()
    {
        if (this.IsActive()) Navigation.Push<SettingsScreen>(animated: true);
    }
}
