namespace Zorvane.Scripts.Screens;

/// <summary>The tab of the daily challenge: the month with the days won, its gems, and today's game.</summary>
public sealed partial class DailyScreen : BaseLobbyScreen<EmptyLobbyScreenIntent>
{
    const string MissedDayKey = "daily_challenge_missed_day";

    public DailyProgressView progressView = null!;
    public CalendarView calendarView = null!;
    public PlayDcButton playButton = null!;
    public TooltipTutorial missedDayHint = null!;

    LobbyPopups popups = null!;
    CalendarController? calendarController;
    bool isSelectedDateAsToday;

    public override LobbyScreen LobbyType => LobbyScreen.Daily;
    public override string ScreenName() => ScreenNames.DailyScreen;
    protected override bool ShouldLogScreenShown() => true;

    public DailyChallengeWidget? DailyChallengeWidget => screenWidgets.OfType<DailyChallengeWidget>().FirstOrDefault();

    [Inject]
    void Construct(LobbyPopups popups) => this.popups = popups;

    protected override IEnumerable<IJob> GetPopups() => popups.GetDailyJobs(this);

    public override void OnScreenLoaded()
    {
        calendarController = new(new(), calendarView, DailyChallengeWidget, progressView, onDateClicked: null);
        RefreshDcElements();
        playButton.Initialize(calendarController, ScreenName());
        base.OnScreenLoaded();
    }

    /// <summary>Tells a player who has won before, and only once, what it means that he has missed a day.</summary>
    public void ExplainMissedDay()
    {
        var yesterday = CalendarModel.Today.AddDays(-1);
        if (!ZorvaneTutorialManager.IsTutorialAvailable(MissedDayKey) || !ZorvaneDailyChallengeManager.GameAvailableToday()
            || CalendarModel.IsCompleted(yesterday) || ZorvaneDailyChallengeManager.Instance.NumberOfChallengesCompleted() == 0
            || calendarView.FindDay(yesterday) is not { } missed) return;
        ZorvaneTutorialManager.SeeTutorial(MissedDayKey);
        missedDayHint.ShowTutorial(new DcReplayTooltipTutorialData(missed.Rectangle, playButton.Rectangle));
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        RefreshDcElements();
    }

    /// <summary>Who looks at today goes on with the new day; another month stays.</summary>
    protected override void OnDateChanged()
    {
        RefreshDcElements(isSelectedDateAsToday ? CalendarModel.Today : null);
        base.OnDateChanged();
    }

    void RefreshDcElements(DateTime? date = null)
    {
        if (calendarController is null) return;
        if (date is { } day) calendarController.SetupDateView(day);
        else calendarController.SetupDateViewWithRefreshDate();
        isSelectedDateAsToday = calendarController.Model.IsSelectedDateToday();
    }

    void OnClickPlayButton()
    {
        if (this.IsActive()) playButton.OnClickButton();
    }
}
