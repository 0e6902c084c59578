namespace Zorvane.Scripts.Screens;

/// <summary>The lobby tab of the daily challenge: the calendar, the month's gems and today's challenge.</summary>
public sealed partial class DailyScreen : BaseLobbyScreen<EmptyLobbyScreenIntent>
{
    const string MissedDayKey = "daily_challenge_missed_day";

    public DailyProgressView progressView = null!;
    public CalendarView calendarView = null!;
    public PlayDcButton playButton = null!;
    public TooltipTutorial missedDayHint = null!;

    LobbyPopups popups = null!;
    CalendarController? calendarController;
    /// <summary>
    /// Whether today is selected. False while the player is viewing another month. Stays true at midnight, so that the
    /// new day is selected.
    /// </summary>
    bool isTodaySelected = true;

    public override LobbyScreen LobbyType => LobbyScreen.Daily;
    public override string ScreenName() => ScreenNames.DailyScreen;
    protected override bool ShouldLogScreenShown() => true;

    public DailyChallengeWidget? DailyChallengeWidget => screenWidgets.OfType<DailyChallengeWidget>().FirstOrDefault();

    [Inject]
    void Construct(LobbyPopups popups) => this.popups = popups;

    protected override IEnumerable<IJob> GetPopups() => popups.GetDailyJobs(this);

    public override void OnScreenLoaded()
    {
        var calendar = new CalendarModel();
        calendarController = new(calendar, calendarView, DailyChallengeWidget, progressView, onDateClicked: null);
        calendarView.VisibleMonthChanged += () => isTodaySelected = calendar.IsSelectedDateToday();
        playButton.Initialize(calendarController, ScreenName());
        base.OnScreenLoaded();
    }

    /// <summary>
    /// Shows a hint about yesterday's missed challenge, but only once and only to players who have won one before.
    /// </summary>
    public void ExplainMissedDay()
    {
        if (!ZorvaneTutorialManager.IsTutorialAvailable(MissedDayKey)) return;
        if (!ZorvaneDailyChallengeManager.GameAvailableToday()) return;

        var yesterday = CalendarModel.Today.AddDays(-1);
        if (CalendarModel.IsCompleted(yesterday)) return;
        if (ZorvaneDailyChallengeManager.Instance.NumberOfChallengesCompleted() == 0) return;
        if (calendarView.FindDay(yesterday) is not { } missedDay) return;

        ZorvaneTutorialManager.SeeTutorial(MissedDayKey);
        missedDayHint.ShowTutorial(new DcReplayTooltipTutorialData(missedDay.Rectangle, playButton.Rectangle));
    }

    /// <summary>
    /// Refreshes the calendar as soon as the screen is visible again, because the screen above it is still closing.
    /// </summary>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        RefreshDcElements();
    }

    protected override void Refresh()
    {
        RefreshDcElements();
        base.Refresh();
    }

    /// <summary>Refreshes the calendar. Selects today, unless the player is viewing another month.</summary>
    void RefreshDcElements()
    {
        if (isTodaySelected) calendarController?.SetupDateViewWithTodayDate();
        else calendarController?.SetupDateViewWithRefreshDate();
    }

    void OnClickPlayButton()
    {
        if (this.IsActive()) playButton.OnClickButton();
    }
}
